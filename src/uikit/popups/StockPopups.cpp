#include "uikit/popups/StockPopups.h"

#include "engine/scene/Template.h"
#include "uikit/core/UiManager.h"
#include "uikit/rewards/RewardsPool.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<UiPopupMessage> message("UiPopupMessage");
static const Engine::ComponentClass<UiPopupReward> reward("UiPopupReward");
static const Engine::ComponentClass<UiPopupUnlock> unlock("UiPopupUnlock");
static const Engine::ComponentClass<NoInternetPopupBase> noInternet("NoInternetPopupBase");

// A message

void UiPopupMessage::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(continueButton, messageLabel);
}

void UiPopupMessage::Initialize(Settings settings, StateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto own = RequireSettings<PopupMessageSettings>(settings);
    onHideCallback = own->HideCallback;
    messageLabel->SetText(own->Message);
}

void UiPopupMessage::OnEnabled() {
    UiPopup::OnEnabled();
    listening.To(continueButton->OnClick, this, &UiPopupMessage::ContinueButton_OnClick);
}

void UiPopupMessage::ContinueButton_OnClick() {
    const Engine::Action<> callback = onHideCallback;
    UiManager()->PopupManager().HideCurrent(nullptr, nullptr);
    callback();
}

// A reward

void UiPopupReward::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(claimButton, rewardDescriptionLabel);
}

void UiPopupReward::Initialize(Settings settings, StateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto own = RequireSettings<PopupRewardSettings>(settings);
    onClaimCallback = own->ClaimCallback;
    if (rewardDescriptionLabel) rewardDescriptionLabel->SetText(own->RewardDescription);
}

void UiPopupReward::OnEnabled() {
    UiPopup::OnEnabled();
    if (claimButton) listening.To(claimButton->OnClick, this, &UiPopupReward::ClaimButton_OnClick);
}

// A second press while it goes claims nothing.
void UiPopupReward::ClaimButton_OnClick() {
    std::exchange(onClaimCallback, {})();
    UiManager()->PopupManager().Hide(*this);
}

// Something new

std::shared_ptr<PopupUnlockSettings> PopupUnlockSettings::Of(const Reward& reward, Engine::Action<> onScreenHide) {
    const auto made = std::make_shared<PopupUnlockSettings>();
    made->RewardAmount = reward.Amount;
    made->RewardObject = reward.PreviewObject;
    if (!reward.PreviewObject) made->RewardSprite = reward.Icon;
    made->OnScreenHide = std::move(onScreenHide);
    return made;
}

void UiPopupUnlock::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(continueButton, openScreenSoundSettings, particles, animatorController, screenAnimations, rewardImage,
           rewardRoot, rewardAmountText);
}

void UiPopupUnlock::OnEnabled() {
    UiPopup::OnEnabled();
    listening.To(continueButton->OnClick, this, &UiPopupUnlock::Hide);
}

void UiPopupUnlock::Initialize(Settings settings, StateEvents stateEvents) {
    UiPopup::Initialize(settings, std::move(stateEvents));
    const auto own = RequireSettings<PopupUnlockSettings>(settings);
    continueButton->SetEnabled(false);
    onScreenHide = own->OnScreenHide;
    rewardImage->Owner().SetActive(static_cast<bool>(own->RewardSprite));
    rewardImage->SetPicture(own->RewardSprite.Get());
    rewardAmountText->Owner().SetActive(own->RewardAmount > 1);
    rewardAmountText->SetText(std::to_string(own->RewardAmount));
    if (rewardObject) rewardObject->Destroy();  // of a showing that somebody else has ended
    if (own->RewardObjectFactory) {
        rewardObject = own->RewardObjectFactory(*rewardRoot);
    } else if (own->RewardObject) {
        rewardObject = &Engine::Instantiate(*own->RewardObject, rewardRoot.Get());
    }
    if (rewardObject && animatorController) {
        auto& animator = rewardObject->GetOrAdd<Engine::Animator>();
        animator.SetController(animatorController.Get());
        if (!own->RewardObjectAnimatorStateName.empty()) animator.Play(own->RewardObjectAnimatorStateName);
    }
    if (screenAnimations) {
        screenAnimations->Show({});
    } else {
        Animator_OnItemShow_Internal();
    }
}

void UiPopupUnlock::Animator_OnItemShow_Internal() {
    for (const auto& system : particles) system->Play();
    openScreenSoundSettings.Play();
    continueButton->SetEnabled(true);
}

void UiPopupUnlock::Hide() {
    continueButton->SetEnabled(false);
    if (screenAnimations) return screenAnimations->Hide({this, [this](ScreenAnimations&) { OnItemHide(); }});
    OnItemHide();
}

void UiPopupUnlock::OnItemHide() {
    for (const auto& system : particles) system->Stop();
    if (rewardObject) rewardObject->Destroy();
    std::exchange(onScreenHide, {})();
    UiManager()->PopupManager().Hide(*this);
}

// No internet

void NoInternetPopupBase::Fields(Engine::FieldVisitor& visit) {
    UiPopup::Fields(visit);
    FIELDS(retryButton);
}

void NoInternetPopupBase::OnEnabled() {
    UiPopup::OnEnabled();
    listening.To(retryButton->OnClick, this, &NoInternetPopupBase::RetryButton_OnClick);
}

void NoInternetPopupBase::RetryButton_OnClick() {
    onHideCallback();
    UiManager()->PopupManager().Hide(*this);
}

}  // namespace Modules::UiKit
