#include "uikit/widgets/RewardedVideoButtons.h"

#include "core/ioc/Services.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using General::IAdvertisingManager;
using General::Services;
using General::Abstraction::AdModule;
using enum General::Abstraction::RewardedVideoShowingAdsState;

static const Engine::ComponentClass<SingleRewardedVideoButton> single("SingleRewardedVideoButton");
static const Engine::ComponentClass<BaseRewardVideoButton> base("BaseRewardVideoButton");
static const Engine::ComponentClass<RewardedVideoAdvertisingButton> advertising("RewardedVideoAdvertisingButton");
static const Engine::ComponentClass<RewardedVideoButton> rewarded("UiKit.RewardedVideoButton");
static const Engine::ComponentClass<CompositeRewardedVideoButton> composite("CompositeRewardedVideoButton");

// A video

void SingleRewardedVideoButton::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rewardButton, videoImageComponent, advertisingLoaderComponent, counter);
}

void SingleRewardedVideoButton::OnEnabled() {
    if (rewardButton) listening.To(rewardButton->OnClick, this, &SingleRewardedVideoButton::RewardButton_OnClick);
}

void SingleRewardedVideoButton::Initialize(const std::string& itsPlacement) {
    placement = itsPlacement;
    ResetButtonCondition();
}

void SingleRewardedVideoButton::SetInteractable(bool isOn) { SetInteractable(rewardButton, isOn); }

void SingleRewardedVideoButton::ResetButtonCondition() {
    SetShown(videoImageComponent, true);
    if (counter) counter->Owner().SetActive(true);
    SetShown(advertisingLoaderComponent, false);
}

void SingleRewardedVideoButton::RewardButton_OnClick() {
    const auto manager = Services::AdvertisingManager();
    if (!manager) return;
    SetInteractable(false);
    manager->TryShowAdByModule(AdModule::RewardedVideo, placement,
                               {this, [this](AdActionResultType result) { OnRewardedVideoShow(result); }});
}

void SingleRewardedVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    SetInteractable(true);
    ResetButtonCondition();
    if (result == AdActionResultType::NoInternet) {
        const auto registered = Services::GetService<IUiManager>();
        const IUiManager* manager = registered ? registered.Get() : UiManager::Instance();
        if (manager) manager->PopupManager().Show<UiPopup>(UiPopupType::NoInternet, nullptr, nullptr);
    }
    OnSingleRewardedVideoButtonShow.Raise(result);
}

// A way to decline

void BaseRewardVideoButton::Fields(Engine::FieldVisitor& visit) {
    SingleRewardedVideoButton::Fields(visit);
    FIELDS(skipButton);
}

void BaseRewardVideoButton::OnEnabled() {
    SingleRewardedVideoButton::OnEnabled();
    if (skipButton) listening.To(skipButton->OnClick, this, &BaseRewardVideoButton::SkipButton_OnClick);
}

void BaseRewardVideoButton::SetInteractable(bool isOn) {
    SingleRewardedVideoButton::SetInteractable(isOn);
    SingleRewardedVideoButton::SetInteractable(skipButton, isOn);
}

void BaseRewardVideoButton::SkipButton_OnClick() {
    OnSkipButtonClick.Raise();
    ResetButtonCondition();
}

void RewardedVideoAdvertisingButton::OnRewardedVideoShow(AdActionResultType result) {
    BaseRewardVideoButton::OnRewardedVideoShow(result);
    OnRewardedVideoButtonShow.Raise(result);
}

// What the placement says

void RewardedVideoButton::Fields(Engine::FieldVisitor& visit) {
    BaseRewardVideoButton::Fields(visit);
    FIELDS(freeRewardButton, rewardButtonComponent, secondaryButtonComponent, freeRewardButtonComponent);
}

void RewardedVideoButton::OnEnabled() {
    BaseRewardVideoButton::OnEnabled();
    if (freeRewardButton) listening.To(freeRewardButton->OnClick, this, [this] { FreeRewardButton_OnClick(); });
}

// An unknown placement always offers its video. Without advertisements there is none.
void RewardedVideoButton::Initialize(const std::string& placement) {
    placementSettings = {};
    if (const auto manager = Services::AdvertisingManager()) {
        Engine::Guarded("RewardedVideoButton", [&] { placementSettings = manager->GetPlacementSettings(placement); });
    } else {
        placementSettings.showAdsState = None;
    }
    BaseRewardVideoButton::Initialize(placement);
}

void RewardedVideoButton::OfferNothing() {
    placementSettings.showAdsState = None;
    ResetButtonCondition();
}

void RewardedVideoButton::SetInteractable(bool isOn) {
    BaseRewardVideoButton::SetInteractable(isOn);
    SingleRewardedVideoButton::SetInteractable(freeRewardButton, isOn);
}

void RewardedVideoButton::ShowComponents(bool isRewardShown, bool isSecondaryShown, bool isFreeShown) const {
    SetShown(rewardButtonComponent, isRewardShown);
    SetShown(secondaryButtonComponent, isSecondaryShown);
    SetShown(freeRewardButtonComponent, isFreeShown);
}

void RewardedVideoButton::ResetButtonCondition() {
    const RewardedVideoShowingAdsState state = placementSettings.showAdsState;
    ShowComponents(state == Rewarded, state != FreeReward, state == FreeReward);
    BaseRewardVideoButton::ResetButtonCondition();
}

void RewardedVideoButton::OnRewardedVideoShow(AdActionResultType result) {
    BaseRewardVideoButton::OnRewardedVideoShow(result);
    OnRewardedVideoButtonShow.Raise(Rewarded, result, placementSettings.reward);
}

void RewardedVideoButton::FreeRewardButton_OnClick() {
    OnRewardedVideoButtonShow.Raise(FreeReward, AdActionResultType::Success, placementSettings.reward);
}

void CompositeRewardedVideoButton::Fields(Engine::FieldVisitor& visit) {
    RewardedVideoButton::Fields(visit);
    FIELDS(compositeSkipButton, compositeSkipButtonComponent);
}

void CompositeRewardedVideoButton::OnEnabled() {
    RewardedVideoButton::OnEnabled();
    if (compositeSkipButton)
        listening.To(compositeSkipButton->OnClick, this, &CompositeRewardedVideoButton::SkipButton_OnClick);
}

void CompositeRewardedVideoButton::SetInteractable(bool isOn) {
    RewardedVideoButton::SetInteractable(isOn);
    SingleRewardedVideoButton::SetInteractable(compositeSkipButton, isOn);
}

void CompositeRewardedVideoButton::ResetButtonCondition() {
    const RewardedVideoShowingAdsState state = PlacementSettings().showAdsState;
    if (state == Rewarded) SingleRewardedVideoButton::ResetButtonCondition();
    ShowComponents(state == Rewarded, state == Rewarded, state == FreeReward);
    SetShown(compositeSkipButtonComponent, state == None);
}

}  // namespace Modules::UiKit
