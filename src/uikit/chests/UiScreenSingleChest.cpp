#include "uikit/chests/UiScreenSingleChest.h"

#include "core/init/Scheduler.h"
#include "engine/scene/Template.h"
#include "engine/text/Localization.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using Engine::Tweens;

static const Engine::ComponentClass<UiScreenSingleChest> component("UiScreenSingleChest");

namespace {

constexpr float openingDuration = 1;

}  // namespace

void UiScreenSingleChest::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(rewardButton, headerGiftText, giftClaimPanel, claimButton, giftImage, giftOpenConfetti, chestParticleSystems,
           shineSystem, rewardPanel, rewardIcon, rewardAmountText, iconIdleAnimation, chestModel, chestRoot,
           shineScaleDelay, iconJumpCurve);
    FIELDS(iconFirstJumpOffset, iconSecondJumpOffset, iconFirstJumpDuration, iconSecondJumpDuration, iconJumpDelay,
           iconScaleDuration, openChestSoundSettings);
}

void UiScreenSingleChest::OnCreated() {
    UiScreen::OnCreated();
    chestAnimator = Engine::Instantiate(*chestModel, chestRoot.Get()).Get<ChestAnimator>();
}

void UiScreenSingleChest::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(claimButton->OnClick, this, &UiScreenSingleChest::HideScreen);
    listening.To(rewardButton->OnSkipButtonClick, this, &UiScreenSingleChest::HideScreen);
    listening.To(rewardButton->OnRewardedVideoButtonShow, this,
                 &UiScreenSingleChest::RewardedVideoButton_OnRewardedVideoButtonShow);
}

void UiScreenSingleChest::Initialize(Settings screenSettings, StateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = RequireSettings<SingleChestSettings>(screenSettings);
    isReceived = false;
    isOpen = true;
    currentReward = Reward::CreateFromPool(RewardsPoolSlot, settings->RewardPoolLists);
    if (!currentReward) currentReward = Reward::Require(settings->GetCurrencyForReward());
    rewardAmountText->SetText(std::to_string(currentReward->Amount));
    rewardAmountText->Owner().SetActive(currentReward->Amount > 1);
    rewardPanel->SetActive(false);
    iconIdleAnimation->SetEnabled(false);
    shineSystem->Stop();
    rewardButton->Initialize(settings->Placement());
    for (const auto& image : {giftImage, rewardIcon}) image->SetPicture(currentReward->Icon.Get());
    const std::string& name = settings->GiftName.empty() ? currentReward->DisplayName : settings->GiftName;
    headerGiftText->SetText(Engine::Localization::Text("kit/new_gift", name));
    SetState(State::AdsClaim);
}

void UiScreenSingleChest::SetState(State state) {
    rewardButton->Owner().SetActive(state == State::AdsClaim);
    claimButton->Owner().SetActive(state == State::Claim);
    giftClaimPanel->SetActive(state != State::Gifts);
    if (state != State::Gifts) giftOpenConfetti->SetActive(true);
}

// Opening. The gift is the player's as soon as he has paid for it with the video.

void UiScreenSingleChest::RewardedVideoButton_OnRewardedVideoButtonShow(VideoState buttonState,
                                                                        AdActionResultType resultType, float) {
    if (resultType != AdActionResultType::Success || std::exchange(isReceived, true)) return;
    currentReward->Give(settings->OnClaimedCallback);
    if (buttonState == VideoState::Rewarded) General::CommonEvents::SendAdVideoReward(settings->Placement());
    rewardButton->Owner().SetActive(false);
    chestAnimator->Open();
    settings->OnGiftOpenStart();
    openChestSoundSettings.Play();
    General::Scheduler::Instance().CallMethodWithDelay(this, {this, &UiScreenSingleChest::Reveal}, openingDuration,
                                                       true);
}

void UiScreenSingleChest::Reveal() {
    for (const auto& system : chestParticleSystems) {
        system->Clear();
        system->Play();
    }
    rewardPanel->SetActive(true);
    Engine::Node& icon = rewardIcon->Owner();
    icon.SetLocalScale({});
    Tweens::Sequence()
        .Id(this)
        .Unscaled()
        .Insert(0, Tweens::Scale(icon, 1, iconScaleDuration))
        .Insert(iconJumpDelay, Jump(iconFirstJumpOffset, iconFirstJumpDuration))
        .Insert(iconJumpDelay + iconFirstJumpDuration, Jump(iconSecondJumpOffset, iconSecondJumpDuration))
        .Call(this, [this] { iconIdleAnimation->SetEnabled(true); })
        .Wait(shineScaleDelay)
        .Call(this, [this] { shineSystem->Play(); })
        .OnComplete(this, [this] { SetState(State::Claim); });
}

Engine::Tween UiScreenSingleChest::Jump(float height, float duration) {
    Engine::Node& icon = rewardIcon->Owner();
    return Tweens::MoveLocal(icon, icon.LocalPosition() + Engine::Vector3(0, height, 0), duration / 2)
        .Ease(iconJumpCurve)
        .Loops(2, Engine::LoopType::Yoyo);
}

void UiScreenSingleChest::HideScreen() {
    if (!std::exchange(isOpen, false)) return;
    shineSystem->Clear();  // it would not fade with the screen
    UiManager()->ScreenManager().HideCurrent(nullptr, nullptr);
    settings->OnScreenHide(isReceived);
}

}  // namespace Modules::UiKit
