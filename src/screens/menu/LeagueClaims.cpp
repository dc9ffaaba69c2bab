/*
 * Hands out what the league owes the player, first the rewards one at a time, then a newly reached
 * league, and then calls back. Propose shows one screen and returns; the hiding of that screen
 * schedules the next Propose with the same callback, so the chain runs from screen to screen. The
 * menu's flag for open offers is raised while a screen is up and lowered before going on. Follow
 * waits for the league to finish and is also the callback of the pass that this starts, so it
 * listens again afterwards.
 */
#include "screens/menu/LeagueClaims.h"

#include "core/init/Scheduler.h"
#include "engine/ui/EventSystem.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "liveops/league/LeagueProposeController.h"
#include "liveops/league/UiLeagueChangeScreen.h"
#include "meta/rewards/MultipleRewardScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/menu/UiMainMenuScreen.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle::Ui {

using Modules::General::Scheduler;

static constexpr float timeOfPress = 0.1f;  // until what a button opens is there

LeagueProposeController& LeagueClaims::League() { return Proposals().LeagueProposeController(); }

bool LeagueClaims::IsAnyOfferOpen() const {
    const IMainMenuBehaviour* current = menu.CurrentBehaviour();
    return current && current->IsAnyForceProposeActive();
}

void LeagueClaims::Follow() { listening.To(League().OnFinished, this, &LeagueClaims::HandleFinished); }

void LeagueClaims::End() {
    StopListening();
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void LeagueClaims::HandleFinished() {
    if (IsAnyOfferOpen()) return;
    // Dropped before the delay, so a second finish cannot start another pass while this one waits.
    listening.NoMoreTo(League().OnFinished);
    Scheduler::Instance().CallMethodWithDelay(this, {this, &LeagueClaims::ProposeWhenSeen}, timeOfPress);
}

// Another screen may lie over the menu, or take its place; then the next menu goes on.
void LeagueClaims::ProposeWhenSeen() {
    if (UiScreenManager::Instance()->IsOnlyScreen(ScreenType::MainMenu) && Engine::EventSystem::Current())
        return Propose({this, &LeagueClaims::Follow});
    Scheduler::Instance().CallMethodWithDelay(this, {this, &LeagueClaims::ProposeWhenSeen}, 0);
}

void LeagueClaims::Propose(const Engine::Action<>& callback) {
    if (IsAnyOfferOpen()) return;
    Rewards rewards;
    ChestType chest = ChestType::None;
    while (TakeReward(rewards, chest)) {
        // An empty reward is claimed all the same but gets no screen; the loop goes on to the
        // next.
        if (!rewards.empty()) return ShowReward(rewards, chest, callback);
    }
    LeagueType reached = LeagueType::None;
    if (League().LeagueReachController().TryClaimNewReachedLeague(reached)) return ShowReached(reached, callback);
    callback();
}

// It is off the list and the player's own in one step, whatever he then sees of it.
bool LeagueClaims::TakeReward(Rewards& rewards, ChestType& chest) {
    const Engine::PreferenceStore::Together together;
    LeagueProposeController& league = League();
    if (!league.RewardClaimController().TryClaimReward(rewards, chest)) return false;
    // The numbers stay until the rewards have flown to them.
    UiHudTop& hud = menu.UiHudTopSelector().ActualUiHudTop();
    // The HUD must not follow the currency while OpenRewards changes it; ShowReward refreshes the
    // numbers later, as its screen begins to hide.
    hud.DeinitializeCurrencyRefresh();
    menu.FollowCurrency(false);
    RewardDataUtility::OpenRewards(rewards);
    menu.FollowCurrency(true);
    hud.InitializeCurrencyRefresh(false);
    if (league.IsCurrentLiveOpsTaskCompleted())
        AnalyticHelper::SendLiveOpsCompleteEvent(league.LiveOpsAnalyticName(), league.LiveOpsAnalyticEventId());
    league.LeaderBoard().Reset();
    Engine::PreferenceStore::SaveSoon();
    return true;
}

AnimatorScreen* LeagueClaims::Show(ScreenType type, const Engine::Action<>& callback,
                                   AnimatorView::Callback onHideBegin) {
    const auto mark = [this](bool isActive) {
        if (IMainMenuBehaviour* current = menu.CurrentBehaviour()) current->SetAnyForceProposeActive(isActive);
    };
    const Engine::Action<> goOn(this, [this, mark, callback] {
        // Lowered first, as Propose returns at once while the flag is up, and the callback would
        // then not come.
        mark(false);
        Propose(callback);
    });
    const auto schedule = [this, goOn](AnimatorView&) {
        // Replaces a call that is still waiting, so two reports of hiding lead to one Propose.
        Scheduler::Instance().UnscheduleMethod(this, goOn);
        Scheduler::Instance().CallMethodWithDelay(this, goOn, 0);
    };
    mark(true);
    UiLiveOpsProposeMonitor::MarkPlayerLed();
    AnimatorScreen* screen =
        UiScreenManager::Instance()->ShowScreen(type, {}, {this, schedule}, {}, std::move(onHideBegin));
    // Without a screen there is nothing to hide, so the chain is continued here. The menu only
    // fills the parameter, which is ignored.
    if (!screen) schedule(menu);
    return screen;
}

void LeagueClaims::ShowReward(const Rewards& rewards, ChestType chest, const Engine::Action<>& callback) {
    const auto refresh = [this](AnimatorView&) { menu.RefreshActualUiHudTop(0.5f); };
    AnimatorScreen* screen = Show(ScreenType::MultipleReward, callback, {this, refresh});
    if (auto* reward = dynamic_cast<MultipleRewardScreen*>(screen)) return reward->ShowReward(chest, rewards);
    // Reached when the cast yields null, as it does for a missing screen; the numbers are then
    // brought up to date at once.
    menu.RefreshActualUiHudTop();
}

void LeagueClaims::ShowReached(LeagueType league, const Engine::Action<>& callback) {
    AnimatorScreen* screen = Show(ScreenType::LeagueChange, callback);
    if (auto* change = dynamic_cast<UiLeagueChangeScreen*>(screen)) change->SetupController(League(), league);
}

}  // namespace Trazzle::Ui
