/*
 * Shows how much a finished room has earned and pays it out. RefreshReward, called by a timer each
 * second and whenever the room changes, works out the share of the cycle that has passed, and from
 * it the reward, the look of the button and the bar. A claim raises events for the new cycle and
 * for the payment, then lets an animation move the bar. Until that animation ends,
 * wasClaimingApplied is false and the clock doesn't touch the bar.
 */
#include "liveops/mansion/UiMansionRewardPropose.h"

#include <cmath>

#include "engine/storage/PreferenceStore.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerMansionData.h"
#include "liveops/mansion/MansionRewardController.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

static const Engine::ComponentClass<UiMansionRewardPropose> component("UiMansionRewardPropose");

namespace {

constexpr float refreshRate = 1;  // seconds
constexpr double hour = 3600;

MansionRewardController& Controller() { return Proposals().MansionRewardController(); }

}  // namespace

void UiMansionRewardPropose::Fields(Engine::FieldVisitor& visit) {
    FIELDS(root, claimButton, currencyRewardRoot, perHourRewardCountText, perHourRewardCountTextRoot,
           availableRewardButtonInfo, unavailableRewardButtonInfo, progressBarAnimation);
}

void UiMansionRewardPropose::Initialize() {
    for (int room = 0; room < PlayerMansionData::MansionRoomsCount; ++room) {
        if (Controller().IsOldUser(room)) Controller().MarkRewardApplied(room);
    }
    if (!loopedInvokeTimer)
        loopedInvokeTimer = std::make_unique<LoopedInvokeTimer>(
            Engine::Action<>(this, &UiMansionRewardPropose::RefreshReward), refreshRate);
    loopedInvokeTimer->Start();
    RefreshReward();
    // Set anew here, so a claim whose animation was cut short by Deinitialize can't keep the bar
    // from following the clock. Both looks are then hidden until the next RefreshReward turns the
    // right one on.
    wasClaimingApplied = true;
    availableRewardButtonInfo.Hide();
    unavailableRewardButtonInfo.Hide();
}

void UiMansionRewardPropose::Deinitialize() {
    if (loopedInvokeTimer) loopedInvokeTimer->Stop();
    Engine::Tweens::Kill(this);
}

void UiMansionRewardPropose::InitializeButtons() {
    buttons.To(claimButton->OnClick, this, &UiMansionRewardPropose::ClaimButton_OnClick);
}

void UiMansionRewardPropose::SetupRoom(int index) {
    roomIndex = index;
    RefreshReward();
}

// What there is

void UiMansionRewardPropose::RefreshReward() {
    currencyRewardMax = Controller().RewardForRoom(roomIndex);
    // A room without a reward gets one of zero, so the lines below need no null check and the
    // claim stays closed.
    if (!currencyRewardMax) currencyRewardMax = std::make_shared<CurrencyReward>(CurrencyType::Premium, 0.0f);
    const RealtimeTimer* timer = Controller().GetRefreshTimer(roomIndex);
    double fraction = 1, period = 0;
    if (timer && timer->IsTimerActive()) {
        period = (timer->FinishTime() - timer->StartTime()).TotalSeconds();
        // Whatever the clock was turned to: never less than nothing, and never more than one cycle.
        if (period > 0) fraction = std::clamp((period - timer->TimeLeft().TotalSeconds()) / period, 0.0, 1.0);
    }
    const auto progress = static_cast<float>(fraction);
    // Only whole hours count: 5.5 hours divide the reward by 5. A cycle shorter than an hour gives
    // 0 here and skips the division.
    const double hours = std::trunc(period / hour);
    const int rewardCountPerHour = hours >= 1 ? static_cast<int>(currencyRewardMax->value / hours) : 0;
    currencyReward = std::make_shared<CurrencyReward>(currencyRewardMax->currencyType,
                                                      std::floor(currencyRewardMax->value * progress));
    if (wasClaimingApplied) rewardProgress = progress;
    // The reward is rounded down, so a twentieth of 10 is still 0 and can't be claimed.
    canClaim = currencyReward->value > 0;

    SetCurrentRewardButtonInfo(canClaim ? availableRewardButtonInfo : unavailableRewardButtonInfo);
    claimButton->SetInteractable(canClaim);
    RefreshBar();
    perHourRewardCountTextRoot->SetActive(rewardCountPerHour > 0);
    perHourRewardCountText->SetText(std::to_string(rewardCountPerHour));
}

void UiMansionRewardPropose::RewardButtonInfo::Hide() const {
    root->SetActive(false);
    progressBarImage->SetFillAmount(0);
    rewardCountText->SetText("");
}

void UiMansionRewardPropose::SetCurrentRewardButtonInfo(const RewardButtonInfo& info) {
    // Hide also clears the bar and the count, even when the look stays the same. That is why
    // RefreshReward calls RefreshBar after this and not before.
    currentRewardButtonInfo->Hide();
    currentRewardButtonInfo = &info;
    info.root->SetActive(true);
}

void UiMansionRewardPropose::RefreshBar() {
    // Rounded down like the reward itself, so outside a claim the count shown is the one that
    // would be paid.
    const float shown = std::floor(currencyRewardMax->value * rewardProgress);
    currentRewardButtonInfo->rewardCountText->SetText(Engine::Format("{0}/{1}", shown, currencyRewardMax->value));
    currentRewardButtonInfo->progressBarImage->SetFillAmount(rewardProgress);
}

// The claim

void UiMansionRewardPropose::ClaimButton_OnClick() {
    if (!canClaim) return;
    // This comes before the events: if a listener refreshes, rewardProgress must stay where the
    // bar stands, since the animation begins there.
    wasClaimingApplied = false;
    {
        // The next cycle begins with the payment of this one, or neither has happened.
        const Engine::PreferenceStore::Together together;
        // Held apart from the field, because a refresh during OnClaimStart would put the reward of
        // the new cycle in its place.
        const RewardRef reward = currencyReward;
        OnClaimStart.Raise(roomIndex);
        OnShouldReceiveReward.Raise(reward);
        Engine::PreferenceStore::SaveSoon();
    }
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIButtonNextClick, {}, {}, &claimButton->Owner(),
                                              TransformMode::Local);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::CHALLENGE_PROGRESSBAR_VERTICAL);
    progressBarAnimation.SetupBeginValue(rewardProgress);
    progressBarAnimation.Play({this, &UiMansionRewardPropose::SetRewardProgress}, this,
                              {this, &UiMansionRewardPropose::HandleClaimed});
    // The button takes its state from the new cycle at once, while the bar is left to the
    // animation.
    RefreshReward();
}

void UiMansionRewardPropose::SetRewardProgress(float value) {
    rewardProgress = value;
    RefreshBar();
}

void UiMansionRewardPropose::HandleClaimed() {
    // The flag is set before the event, so a listener that refreshes already gets the bar by the
    // clock.
    wasClaimingApplied = true;
    OnClaimEnd.Raise(roomIndex);
}

bool UiMansionRewardPropose::TryFindReward(const RewardData&, Engine::Vector3& position) const {
    position = currencyRewardRoot->Owner().Position();
    return true;
}

}  // namespace Trazzle
