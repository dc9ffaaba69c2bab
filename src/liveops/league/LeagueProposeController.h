#pragma once

#include "game/EventInterfaces.h"
#include "game/types/LevelState.h"
#include "liveops/LiveOpsProposeController.h"
#include "liveops/league/LeagueClaimRewardController.h"
#include "liveops/league/LeagueLeaderBoard.h"
#include "liveops/league/LeagueReachController.h"
#include "liveops/league/LeagueRewardController.h"
#include "liveops/league/LeagueSettings.h"

namespace Trazzle {

class LeagueVisualSettings;
namespace ServiceUtil::Interfaces {
class IAbTestService;
}

// For some days the player collects skulls against rivals. His place at the end brings a reward, and a good one leads
// into the next league.
class LeagueProposeController final : public LiveOpsProposeController, public ICurrencyEvent {
public:
    LeagueProposeController(LeagueSettings* settings, ServiceUtil::Interfaces::IAbTestService& abTestService,
                            ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                            ITimeValidator& timeValidator);

    const LeagueSettings& Settings() const { return *settings; }
    const LeagueVisualSettings* VisualSettings() const;
    LeagueLeaderBoard& LeaderBoard() { return leaderBoard; }
    ILeagueRewardController& RewardController() { return rewardController; }
    ILeagueRewardClaimController& RewardClaimController() { return rewardClaimController; }
    Trazzle::LeagueReachController& LeagueReachController() { return leagueReachController; }

    // Kills bring skulls now.
    bool IsSkullsCollectAvailable() const;
    CurrencyType EventCurrency() const override;
    bool IsShown() const override { return IsMechanicAvailable(); }
    bool IsCollected() const override { return IsSkullsCollectAvailable(); }
    float Multiplied(float skulls) const override;
    void AddSkulls(float rawSkulls);
    // Of the last level, while the event ran.
    float SkullsCountCollectOnLastLevel() const { return skullsCountCollectOnLastLevel; }
    // Whether its button in the menu shows them.
    bool ShouldPlayMainMenuFx() const { return shouldPlayMainMenuFx; }
    void SetShouldPlayMainMenuFx(bool value) { shouldPlayMainMenuFx = value; }

    // From the menu. The first time it asks for the player's name.
    void Propose() override;
    // Shows the table. Without a callback it leads to the menu when it is closed.
    void ProposeLeaderBoard(const Engine::Action<>& callback = {});

    bool ShouldShowAlert() const override;
    std::string LiveOpsAnalyticName() const override { return "tournament"; }
    std::string LiveOpsAnalyticEventId() const override;
    std::string LiveOpsAnalyticPosition() const override;
    void Initialize() override;

    // The player holds the first place.
    void SetLeading(bool value) { SetCurrentLiveOpsTaskCompleted(value); }

protected:
    void StartLiveOps() override;
    void FinishLiveOps() override;
    void RepeatIntroduction() override { leaderBoard.SetShouldShowLeagueApplyScreen(true); }

private:
    void Level_OnLevelStateChanged(LevelState state);
    bool ShowApplyScreen();

    Engine::Ref<LeagueSettings> settings;
    LeagueLeaderBoard leaderBoard;
    LeagueRewardController rewardController;
    LeagueClaimRewardController rewardClaimController;
    Trazzle::LeagueReachController leagueReachController;
    float skullsCountCollectOnLastLevel = 0;
    bool shouldPlayMainMenuFx = false;
};

}  // namespace Trazzle
