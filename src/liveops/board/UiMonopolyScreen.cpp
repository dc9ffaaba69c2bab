/*
 * Runs the dice board from opening to teardown. A paid throw starts a chain: the figure hops cell
 * by cell, each landing collects the cell's reward and any lap reward now reached, and the last
 * one hands out the merged currencies, then throws again or gives the buttons back. The controller
 * keeps the counters, which the screen reads after each step. One flag covers the whole chain, and
 * its delayed calls are bound to the screen, so that teardown can drop them and let the controller
 * settle the throw.
 */
#include "liveops/board/UiMonopolyScreen.h"

#include <algorithm>

#include "core/ext/CollectionExtensions.h"
#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/storage/PreferenceStore.h"
#include "engine/text/Localization.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "liveops/board/MonopolyProposeController.h"
#include "liveops/board/MonopolySettings.h"
#include "liveops/board/MonopolyVisualSettings.h"
#include "meta/proposals/CurrencyProposal.h"
#include "meta/proposals/PriceLook.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/tutorials/TutorialManager.h"
#include "presentation/utility/TextExtensions.h"
#include "publisher/AD.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Engine::RectTransform;
using Engine::Tweens;
using Modules::General::Scheduler;
using Ui::UiScreenManager;

static const Engine::ComponentClass<UiMonopolyScreen> component("UiMonopolyScreen");
// The animation that changes the buttons ends with it.
static const Engine::ComponentMethods<UiMonopolyScreen> methods{
    {"RefreshButtonsUi", &UiMonopolyScreen::RefreshButtonsUi}};

namespace {

constexpr float priceOfRoll = 1;
constexpr float buttonsDelayAfterPurchase = 0.5f;
constexpr int tutorialOrders = 5;  // above the board

void PlaySound(const char* key) { SoundManager::Instance()->PlayOneShot(key); }

void PlayEffect(const char* key, const Engine::Node& place, Engine::Node* parent = nullptr) {
    EffectManager::Instance()->PlaySystemOnce(key, place.Position(), place.Rotation(), parent);
}

// The ring goes up on the left, and on around its corners.
MonopolyCharacter::JumpDirection DirectionTo(int cell) {
    using enum MonopolyCharacter::JumpDirection;
    // The direction belongs to the cell that is entered: a hop from 12 to 13 gives Vectical, one
    // from 3 to 4 Horizontal, and one from 4 to 5 passes both tests and gives None.
    if (cell == 0 || (cell >= 13 && cell <= 16)) return Vectical;
    return (cell >= 1 && cell <= 4) || (cell >= 9 && cell <= 12) ? Horizontal : None;
}

void ReturnToMenu() {
    UiScreenManager::Instance()->HideScreenImmediately(ScreenType::Monopoly);
    LevelsManager::Instance()->OpenMenu();
}

}  // namespace

void UiMonopolyScreen::Fields(Engine::FieldVisitor& visit) {
    RewardReceiveScreen::Fields(visit);
    FIELDS(closeButton, currentRollAnnouncer, timeLeftText, elements, lapsRewards, character, monopolyLapsBar,
           freeRollButton, currentRollBonesCountText, currencyRollButton, currencyForRollText,
           currencyRollButtonBonesCount, adsRollButton, adsRollButtonRoot, adsRollAvailableRoot);
    FIELDS(adsRollCooldownRoot, timerText, adsRollButtonBonesCount, idleShineEffect, idleShineFrameEffect,
           autoRollButton, autoRollButtonRoot, diceRoot, diceAnimator, diceNumbersTransform);
}

// Coming and going

void UiMonopolyScreen::OnInitialize() {
    RewardReceiveScreen::OnInitialize();
    // Set before the rest, because the refresh methods below use it without a check.
    controller = &Proposals().MonopolyProposeController();
    // One id for both animations of the thrown number, so that they can be completed or killed
    // together.
    announcerShowId = Engine::Guid::New();
    if (elements.empty()) FillElements();
    uiHudTop->ShowBalances({CurrencyType::RollBones});
    monopolyCurrencyAnnouncers.Initialize();
    listening.To(controller->OnAdsProposeRefresh, this, &UiMonopolyScreen::RefreshAdsButton);
    const MonopolySettings& settings = controller->Settings();
    const CurrencyReward& dice = settings.rewardForCurrencyBuy;
    currencyForRollText->SetText(FloatExtension::ToShortFormat(dice.price));
    PriceLook::SetPrice(*currencyRollButton, dice.priceType, dice.price);
    adsRollButton->Initialize(Qe::AdNames::Video_ExtraDice, Ui::RewardedVideoButton::AdModule::RewardedVideo, true);
    listening.To(adsRollButton->OnVideoShowEnded, this, &UiMonopolyScreen::AdsRollButton_OnVideoShowEnded);
    RefreshCurrentRollBonesCount();
    adsRollButtonBonesCount->SetText(settings.rewardForAds.UiPlusRewardText());
    currencyRollButtonBonesCount->SetText(settings.rewardForCurrencyBuy.UiPlusRewardText());
    RefreshButtonsUi();
    autoRollButton.Initialize();
    autoRollButton.SetEnabled(controller->IsAutoRollEnabled());
    character->Initialize();
    monopolyLapsBar->Initialize();
    SetCurrentLaps();
    diceRoot->SetActive(false);
    currentRollAnnouncer->SetAlpha(0);
    currentRollAnnouncer->Owner().SetLocalScale({});
    RefreshAdsButton();
    // Fills the time texts now rather than with the first update.
    OnUpdate();
    listening.To(TouchManager::OnBeganTouchAnywhere, this, &UiMonopolyScreen::TouchManager_OnBeganTouchAnywhere);
    listening.To(Engine::Localization::OnLanguageChanged, this, &UiMonopolyScreen::SetCurrentLaps);
}

void UiMonopolyScreen::Show() {
    RewardReceiveScreen::Show();
    RefreshButtonsUi();
    // The wait for the finger counts from here, not from initialization.
    RefreshInactivityRollButtonTutorial();
    // Its place above other screens is known by now.
    idleShineEffect.CreateAndPlayEffect();
    idleShineFrameEffect.CreateAndPlayEffect();
    PlaySound(AudioKeys::Ui::SHOPENTER);
    Qe::AD::CloseBanner();
}

void UiMonopolyScreen::Deinitialize() {
    // The field is emptied before the finger is hidden: the callback set in ShowRollButtonTutorial
    // clicks the roll button only while the field is set, and leaving the screen must not start a
    // throw.
    if (AnimatorScreen* tutorial = std::exchange(rollButtonTutorial, nullptr).Get()) tutorial->HideImmediately();
    uiHudTop->DeinitializeCurrencyRefresh();
    monopolyCurrencyAnnouncers.Deinitialize();
    listening.End();
    Tweens::Kill(announcerShowId);
    // Drops what is still waiting, such as the next hop, a lap grant, another throw or the return
    // of the buttons. It has to happen before the throw is settled and the parts below are taken
    // down.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    // Whoever leaves before the figure has arrived gets all the same what was thrown.
    controller->SettleRoll();
    deskReward.clear();
    for (const auto& element : elements) element->Deinitialize();
    for (const auto& element : lapsRewards) {
        element->StopIdleEffect();
        element->Deinitialize();
    }
    idleShineEffect.StopEffect();
    idleShineFrameEffect.StopEffect();
    // The list is moved out before the loop, so a callback runs once, and one added meanwhile does
    // not disturb the iteration.
    for (const Engine::Action<>& callback : std::exchange(hide, {})) callback();
    adsRollButton->Deinitialize();
    adsRollButton->DeinitializeButtons();
    autoRollButton.Deinitialize();
    character->Deinitialize();
    monopolyLapsBar->Deinitialize();
    // Sums still held here are dropped, not applied; what the throw brought is left to SettleRoll
    // above.
    mergeCurrencyDataHelper.Deinitialize();
    // If a chain is cut off here, its listeners still get the end that belongs to the start they
    // heard.
    if (std::exchange(isMovementActive, false)) OnRollsFinished.Raise();
    RewardReceiveScreen::Deinitialize();
}

void UiMonopolyScreen::Close() {
    // Both the close button and the end of the event lead here, and only the first call may start
    // the transition. With the flag up InitializeButtons returns early, so a delayed call cannot
    // bring the buttons back.
    if (std::exchange(isClosing, true)) return;
    DeinitializeButtons();
    FromLevelToLevel::PlayTransition(&ReturnToMenu);
}

void UiMonopolyScreen::OnUpdate() {
    timeLeftText->SetText(controller->TimeLeftLiveOpsUi());
    // Who has just watched a video sees when the next one comes.
    adsRollCooldownRoot->SetActive(controller->IsAdsReloading() && !adsRollButton->Owner().IsActiveSelf());
    timerText->SetText(controller->AdsReloadUiTimeLeft());
    // Idle time grows only while a throw is possible and nothing else is going on. Otherwise the
    // count pauses and keeps its value until something resets it.
    if (isMovementActive || isClosing || rollButtonTutorial || !controller->IsPlayerRollAvailable()) return;
    inactiveSeconds += Engine::Clock::DeltaTime();
    // With a delay of 5 and frames of 0.5 the finger comes on the tenth idle frame.
    if (inactiveSeconds >= controller->VisualSettings().tutorialInactivityDelay) ShowRollButtonTutorial();
}

// Rewards

void UiMonopolyScreen::FillElements() {
    elements.clear();
    // The position in this list is the cell number, by which SetDeskReward and each hop look up a
    // cell.
    for (MonopolyDeskElement* element : Owner().GetAllBelow<MonopolyDeskElement>(true)) elements.emplace_back(element);
}

void UiMonopolyScreen::SetDeskReward(const Rewards& rewards) {
    // Needs OnInitialize before it, which sets the controller and fills an empty list of cells.
    deskReward = rewards;
    // Cells and rewards may differ in number; the surplus of either is left alone.
    const size_t count = std::min(elements.size(), deskReward.size());
    const auto current = static_cast<size_t>(controller->CurrentCell());
    for (size_t i = 0; i < count; ++i) {
        elements[i]->SetupReward(deskReward[i]);
        // With the figure on cell 3, cells 0 to 3 count as claimed and only cell 3 gets the bump.
        elements[i]->SetClaimed(i <= current, true);
        elements[i]->PlayBumpAnimation(i == current, true);
    }
    // at() throws when the controller's cell lies beyond the list, so the board must have a node
    // for each cell that the counter can reach.
    lastWinDeskElement = elements.at(current);
    character->MoveToPosition(RectTransform::Of(lastWinDeskElement->Owner()).AnchoredPosition3D(),
                              MonopolyCharacter::JumpDirection::None, {}, true);
}

void UiMonopolyScreen::SetMainReward(const Rewards& rewards) {
    mainReward = rewards;
    const std::vector<int>& laps = controller->Settings().CountsLapsForReward();
    const std::vector<bool> collected = controller->CollectedLapsReward(controller->MonopolyLiveOpsDeskCounter());
    for (size_t i = 0; i < std::min(lapsRewards.size(), laps.size()); ++i) {
        MonopolyLapsElement& element = *lapsRewards[i];
        // Lap counts, collected flags and rewards belong together by index; an element beyond the
        // end of the rewards is set up with null.
        element.SetupReward(i < mainReward.size() ? mainReward[i] : nullptr);
        element.SetLapsesInfo(laps[i]);
        element.SetClaimed(collected[i], true);
        // Marks a reward that is still to be won; ClaimLaps takes the effect away again.
        if (!collected[i]) element.ShowIdleEffect();
    }
}

void UiMonopolyScreen::RefreshVisual() {
    for (const auto& element : elements) element->RefreshVisual();
    for (const auto& element : lapsRewards) element->RefreshVisual();
}

std::string UiMonopolyScreen::RewardScreenIdleFxKey() { return EffectKeys::FxGUIMonopolyRewardOpenShine; }

const MonopolyLapsElement* UiMonopolyScreen::FindLapsElement(const RewardData& reward) const {
    // Compares addresses, not contents: two equal rewards on the board are told apart, while a
    // copy of either is not found.
    const auto found =
        std::ranges::find_if(lapsRewards, [&](const auto& element) { return element->RewardData().get() == &reward; });
    return found == lapsRewards.end() ? nullptr : found->Get();
}

const MonopolyElement* UiMonopolyScreen::FindElement(const RewardData& reward) const {
    const auto found =
        std::ranges::find_if(elements, [&](const auto& element) { return element->RewardData().get() == &reward; });
    // Cells come before lap rewards, and the result is null if neither holds the reward. The cast
    // gives both branches one pointer type.
    return found == elements.end() ? static_cast<const MonopolyElement*>(FindLapsElement(reward)) : found->Get();
}

Engine::Vector3 UiMonopolyScreen::GetCurrencyStartPosition(const RewardData& rewardData) const {
    if (const MonopolyElement* element = FindElement(rewardData)) return element->IconCurrencyTransform()->Position();
    Modules::General::CustomDebug::LogFormat("Can't find currency icon transform in {0}", Name());
    return {};
}

// Only what was won with a lap flies.
void UiMonopolyScreen::PlayTrailFx(const CurrencyReward& reward, Engine::Vector3 start,
                                   const Engine::Action<>& callback, float additionalTrailHideDelay) {
    // Merged sums, bought dice and dice for a video are copies that no lap element holds, so their
    // callback runs at once, without a trail.
    if (!FindLapsElement(reward)) return callback();
    RewardReceiveScreen::PlayTrailFx(reward, start, callback, additionalTrailHideDelay);
}

// Throwing. The price and what it brings are saved together.

void UiMonopolyScreen::PerfomPlayerRoll() {
    // Asked here as well as for the buttons, since an automatic throw comes this way without a
    // click.
    if (!controller->IsPlayerRollAvailable()) return;
    // Lives until the method returns, so if Propose answers before that, the payment and the
    // BeginRoll in ThrowDice fall into one save.
    const PreferenceStore::Together together;
    const auto roll = [this](bool isPaid) {
        if (isPaid) ThrowDice();
    };
    CurrencyProposal(priceOfRoll, CurrencyType::RollBones).Propose({this, roll});
}

void UiMonopolyScreen::ThrowDice() {
    // Stays up through all throws of a chain; FinishRolls or teardown takes it down.
    isMovementActive = true;
    DeinitializeButtons();
    // The line above has unbound this button too. It alone is bound again, so that the player can
    // stop a running chain.
    BindAutoRoll(true);
    RefreshCurrentRollBonesCount();
    const int value = controller->Settings().GenerateRollValue();
    // The controller learns the value before the first delay, so a screen that closes in the
    // middle of the throw can still have it settled.
    controller->BeginRoll(value);
    const MonopolyVisualSettings& look = controller->VisualSettings();
    diceRoot->SetActive(true);
    // The result is fixed before the dice moves: the numbers are turned to fit the value, and the
    // throw animation is then picked independently of it.
    diceNumbersTransform->SetLocalEuler(look.FindDiceNumbersRotation(value));
    // A timer starts the hops, not the end of the dice animation, so this delay has to suit every
    // animation in RollDice.
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, value] { PerfomDeskMoves(value); }},
                                              look.characterStartMoveDelay);
    const auto& throws = AnimationKeys::MonopolyScreen::RollDice;
    diceAnimator->SetTrigger(
        throws[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(throws.size())))]);
    ShowNumber(value);
    PlayEffect(EffectKeys::FxGUIMonopolyDiceShine, freeRollButton->Owner());
    PlaySound(AudioKeys::Ui::MONOPOLY_THROW_DICE);
    OnRollsStarted.Raise();
}

void UiMonopolyScreen::ShowNumber(int number) {
    const MonopolyVisualSettings& look = controller->VisualSettings();
    // The number of the throw before may still be moving. Completing it runs fadeOut and shrink,
    // which start new animations under the same id, and these must go before the new number plays.
    Tweens::Complete(announcerShowId);
    Tweens::Kill(announcerShowId);  // what their ends have started
    const Engine::Action<float> fade(currentRollAnnouncer.Get(), &Engine::UiImage::SetAlpha);
    const Engine::Action<Engine::Vector3> scale(&currentRollAnnouncer->Owner(), &Engine::Node::SetLocalScale);
    const auto fadeOut = [this, fade] {
        controller->VisualSettings().numberShowAlphaAnimation.Play(fade, announcerShowId, nullptr, true);
    };
    // The hit sound falls between the two halves, when the first scale animation has ended and the
    // second begins.
    const auto shrink = [this, scale] {
        controller->VisualSettings().numberShowScaleAnimation.Play(scale, announcerShowId, nullptr, true);
        PlaySound(AudioKeys::Ui::MONOPOLY_DICE_HIT_NUMBER);
    };
    look.numberShowAlphaAnimation.Play(fade, announcerShowId, {this, fadeOut});
    look.numberShowScaleAnimation.Play(scale, announcerShowId, {this, shrink});
    PlayEffect(EffectKeys::FxGUIMonopolyNumberAppear, currentRollAnnouncer->Owner());
    currentRollAnnouncer->SetPicture(look.FindRollAnnouncer(number));
    // Has to follow SetPicture, because the size comes from the picture.
    currentRollAnnouncer->SetNativeSize();
}

// Hopping

void UiMonopolyScreen::PerfomDeskMoves(int movesCount) {
    character->PlayStartJumpAnimation();
    // At least one hop is made, even for a value of 0 or less.
    PerfomIncrementDeskMove(std::max(movesCount, 1));
}

void UiMonopolyScreen::PerfomIncrementDeskMove(int movesLeft) {
    // The counter moves before the figure does, so CurrentCell already names the target here and
    // is still the same when Land reads it.
    controller->IncrementDeskCounter();
    const int cell = controller->CurrentCell();
    if (lastWinDeskElement) lastWinDeskElement->PlayBumpAnimation(false, false);
    lastWinDeskElement = elements.at(static_cast<size_t>(cell));
    lastWinDeskElement->PlayBumpAnimation(true, false);
    // The arrival calls Land, not a timer. A throw of 3 runs through this method with 3, 2 and 1
    // moves left and lands with 2, 1 and 0; the 0 ends the move.
    character->MoveToPosition(RectTransform::Of(lastWinDeskElement->Owner()).AnchoredPosition3D(), DirectionTo(cell),
                              {this, [this, movesLeft] { Land(movesLeft - 1); }}, false);
    PlaySound(AudioKeys::Ui::MONOPOLY_JUMP);
}

void UiMonopolyScreen::Land(int movesLeft) {
    // Cell 0 opens the new lap, and its own reward is collected like that of any other cell.
    const bool isNewLap = controller->CurrentCell() == 0;
    const int laps = controller->CompletedLaps();
    if (isNewLap) {
        // The marks of the old lap go before the new cell is marked below; the other way round,
        // cell 0 would lose its mark at once.
        for (const auto& element : elements) element->SetClaimed(false, false);
        // Laps beyond the last one of the event do not move the bar: if the event has 10, the 11th
        // is not animated.
        if (laps <= controller->Settings().LapsOfEvent()) monopolyLapsBar->PlayAnimation(laps, false);
    }
    lastWinDeskElement->SetClaimed(true, false);
    ClaimLaps();
    const RewardRef reward = lastWinDeskElement->RewardData();
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get())) {
        monopolyCurrencyAnnouncers.PlayAnnouncer(lastWinDeskElement->Owner(), *currency);
        PlaySound(currency->currencyType == CurrencyType::Premium ? AudioKeys::Ui::GEM_COUNT
                                                                  : AudioKeys::Ui::WHEEL_WIN_FLYING_COLLECT);
    }
    // Currencies wait in the helper until FinishMove, so a throw that passes 5 and 3 of one type
    // gives 8 at once. Other rewards are applied cell by cell.
    if (!mergeCurrencyDataHelper.TryMergeReward(reward)) OnShouldApplyReward(reward);
    VibrationManager::Play(IngameVibrationType::MonopolyJump);

    if (isNewLap) {
        lastWinDeskElement->ShowLapsFinishEffect();
        PlaySound(AudioKeys::Ui::MONOPOLY_LAP_FLAG);
        PlayEffect(EffectKeys::FxGUIMonopolyDeckShine, Owner(), &Owner());
    } else {
        lastWinDeskElement->ShowWinEffect();
    }
    if (movesLeft <= 0) return FinishMove();
    const MonopolyVisualSettings& look = controller->VisualSettings();
    // A finished lap has a pause of its own before the next hop, as its effects differ from those
    // of a plain landing.
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this, movesLeft] { PerfomIncrementDeskMove(movesLeft); }},
                                              isNewLap ? look.delayBetweenStepsNewLaps : look.delayBetweenSteps);
}

void UiMonopolyScreen::ClaimLaps() {
    const std::vector<bool> collected = controller->CollectedLapsReward(controller->MonopolyLiveOpsDeskCounter());
    for (size_t i = 0; i < std::min(collected.size(), lapsRewards.size()); ++i) {
        MonopolyLapsElement& element = *lapsRewards[i];
        // This runs after each hop, so a lap reward that was reached earlier shows up again as
        // collected. The claimed mark, set before the grant is scheduled, keeps it from being
        // granted a second time.
        if (!collected[i] || element.IsClaimed()) continue;
        element.SetClaimed(true, false);
        element.HideIdleEffect();
        element.ShowWinEffect();
        const bool isLast = i + 1 == collected.size();
        // Completion is marked at once, although the grant of the last reward still waits for
        // lastRewardApplyDelay.
        if (isLast) controller->MarkCompleted();
        const auto grant = [this, index = static_cast<int>(i)] { GrantLapReward(index); };
        Scheduler::Instance().CallMethodWithDelay(this, {this, grant},
                                                  isLast ? controller->VisualSettings().lastRewardApplyDelay : 0);
    }
}

void UiMonopolyScreen::GrantLapReward(int index) {
    // Taking the reward from the controller and applying it belong in one save, so that neither is
    // stored without the other.
    const PreferenceStore::Together together;
    if (!controller->TakeLapReward(index)) return;
    // With four lap rewards, index 3 is the last, and only its grant carries the callback that
    // ends the event.
    const bool isLast = index + 1 == static_cast<int>(controller->Settings().CountsLapsForReward().size());
    OnShouldApplyReward(lapsRewards[static_cast<size_t>(index)]->RewardData(),
                        isLast ? Engine::Action<>(this, &UiMonopolyScreen::FinishEvent) : nullptr);
}

void UiMonopolyScreen::FinishEvent() {
    // Listeners hear of the end before the transition to the menu begins.
    OnShouldFinishLiveOps.Raise();
    Close();
}

// What the cells gave comes first: a dice among it lets the player go on.
void UiMonopolyScreen::FinishMove() {
    VibrationManager::Play(IngameVibrationType::RouletteEnd);
    RefreshVisual();
    character->PlayFinishJumpAnimation();
    {
        const PreferenceStore::Together together;
        // The payout and EndRoll share one save; a break between two saves could leave a throw
        // that is paid out but still open.
        mergeCurrencyDataHelper.ApplyMergedReward([this](const RewardRef& reward) { OnShouldApplyReward(reward); });
        controller->EndRoll();
    }
    // Read only now, because the sums just applied may contain RollBones. FinishRoll relies on the
    // same order when it asks whether another throw is possible.
    RefreshCurrentRollBonesCount();
    FinishRoll();
}

void UiMonopolyScreen::FinishRoll() {
    diceAnimator->SetTrigger(AnimationKeys::MonopolyScreen::RollDiceHide);
    const bool isGoingOn = controller->IsAutoRollEnabled() && controller->IsPlayerRollAvailable() &&
                           !controller->IsGoalReached() &&
                           !UiScreenManager::Instance()->IsScreenActive(Trazzle::ScreenType::SpinReward);
    if (!isGoingOn) return FinishRolls();
    // isMovementActive stays up during this pause, so a chain of three throws raises
    // OnRollsStarted three times but OnRollsFinished once.
    Scheduler::Instance().CallMethodWithDelay(this, {this, &UiMonopolyScreen::RollAgain},
                                              controller->VisualSettings().autoRolldelays);
}

// The player may have switched it off meanwhile.
void UiMonopolyScreen::RollAgain() {
    if (!controller->IsAutoRollEnabled() || !controller->IsPlayerRollAvailable()) return FinishRolls();
    PerfomPlayerRoll();
}

void UiMonopolyScreen::FinishRolls() {
    isMovementActive = false;
    RefreshInactivityRollButtonTutorial();
    // Clicks are bound again before the buttons change places, and the event comes last, when the
    // screen is ready for the next throw.
    InitializeButtons();
    SwitchFromFreeButton();
    OnRollsFinished.Raise();
}

// Buttons

void UiMonopolyScreen::InitializeButtons() {
    if (isClosing) return;
    // Unbinding first lets this run repeatedly, after a chain and after a purchase, without a
    // click being bound twice.
    DeinitializeButtons();
    adsRollButton->InitializeButtons();
    buttons.To(closeButton->OnClick, this, &UiMonopolyScreen::Close);
    buttons.To(freeRollButton->OnClick, this, &UiMonopolyScreen::PerfomPlayerRoll);
    buttons.To(currencyRollButton->OnClick, this, &UiMonopolyScreen::CurrencyRollButton_OnClick);
    BindAutoRoll(true);
}

void UiMonopolyScreen::DeinitializeButtons() {
    RewardReceiveScreen::DeinitializeButtons();
    adsRollButton->DeinitializeButtons();
    BindAutoRoll(false);
}

void UiMonopolyScreen::BindAutoRoll(bool isBound) {
    // Built anew at each call: an action with the same object and method stands for the one bound
    // earlier when it is removed. The flag has to match too, so enabling goes with false and
    // disabling with true in both places.
    const Engine::Action<> enable(this, &UiMonopolyScreen::EnableAutoRoll);
    const Engine::Action<> disable(this, &UiMonopolyScreen::DisableAutoRoll);
    autoRollButton.RemoveButtonOnClickCallback(enable, false);
    autoRollButton.RemoveButtonOnClickCallback(disable, true);
    // The removal above also comes before a new binding, so two calls with true still leave one
    // callback of each kind.
    if (!isBound) return;
    autoRollButton.AddButtonOnClickCallback(enable, false);
    autoRollButton.AddButtonOnClickCallback(disable, true);
}

void UiMonopolyScreen::SetAutoRoll(bool isEnabled) {
    controller->SetIsAutoRollEnabled(isEnabled);
    // Read back from the controller instead of taken from the argument, so the button shows the
    // state that really holds.
    autoRollButton.SetEnabled(controller->IsAutoRollEnabled());
}

void UiMonopolyScreen::RefreshButtonsUi() {
    // Just one pair is left visible: throwing and auto roll while there are dice, buying and the
    // video when there are none.
    const bool isRollAvailable = controller->IsPlayerRollAvailable();
    freeRollButton->Owner().SetActive(isRollAvailable);
    autoRollButtonRoot->SetActive(isRollAvailable);
    currencyRollButton->Owner().SetActive(!isRollAvailable);
    adsRollButtonRoot->SetActive(!isRollAvailable);
}

// One kind of buttons makes room for the other.
void UiMonopolyScreen::ShowAllButtons(const char* trigger) {
    // Both pairs have to be active while the animator swaps them; RefreshButtonsUi, called from
    // the animation, then hides the one that does not apply.
    for (Engine::Node* each :
         {&freeRollButton->Owner(), autoRollButtonRoot.Get(), &currencyRollButton->Owner(), adsRollButtonRoot.Get()})
        each->SetActive(true);
    MainAnimator().SetTrigger(trigger);
}

void UiMonopolyScreen::SwitchFromFreeButton() {
    // Does nothing while dice are left, so a chain that the player stopped early keeps its
    // buttons.
    if (!controller->IsPlayerRollAvailable()) ShowAllButtons(AnimationKeys::MonopolyScreen::ChangeRollButtonsToFree);
}

void UiMonopolyScreen::SwitchToFreeButton() {
    // The counterpart, used after dice have been bought or earned; without a possible throw
    // nothing changes.
    if (controller->IsPlayerRollAvailable()) ShowAllButtons(AnimationKeys::MonopolyScreen::ChangeRollButtonsFromFree);
}

void UiMonopolyScreen::RefreshCurrentRollBonesCount() {
    currentRollBonesCountText->SetText(
        FloatExtension::ToShortFormat(Currencies().GetEarnedCurrency(CurrencyType::RollBones)));
}

void UiMonopolyScreen::SetCurrentLaps() {
    // Capped at the laps of the event: 12 completed laps of 10 are shown as 10.
    monopolyLapsBar->PlayAnimation(std::min(controller->CompletedLaps(), controller->Settings().LapsOfEvent()), true);
}

// More dice

void UiMonopolyScreen::CurrencyRollButton_OnClick() {
    const CurrencyReward& bought = controller->Settings().rewardForCurrencyBuy;
    const PreferenceStore::Together together;
    // The reward is captured by reference, so the settings must outlive the answer to the
    // proposal.
    const auto give = [this, &bought](bool isPaid) {
        if (!isPaid) return;
        // Calls off a video that is still being requested, so that it does not open after the
        // purchase.
        adsRollButton->CancelAdShowRequest();
        DeinitializeButtons();
        // A copy, so the reward in the settings is not handed to the receivers.
        OnShouldApplyReward(std::make_shared<CurrencyReward>(bought));
        RefreshCurrentRollBonesCount();
        SwitchToFreeButton();
        // Clicks stay off for half a second while the buttons change places.
        Scheduler::Instance().CallMethodWithDelay(this, {this, &UiMonopolyScreen::InitializeButtons},
                                                  buttonsDelayAfterPurchase);
    };
    CurrencyProposal(bought.price, bought.priceType).Propose({this, give});
}

void UiMonopolyScreen::AdsRollButton_OnVideoShowEnded(AdActionResultType result) {
    // Any other result gives no dice and does not count as a watched video.
    if (result != AdActionResultType::Success) return;
    OnShouldApplyReward(std::make_shared<CurrencyReward>(controller->Settings().rewardForAds));
    RefreshCurrentRollBonesCount();
    SwitchToFreeButton();
    controller->MarkBonesAdsWatched();
}

// A finger shows the button to a player who does nothing for a while.

void UiMonopolyScreen::TouchManager_OnBeganTouchAnywhere() {
    if (!rollButtonTutorial) RefreshInactivityRollButtonTutorial();
}

void UiMonopolyScreen::ShowRollButtonTutorial() {
    // Reset before the check below: if a window is on top, the next try comes after a whole delay,
    // not with the next frame.
    RefreshInactivityRollButtonTutorial();
    if (UiScreenManager::Instance()->Topmost() != this) return;  // it would lie above a window
    TutorialManager::StartTurorial(TutorialType::Monopoly, Trazzle::ScreenType::TutorialFinger,
                                   {this, &UiMonopolyScreen::RefreshInactivityRollButtonTutorial});
    // Looked up only after StartTurorial, which brings the screen up.
    rollButtonTutorial = UiScreenManager::Instance()->LoadedScreen<AnimatorScreen>(Trazzle::ScreenType::TutorialFinger);
    auto* guide = dynamic_cast<Tutorial::ITutorialGuide*>(rollButtonTutorial.Get());
    // Covers a finger that is not loaded as well, since the cast of a null pointer gives null.
    if (!guide) return;
    const MonopolyVisualSettings& look = controller->VisualSettings();
    constexpr Engine::Vector2 middle{0.5f, 0.5f};
    // If the board's canvas has order 100, the finger gets 105.
    guide->SetCanvasSortingOrder(MainCanvas()->SortingOrder() + tutorialOrders);
    guide->ResizeInputCheckZone(look.tutorialTapZoneSize, middle, middle);
    guide->RepositionInputCheckZone(look.tutorialTapZonePosition);
    guide->MarkShouldCloseOnDown();
    const auto press = [this](AnimatorView&) {
        // Once the finger is hidden, its touch becomes a click on the roll button. Emptying the
        // field also lets OnUpdate count idle time again.
        if (std::exchange(rollButtonTutorial, nullptr)) freeRollButton->Click();
    };
    rollButtonTutorial->AddOnHiddenCallback({this, press});
}

}  // namespace Trazzle
