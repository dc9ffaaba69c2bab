/*
 * Runs the league event from start to finish and turns finished levels into skulls. A level's end
 * leads to AddSkulls, which credits the player, lets the bots gain too, has the reward
 * recalculated and ranks the board again. Starting the event gives the board new bots in the
 * reached league; finishing it raises that league if the place is good enough. Propose picks
 * between the apply screen and the table. The board and the claim controller keep references to
 * this object, which owns them.
 */
#include "liveops/league/LeagueProposeController.h"

#include "game/Feature.h"
#include "game/IAbTestService.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/flow/FromLevelToLevel.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "liveops/league/BotSettings.h"
#include "liveops/league/HappyHoursLeagueProposeController.h"
#include "liveops/league/LeagueExtensions.h"
#include "liveops/league/LeagueRewardSettings.h"
#include "liveops/league/LeagueVisualSettings.h"
#include "liveops/league/UiLeagueApplyScreen.h"
#include "liveops/league/UiLeagueLeaderBoardScreen.h"
#include "presentation/screens/UiScreenManager.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Ui::UiScreenManager;

void IngameData::League::Fields(Engine::FieldVisitor& visit) {
    FIELDS(leagueSettings, leagueVisualSettings, leagueRewardSettings, botSettings, chestSettings,
           happyHoursVisualSettings);
}
// Ties the "league" data to the settings group whose members are listed above; the code below
// reads its settings from there.
static const IngameData::Field leagueSettings("league", &IngameData::SettingsGroup::league);

static const Feature<LeagueProposeController> league(200, [](const FeatureServices& services) {
    return std::make_shared<LeagueProposeController>(IngameData::Settings().league.leagueSettings.Get(),
                                                     services.abTests, services.statistics, services.player,
                                                     services.timeValidator);
});

// The board ranks itself inside its own constructor and calls back SetLeading here. That works
// because the base class is built before the members. The reward and reach controllers are
// declared after the board and do not exist yet at that moment, so the board's constructor must
// not reach for them.
LeagueProposeController::LeagueProposeController(LeagueSettings* itsSettings,
                                                 ServiceUtil::Interfaces::IAbTestService& abTestService,
                                                 ICommonStatisticsService& commonStatistic,
                                                 IPlayerStatisticService& playerStatistic, ITimeValidator& validator)
    : LiveOpsProposeController({"LeagueProposeController", "league", "league_id_key"},
                               LeagueSettings::LiveOpsProposeSettings(abTestService.CommonData()), commonStatistic,
                               playerStatistic, validator),
      settings(itsSettings),
      leaderBoard(*this, playerStatistic.PlayerLiveOpsLeagueData(), IngameData::Settings().league.botSettings.Get(),
                  validator),
      rewardClaimController(*this, rewardController) {
    listening.To(LevelEvents::OnLevelStateChanged, this, &LeagueProposeController::Level_OnLevelStateChanged);
}

const LeagueVisualSettings* LeagueProposeController::VisualSettings() const {
    return IngameData::Settings().league.leagueVisualSettings.Get();
}

bool LeagueProposeController::ShouldShowAlert() const {
    // Skulls gained since the player last saw the table raise the alert, but just while the event
    // runs.
    return IsMechanicAvailable() && IsActive() && leaderBoard.IsChangePlayerSkullCount();
}

std::string LeagueProposeController::LiveOpsAnalyticEventId() const {
    return LiveOpsNames::Tournament::GetEventName(leaderBoard.LeagueType());
}
std::string LeagueProposeController::LiveOpsAnalyticPosition() const {
    return std::to_string(leaderBoard.CurrentPlayerPosition());
}

// Its life

void LeagueProposeController::Initialize() {
    LiveOpsProposeController::Initialize();
    // The board was first ranked in the constructor, before the base class was initialized; this
    // repeats it and sets the leading flag again.
    leaderBoard.UpdateLeaderList();
}

void LeagueProposeController::StartLiveOps() {
    const PreferenceStore::Together together;
    // The board is renewed before the base class starts the event, so whatever the start sets off
    // finds the new league and bots.
    leaderBoard.StartNewBoard();
    LiveOpsProposeController::StartLiveOps();
}

void LeagueProposeController::FinishLiveOps() {
    const PreferenceStore::Together together;
    // Decided before the base class finishes the event. The check ranks the board again, so the
    // last skulls count. The next league is taken from the board's league, not from the reached
    // one, and SetupNewLeague ignores it unless it is higher than what the player already has.
    if (leaderBoard.IsNextLeagueAchived(leaderBoard.PlayerData().Id()))
        leagueReachController.SetupNewLeague(LeagueExtensions::GetNextLeague(leaderBoard.LeagueType()));
    LiveOpsProposeController::FinishLiveOps();
}

// Skulls

bool LeagueProposeController::IsSkullsCollectAvailable() const {
    // A reward still waiting to be claimed stops the collecting until the player takes it.
    return IsMechanicAvailable() && !rewardClaimController.CanClaimReward();
}

CurrencyType LeagueProposeController::EventCurrency() const { return CurrencyType::Skulls; }

float LeagueProposeController::Multiplied(float skulls) const {
    const HappyHoursLeagueProposeController& happyHours = Proposals().HappyHoursLeagueProposeController();
    const LevelContext* context = Context();
    // What counts is whether happy hours were active before the level. If they begin in the middle
    // of it, its skulls stay unmultiplied, and so they do when there is no level context.
    const bool isHappy = context && context->WasLiveOpsEventActivedBeforeLevel(happyHours);
    return isHappy ? happyHours.GetPlayerMultipliedSkulls(skulls) : skulls;
}

void LeagueProposeController::Level_OnLevelStateChanged(LevelState state) {
    if (state != LevelState::Finished || !IsMechanicAvailable()) return;
    const LevelResult result = Progress()->LevelResultState();
    const bool isProposalEnd = result == LevelResult::ProposalEnd;
    // In these modes a level that ends through a proposal brings no skulls, though in other modes
    // it does.
    if (isProposalEnd && GameModeExtension::IsBoltwingLiveOps(Context()->Mode())) return;
    // An accomplished result alone is not enough: the context must also be at the end of the
    // level. A proposal end needs neither.
    if (isProposalEnd || (LevelResultExtension::IsLevelAccomplished(result) && Context()->IsEndOfLevel()))
        AddSkulls(Progress()->CurrencyPerLevelEnd(CurrencyType::Skulls));
}

void LeagueProposeController::AddSkulls(float rawSkulls) {
    // Both amounts lose their fraction, and the multiplier is applied before the cut. If happy
    // hours double 2.5, the player gets 5, while the player factor of the bots is recalculated
    // from the plain 2.
    const int playerEarnedSkulls = static_cast<int>(rawSkulls);
    const int skulls = static_cast<int>(Multiplied(rawSkulls));
    if (skulls > 0 && IsSkullsCollectAvailable()) {
        const PreferenceStore::Together together;
        leaderBoard.PlayerData().AddSkulls(static_cast<float>(skulls));
        // Collecting depends on the mechanic and not on a running event. Outside the event the
        // player still gets his skulls, but the bots gain nothing, the reward is not recalculated
        // and the menu effect stays as it was.
        if (IsActive()) {
            leaderBoard.BotController().AddSkulls(
                Proposals().HappyHoursLeagueProposeController().BotsSkullsMultiplier());
            rewardClaimController.RecalculateReward();
            shouldPlayMainMenuFx = true;
            skullsCountCollectOnLastLevel = static_cast<float>(skulls);
        }
        leaderBoard.BotController().RecalculatePlayerFactor(playerEarnedSkulls);
        PreferenceStore::SaveSoon();
    }
    // Done even when nothing was added, so the ranking and the leading flag are fresh after each
    // call.
    leaderBoard.UpdateLeaderList();
}

// Its screens

void LeagueProposeController::Propose() {
    UiScreenManager::Instance()->HideScreen(ScreenType::LeagueLeaderBoard);
    const auto show = [this] {
        UiScreenManager::Instance()->HideAll(true);
        LevelsManager::Instance()->UnloadLevel();
        // The table is the fallback: it comes when the apply screen is not due and also when that
        // screen could not be shown.
        if (!leaderBoard.ShouldShowLeagueApplyScreen() || !ShowApplyScreen()) ProposeLeaderBoard();
    };
    FromLevelToLevel::PlayTransition({this, show});
}

bool LeagueProposeController::ShowApplyScreen() {
    const auto prepare = [this](AnimatorView& view) {
        // Once cleared, later calls of Propose go straight to the table, until RepeatIntroduction
        // or a new board sets the flag again.
        leaderBoard.SetShouldShowLeagueApplyScreen(false);
        SetBeingIntroduced(true);
        dynamic_cast<UiLeagueApplyScreen&>(view).SetupController(*this);
    };
    return UiScreenManager::Instance()->ShowScreen(ScreenType::LeagueApply, {}, {}, {this, prepare});
}

void LeagueProposeController::ProposeLeaderBoard(const Engine::Action<>& callback) {
    const auto prepare = [this, callback](AnimatorView& view) {
        auto& screen = dynamic_cast<UiLeagueLeaderBoardScreen&>(view);
        // An empty callback is not assigned, so the screen keeps its own way of closing.
        if (callback) screen.onCloseScreen = callback;
        screen.SetupController(*this);
        screen.FillPlayers();
        screen.InitialScroll();
    };
    if (UiScreenManager::Instance()->ShowScreen(ScreenType::LeagueLeaderBoard, {}, {}, {this, prepare})) return;
    // If the table cannot be shown, nobody will close it. The callback then runs at once, or the
    // menu opens, so that the player is not left without a screen after Propose has hidden
    // everything.
    if (callback) return callback();
    LevelsManager::Instance()->OpenMenu();
}

}  // namespace Trazzle
