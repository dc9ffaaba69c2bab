#include "liveops/mansion/MansionRoom.h"

#include "engine/animation/Tweens.h"
#include "engine/storage/PreferenceStore.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerMansionData.h"
#include "game/player/PlayerStatisticService.h"
#include "liveops/mansion/MansionRewardController.h"
#include "meta/proposals/CurrencyProposal.h"
#include "presentation/effects/EffectKeys.h"
#include "services/analytics/TJ.h"

namespace Trazzle {

using Engine::Tweens;

static const Engine::ComponentClass<MansionRoom> component("MansionRoom");

namespace {

MansionRewardPackSettings& Settings() { return *IngameData::Settings().mansionRewardPackSettings; }
PlayerMansionData& Mansion() { return GameServices::Instance()->PlayerStatisticService().PlayerMansionData(); }

}  // namespace

void MansionRoom::Fields(Engine::FieldVisitor& visit) {
    FIELDS(bodyRectTransform, bottomGateFxRoot, upgradableRoot, objectsData, shootersData, progressFillImage,
           alphaGradient, glassImage, mainAnimator);
}

// Coming and going

void MansionRoom::Initialize(int roomIndex, int canvasOrder, Ui::UiMansionSwipe& swipe) {
    bodyRectTransform->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    bodyRectTransform->SetPivot({0.5f, 0.5f});
    bodyRectTransform->SetAnchoredPosition({});
    index = roomIndex;
    refreshTimer = Proposals().MansionRewardController().GetRefreshTimer(index);
    if (PlayerRoomData* saved = Mansion().FindMansionRoomData(index)) {
        std::vector<MansionRoomObjectType> types;
        for (const auto& object : objectsData) types.push_back(object->ObjectType());
        saved->WriteAvailableObjects(types);
    }
    for (const auto& object : objectsData) {
        object->Initialize(index, swipe, canvasOrder);
        listening.To(object->OnCompleted, this, &MansionRoom::Object_OnCompleted);
        listening.To(object->OnTriedUpgrade, this, &MansionRoom::Object_OnTriedUpgrade);
    }
    if (IsCompleted() && refreshTimer) refreshTimer->Initialize();
    if (Settings().FindMansionRoomData(index)) {
        for (const auto& shooter : shootersData) shooter->Initialize(IsCompleted(), swipe);
    }
    if (glassImage) glassImage->SetSharedMaterial(alphaGradient.Get());
    wasOpened = IsOpen();
    roomAnimationHandler = RoomAnimationHandler(mainAnimator.Get());
    FillRoomProgress(RoomProgress(), RoomProgress(), true);
    RefreshVisual();
    // The hammers come when the rooms stand still.
    DisableUpgradableRoot();
    listening.To(swipe.OnSwipeEnd, this, &MansionRoom::EnableUpgradableRoot);
}

void MansionRoom::Deinitialize() {
    listening.End();
    for (const auto& object : objectsData) object->Deinitialize();
    for (const auto& shooter : shootersData) shooter->Deinitialize();
    Tweens::Kill(this);
}

void MansionRoom::InitializeButtons() {
    for (const auto& object : objectsData) object->InitializeButtons();
}

void MansionRoom::DeinitializeButtons() {
    for (const auto& object : objectsData) object->DeinitializeButtons();
}

// What it shows

bool MansionRoom::IsOpen() const { return Mansion().WasRoomOpened(index); }
bool MansionRoom::WasRoomCompleted() const { return Mansion().WasRoomCompleted(index); }

std::string MansionRoom::MusicKey() const {
    const MansionRoomData* data = Settings().FindMansionRoomData(index);
    return data ? data->musicKey : std::string();
}

float MansionRoom::RoomProgress() const {
    float sum = 0;
    for (const auto& object : objectsData) sum += object->CompletedProgress();
    return objectsData.empty() ? 0 : sum / static_cast<float>(objectsData.size());
}

void MansionRoom::RefreshVisual() {
    for (const auto& shooter : shootersData) shooter->Refresh(IsCompleted());
    if (IsOpen()) {
        roomAnimationHandler.SetOpenedState();
        if (IsCompleted()) roomAnimationHandler.SetCompletedState();
    } else {
        for (const auto& object : objectsData) object->SetDisabledState();
    }
}

void MansionRoom::FillRoomProgress(float from, float to, bool isImmediately) {
    constexpr float fillTime = 0.3f;
    Tweens::Complete(this);
    progressFillImage->SetFillAmount(from);
    if (!isImmediately) Tweens::Fill(*progressFillImage, to, fillTime).Id(this);
}

// Opening

void MansionRoom::OpenRoom() { Mansion().OpenRoom(index); }

void MansionRoom::PlayOpenRoomAnimation() {
    if (std::exchange(wasOpened, true)) return;
    roomAnimationHandler.PlayOpenRoomAnimation();
    for (const auto& object : objectsData) object->PlayShowAnimation();
    EffectManager& effects = *EffectManager::Instance();
    effects.PlaySystemOnce(EffectKeys::FxGUICottageGateOpenBottomShine, bottomGateFxRoot->Position(), {},
                           bottomGateFxRoot.Get());
    effects.PlaySystemOnce(EffectKeys::FxGUICottageGateOpen, {}, {}, bottomGateFxRoot.Get(), TransformMode::Local);
    OnOpened.Raise();
}

void MansionRoom::MarkTutorialMenuEnter() {
    const auto found = std::ranges::find_if(objectsData, [](const auto& object) {
        return object->ObjectType() == Settings().mansionRoomObjectTypeForTutorial;
    });
    if (found != objectsData.end()) (*found)->StartTutorialFinger();
}

// Building

void MansionRoom::Object_OnTriedUpgrade(UiMansionRoomObject& object) {
    // The hammer, what it builds and what that brings reach the disk together.
    const Engine::PreferenceStore::Together together;
    const auto build = [this, &object](bool isPaid) { isPaid ? Upgrade(object) : object.PlayShakeAnimation(); };
    CurrencyProposal(1, CurrencyType::MansionHammers).Propose({this, build});
    for (const auto& each : objectsData) each->FinishTutorialFinger();
    Engine::PreferenceStore::SaveSoon();
}

void MansionRoom::Upgrade(UiMansionRoomObject& object) {
    const float progress = RoomProgress();
    object.UpgradeObject();
    FillRoomProgress(progress, RoomProgress(), false);
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUICottageHammerUse, {}, {}, &object.ButtonTransform(),
                                              TransformMode::Local);
    TJ::BaseUsedHammer(index + 1);
    OpenRoom();
}

void MansionRoom::Object_OnCompleted(UiMansionRoomObject& object) {
    if (const auto reward = Settings().FindObjectReward(object.ObjectType())) OnShouldReceiveReward.Raise(reward, {});
    if (IsCompleted()) {
        Complete();
    } else {
        RefreshVisual();
    }
}

void MansionRoom::Complete() {
    Mansion().MarkRoomCompleted(index);
    if (refreshTimer) refreshTimer->Initialize();
    const auto moveIn = [this] {
        roomAnimationHandler.PlayCompleteRoomAnimation();
        RefreshVisual();
    };
    if (const MansionRoomData* data = Settings().FindMansionRoomData(index))
        OnShouldReceiveReward.Raise(data->shooterSkinReward, {this, moveIn});
    for (const auto& object : objectsData) object->ApplyCompletedState();
    OnCompleted.Raise();
}

void MansionRoom::ClaimPassiveReward() { Proposals().MansionRewardController().MarkRewardApplied(index); }

bool MansionRoom::TryFindReward(const RewardData& reward, Engine::Vector3& position) const {
    const auto found = std::ranges::find_if(objectsData, [&reward](const auto& object) {
        return Settings().FindObjectReward(object->ObjectType()).get() == &reward;
    });
    position = found == objectsData.end() ? Engine::Vector3() : (*found)->Owner().Position();
    return found != objectsData.end();
}

}  // namespace Trazzle
