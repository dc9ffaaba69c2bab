#include "uikit/builder/BuilderDecorations.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "engine/base/Contains.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/builder/BuilderService.h"

namespace Modules::UiKit::Builder {

using General::Abstraction::AdActionResultType;
using enum General::Abstraction::RewardedVideoShowingAdsState;

static const Engine::ComponentClass<DecorCell> cell("DecorCell");
static const Engine::ComponentClass<BuilderDecorations> list("BuilderDecorations");

// One decoration

void DecorCell::Fields(Engine::FieldVisitor& visit) {
    FIELDS(getButton, adsGetButton, incompleteRoot, completeRoot, lockedRoot, progressSlider, progressLabels, icons);
}

void DecorCell::OnEnabled() {
    listening.To(getButton->OnClick, this, [this] { OpenItem({}); });
    listening.To(adsGetButton->OnSingleRewardedVideoButtonShow, this, &DecorCell::AdsGetButton_OnShow);
}

void DecorCell::OnDisabled() {
    if (adsGetButton) adsGetButton->StopRewardRequest();
}

void DecorCell::Initialize(DecorObject& shown, RewardedVideoShowingAdsState rewardedVideoShowingAdsState) {
    decorObject = &shown;
    for (const auto& icon : icons) icon->SetPicture(shown.Icon());
    getButton->Owner().SetActive(rewardedVideoShowingAdsState == FreeReward);
    adsGetButton->Owner().SetActive(rewardedVideoShowingAdsState != FreeReward);
    adsGetButton->Initialize(RewardedButtonPlacement);
    UpdateVisual(shown.Status);
}

void DecorCell::UpdateVisual(DecorObjectStatus status) {
    const int count = decorObject->ItemCount();
    const int openCount = decorObject->ItemCompletedCount();
    progressSlider->SetProgress(count > 0 ? static_cast<float>(openCount) / static_cast<float>(count) : 1);
    progressLabels->SetText(Engine::Format("{0}/{1}", openCount, count));
    const bool isIncomplete = status == DecorObjectStatus::Incomplete;
    const bool isComplete = status == DecorObjectStatus::Complete;
    incompleteRoot->SetActive(isIncomplete);
    completeRoot->SetActive(isComplete);
    lockedRoot->SetActive(!isIncomplete && !isComplete);
}

void DecorCell::OpenItem(const std::string& placement) {
    decorObject->OpenItem(placement);
    UpdateVisual(Status());
}

void DecorCell::AdsGetButton_OnShow(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    General::CommonEvents::SendAdVideoReward(RewardedButtonPlacement);
    OpenItem(RewardedButtonPlacement);
}

// The list

void BuilderDecorations::Fields(Engine::FieldVisitor& visit) { FIELDS(decorCell, decorRoot, contentRoot); }

DecorCell::RewardedVideoShowingAdsState BuilderDecorations::ShowAdsState() {
    const auto manager = General::Services::AdvertisingManager();
    return manager ? manager->GetPlacementSettings("BuilderDecor").showAdsState : None;
}

void BuilderDecorations::OnEnabled() {
    const auto service = BuilderService::Service();
    UpdateCells(service->DecorService().DecorObjects());
    listening.To(service->DecorEvents().DecorScrollRequest, this, [this] { SetActive(true); });
}

void BuilderDecorations::SetActive(bool isActive) {
    decorRoot->SetActive(isActive && !decorObjects.empty() && ShowAdsState() != None);
}

void BuilderDecorations::UpdateCells(const std::vector<DecorObject*>& objects) {
    for (DecorCell* old : contentRoot->GetAllBelow<DecorCell>(true)) old->Owner().Destroy();
    decorObjects.clear();
    const auto state = ShowAdsState();
    std::vector<DecorCell*> cells;
    for (DecorObject* each : objects) {
        if (std::ranges::find(decorObjects, each) != decorObjects.end()) continue;
        decorObjects.push_back(each);
        cells.push_back(&Engine::Instantiate(*decorCell, contentRoot.Get()));
        cells.back()->Initialize(*each, state);
    }
    Sorting(std::move(cells));
}

void BuilderDecorations::Sorting(std::vector<DecorCell*> cells) {
    const auto rank = [](const DecorCell* each) {
        const DecorObjectStatus status = each->Status();
        return status == DecorObjectStatus::Incomplete ? 0 : status == DecorObjectStatus::Complete ? 1 : 2;
    };
    std::ranges::stable_sort(cells, {}, rank);
    for (size_t i = 0; i < cells.size(); ++i) cells[i]->Owner().SetSiblingIndex(static_cast<int>(i));
}

}  // namespace Modules::UiKit::Builder
