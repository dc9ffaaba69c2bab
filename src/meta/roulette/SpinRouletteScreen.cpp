#include "meta/roulette/SpinRouletteScreen.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/storage/ContentCheck.h"
#include "game/GameServices.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "meta/proposals/CurrencyProposal.h"
#include "meta/proposals/PriceLook.h"
#include "meta/roulette/SpinRouletteController.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/TextExtensions.h"
#include "publisher/AD.h"
#include "services/analytics/CommonEvents.h"
#include "services/analytics/TJ.h"

namespace Trazzle {

using Engine::Tweens;
using Modules::General::CustomDebug;
using Modules::General::Scheduler;

static const Engine::ComponentClass<SpinRouletteScreen> component("SpinRouletteScreen");
// The animation that changes the buttons ends with it.
static const Engine::ComponentMethods<SpinRouletteScreen> methods{
    {"RefreshButtons", &SpinRouletteScreen::RefreshButtons}};

namespace {

SpinRouletteSettings& Settings() { return *IngameData::Settings().spinRouletteSettings; }
void PlaySound(const char* key) { SoundManager::Instance()->PlayOneShot(key); }
bool CanBeWon(const RewardRef& reward) { return reward && reward->IsAvailableForRewardPack(); }

}  // namespace

static const Engine::ContentCheck sectorsCheck([](SpinRouletteScreen& screen,
                                                  Engine::ContentCheck::Problems& problems) {
    if (screen.SectorsCount() != Settings().RewardCountInPack() || !Settings().HasRoomFor(screen.SectorsCount()))
        problems.emplace_back("the wheel, its pack and its angles must have the same number of sectors");
});

void SpinRouletteScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(closeButton, reloadTimer, rouletteWheelSprite, elements, timeForNextRefreshText, gemsForSpinText,
           buttonsCanvasGroup, freeSpinButton, currencySpinButton, adsSpinButton, idleShineEffect, idleShineFrameEffect,
           rotateTransform, spinEffect, spinEffectAppearAnimation, spinEffectFadeAnimation);
}

SpinRouletteController& SpinRouletteScreen::Controller() const { return Proposals().SpinRouletteController(); }

// Coming and going

void SpinRouletteScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    spinId = Engine::Guid::New();
    uiHudTop->ShowBalances({});
    gemsForSpinText->SetText(FloatExtension::ToShortFormat(Settings().gemsForSpin));
    PriceLook::SetPrice(*currencySpinButton, CurrencyType::Premium, Settings().gemsForSpin);
    adsSpinButton->Initialize(Qe::AdNames::Video_FreeChoujiang);
    adsSpinButton->OfferOnlyWhile([this] { return std::ranges::any_of(currentReward, &CanBeWon); });
    listening.To(adsSpinButton->OnVideoShowEnded, this, &SpinRouletteScreen::AdsSpinButton_OnVideoShowEnded);
    listening.To(SceneActorLifecycle::OnQuit, this, &SpinRouletteScreen::GiveUnseen);
    FollowRefreshes();
}

void SpinRouletteScreen::Show() {
    RewardReceiveScreen::Show();
    closeButton->Owner().SetActive(!Controller().IsGetOnlyOneReward());
    RefreshButtons();
    // Its place above other screens is known by now.
    idleShineEffect.CreateAndPlayEffect();
    idleShineFrameEffect.CreateAndPlayEffect();
    PlaySound(AudioKeys::Ui::SHOPENTER);
}

void SpinRouletteScreen::Hide() {
    idleShineEffect.StopEffect();
    idleShineFrameEffect.StopEffect();
    spinEffect.StopEffect();
    RewardReceiveScreen::Hide();
}

void SpinRouletteScreen::Deinitialize() {
    GiveUnseen();
    listening.End();
    refreshes.End();
    uiHudTop->DeinitializeCurrencyRefresh();
    Tweens::Kill(spinId);
    Scheduler::Instance().UnscheduleAllMethodForTarget(spinId);
    for (const auto& element : elements) element->Deinitialize();
    currentReward.clear();
    for (IdleEffect* effect : {&idleShineEffect, &idleShineFrameEffect, &spinEffect}) effect->StopEffect();
    adsSpinButton->Deinitialize();
    adsSpinButton->DeinitializeButtons();
    RewardReceiveScreen::Deinitialize();
}

void SpinRouletteScreen::OnUpdate() {
    const SpinRouletteController& controller = Controller();
    timeForNextRefreshText->SetText(controller.UiTimeForNextRefresh());
    if (isTimerBouncing || !controller.ShouldPlayTimerAnimation()) return;
    isTimerBouncing = true;
    Engine::Node& label = timeForNextRefreshText->Owner();
    Settings().timerBounceAnimation.Play({&label, &Engine::Node::SetLocalScale}, &label);
}

// Buttons

void SpinRouletteScreen::InitializeButtons() {
    buttons.To(closeButton->OnClick, [this] { Hide(); });
    buttons.To(freeSpinButton->OnClick, this, &SpinRouletteScreen::FreeSpinButton_OnClick);
    buttons.To(currencySpinButton->OnClick, this, &SpinRouletteScreen::CurrencySpinButton_OnClick);
    adsSpinButton->InitializeButtons();
}

void SpinRouletteScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    adsSpinButton->DeinitializeButtons();
}

bool SpinRouletteScreen::IsFree() const {
    return Controller().IsGetOnlyOneReward() || Controller().IsFreeSpinAvailable();
}

void SpinRouletteScreen::RefreshButtons() {
    const bool isFree = IsFree();
    reloadTimer->SetActive(!Controller().IsGetOnlyOneReward());
    freeSpinButton->Owner().SetActive(isFree);
    currencySpinButton->Owner().SetActive(!isFree);
    adsSpinButton->Owner().SetActive(!isFree);
    if (!isFree) adsSpinButton->RefreshAdState();
}

// One kind of buttons makes room for the other.
void SpinRouletteScreen::ChangeButtons(const char* trigger) {
    for (const Engine::Component* button : {static_cast<Engine::Component*>(freeSpinButton.Get()),
                                            static_cast<Engine::Component*>(currencySpinButton.Get()),
                                            static_cast<Engine::Component*>(adsSpinButton.Get())})
        button->Owner().SetActive(true);
    adsSpinButton->RefreshAdState();
    MainAnimator().SetTrigger(trigger);
}

void SpinRouletteScreen::FadeButtons(bool isShown) {
    for (const auto& group : buttonsCanvasGroup) {
        group->SetInteractable(isShown);
        Settings().buttonsBlendAnimation.Play({group.Get(), &Engine::CanvasGroup::SetAlpha}, this, nullptr, !isShown);
    }
}

void SpinRouletteScreen::FreeSpinButton_OnClick() {
    if (!IsFree()) return;  // it can still be pressed while it makes room for the others
    if (Winnable().empty()) {
        if (Controller().IsGetOnlyOneReward()) Hide();  // it has no other way out
        return;
    }
    turn.emplace();
    Controller().MarkFreeSpinUsed();
    SpinForReward(true,
                  {this, [this] { ChangeButtons(AnimationKeys::SpinRouletteScreen::ChangeSpinButtonsFromFree); }});
}

// Nobody pays for a wheel on which nothing is left.
void SpinRouletteScreen::CurrencySpinButton_OnClick() {
    if (Winnable().empty()) return;
    const auto spin = [this](bool isPaid) {
        if (!isPaid) return turn.reset();
        adsSpinButton->CancelAdShowRequest();
        TJ::SkelanimUseGems();
        SpinForReward(false);
    };
    turn.emplace();
    CurrencyProposal(Settings().gemsForSpin, CurrencyType::Premium).Propose({this, spin});
}

void SpinRouletteScreen::AdsSpinButton_OnVideoShowEnded(AdActionResultType result) {
    if (result != AdActionResultType::Success) return;
    TJ::SkelanimUseAD();
    // Another finger may have started a turn in the moment in which the video began, or new rewards came during it.
    isVideoTurnWaiting = IsSpinning();
    if (!isVideoTurnWaiting) SpinForVideo();
}

void SpinRouletteScreen::SpinForVideo() {
    SpinForReward(false,
                  {this, [this] { Modules::General::CommonEvents::SendAdVideoReward(adsSpinButton->Placement()); }});
    OpenUnseen(unseenReward);
}

// Turning for a reward

Rewards SpinRouletteScreen::Winnable() const {
    Rewards winnable;
    std::ranges::copy_if(currentReward, std::back_inserter(winnable), &CanBeWon);
    if (winnable.empty()) CustomDebug::LogFormat("Nothing can be won in {0}", Name());
    return winnable;
}

bool SpinRouletteScreen::IsSpinning() const { return Tweens::IsRunning(spinId); }

void SpinRouletteScreen::SpinForReward(bool isFreeSpin, const Engine::Action<>& completion) {
    DeinitializeButtons();
    FadeButtons(false);
    if (lastWinElement) lastWinElement->HideWinEffect();
    PlaySound(AudioKeys::Ui::WHEEL_START);
    PlaySound(AudioKeys::Ui::WHEEL_WIN_FLYING_COLLECT);
    unseenReward = Settings().GetRandomSpinReward(Controller().ShowsCount() - 1, Winnable(), isFreeSpin);
    const int target = IndexOf(unseenReward);
    if (target >= 0) lastWinElement = elements[static_cast<size_t>(target)];
    Turn(target, Settings().rewardSpinSettings, {this, [this, completion] { HandleArrival(completion); }});
}

void SpinRouletteScreen::HandleArrival(const Engine::Action<>& completion) {
    VibrationManager::Play(IngameVibrationType::RouletteEnd);
    PlaySound(AudioKeys::Ui::WHEEL_SECTOR_WIN);
    if (lastWinElement) lastWinElement->ShowWinEffect();
    const bool isOnlyOne = Controller().IsGetOnlyOneReward();
    if (const RewardRef reward = std::exchange(unseenReward, nullptr)) {
        const auto close = [this, reward, isOnlyOne] {
            if (isOnlyOne) CloseAfter(*reward);
        };
        OnShouldApplyReward(reward, {this, close});
        PlaySound(AudioKeys::Ui::WHEEL_WIN_FLYING_COLLECT);
    }
    turn.reset();
    RefreshElements();
    if (isOnlyOne) return;
    InitializeButtons();
    RefreshButtons();
    FadeButtons(true);
    completion();
    if (std::exchange(isVideoTurnWaiting, false)) return SpinForVideo();
    if (std::exchange(isRefreshWaiting, false)) {
        Scheduler::Instance().CallMethodWithDelay(spinId, {this, &SpinRouletteScreen::StartRefreshSpin},
                                                  Settings().refreshDelayForSpinningState);
    }
}

void SpinRouletteScreen::CloseAfter(const RewardData& reward) {
    const float delay = reward.Type() == RewardType::Currency ? Settings().hideRewardSceneDelay : 0;
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { Hide(); }}, delay);
}

// Whoever closes the game while the wheel turns has won all the same.
void SpinRouletteScreen::GiveUnseen() {
    if (const RewardRef reward = std::exchange(unseenReward, nullptr)) OpenOnce(reward);
    turn.reset();
}

int SpinRouletteScreen::IndexOf(const RewardRef& reward) const {
    const auto found = std::ranges::find_if(
        elements, [&reward](const auto& element) { return reward && element->RewardData() == reward; });
    return found == elements.end() ? -1 : static_cast<int>(found - elements.begin());
}

void SpinRouletteScreen::Turn(int index, const SpinSettings& spin, const Engine::Action<>& arrival) {
    if (Tweens::Kill(spinId) > 0) CustomDebug::Log("Possible bug can be here.");
    ShowSpinEffect(spin);
    Tweens::Turn(*rotateTransform, {0, 0, Controller().AngleForSegment(index)}, spin.rotateDuration)
        .Ease(spin.spinCurve)
        .Id(spinId)
        .OnComplete(arrival);
}

void SpinRouletteScreen::ShowSpinEffect(const SpinSettings& spin) {
    const Engine::Action<float> setAlpha(this, [this](float alpha) { spinEffect.SetAlpha(alpha); });
    spinEffect.CreateAndPlayEffect();
    spinEffect.SetAlpha(0);
    spinEffectAppearAnimation.SetupDuration(spin.fxShowDuration);
    spinEffectAppearAnimation.SetupDelay(spin.fxShowDelay);
    spinEffectAppearAnimation.Play(setAlpha, this);
    spinEffectFadeAnimation.SetupDuration(spin.fxHideDuration);
    spinEffectFadeAnimation.SetupDelay(spin.fxHideDelay);
    spinEffectFadeAnimation.Play(setAlpha, this, {this, [this] { spinEffect.StopEffect(); }});
}

Engine::Vector3 SpinRouletteScreen::GetCurrencyStartPosition(const RewardData& rewardData) const {
    const auto found = std::ranges::find_if(
        elements, [&rewardData](const auto& element) { return element->RewardData().get() == &rewardData; });
    const Engine::Node* start = found == elements.end() ? nullptr : (*found)->IconCurrencyTransform();
    return start ? start->Position() : Engine::Vector3();
}

// Rewards

void SpinRouletteScreen::SetReward(const Rewards& rewards) {
    currentReward = rewards;
    for (size_t i = 0; i < std::min(elements.size(), rewards.size()); ++i) elements[i]->SetupReward(rewards[i]);
    RefreshElements();
}

void SpinRouletteScreen::SetReward(const Rewards& rewards, float delay) {
    nextReward = rewards;
    nextRewardDelay = delay;
}

void SpinRouletteScreen::RefreshElements() {
    for (size_t i = 0; i < elements.size(); ++i) {
        elements[i]->Redraw();
        elements[i]->SetBackColor(Controller().FindSegmentColor(static_cast<int>(i)));
    }
}

// New rewards while it is open: the wheel turns once more, and they appear meanwhile. A turn for a reward ends first.

void SpinRouletteScreen::FollowRefreshes() {
    SpinRouletteController& controller = Controller();
    if (controller.IsGetOnlyOneReward()) return;
    refreshes.To(controller.OnPreRewardRefresh, this, &SpinRouletteScreen::Controller_OnPreRewardRefresh);
    refreshes.To(controller.OnRewardRefreshed, this, &SpinRouletteScreen::Controller_OnRewardRefreshed);
}

void SpinRouletteScreen::Controller_OnPreRewardRefresh() { wasFreeSpinUsed = !Controller().IsFreeSpinAvailable(); }

void SpinRouletteScreen::Controller_OnRewardRefreshed() {
    Engine::Node& label = timeForNextRefreshText->Owner();
    Tweens::Kill(&label);
    label.SetLocalScale(Settings().timerBounceAnimation.beginValue);
    refreshes.End();
    isRefreshWaiting = IsSpinning();
    if (!isRefreshWaiting) StartRefreshSpin();
}

void SpinRouletteScreen::StartRefreshSpin() {
    // The player was quicker.
    if ((isRefreshWaiting = IsSpinning())) return;
    isTimerBouncing = false;
    DeinitializeButtons();
    if (lastWinElement) lastWinElement->HideWinEffect();
    FadeButtons(false);
    const auto renew = [this] { SetReward(std::exchange(nextReward, {})); };
    if (!nextReward.empty()) Scheduler::Instance().CallMethodWithDelay(this, {this, renew}, nextRewardDelay);
    const auto place = std::ranges::find(elements, lastWinElement);
    Turn(place == elements.end() ? 0 : static_cast<int>(place - elements.begin()), Settings().refreshSpinSettings,
         {this, &SpinRouletteScreen::HandleRefreshed});
}

void SpinRouletteScreen::HandleRefreshed() {
    InitializeButtons();
    if (wasFreeSpinUsed) ChangeButtons(AnimationKeys::SpinRouletteScreen::ChangeSpinButtonsToFree);
    FadeButtons(true);
    FollowRefreshes();
    if (std::exchange(isVideoTurnWaiting, false)) SpinForVideo();
}

}  // namespace Trazzle
