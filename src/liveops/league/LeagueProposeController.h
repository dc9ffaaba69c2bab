#pragma once

#include "liveops/LiveOpsProposeController.h"
#include "liveops/league/LeagueClaimRewardController.h"
#include "liveops/league/LeagueReachController.h"

namespace Trazzle {

// The league's table.
// PROVISIONAL: it is empty.
class LeagueLeaderBoard final {
public:
    // The player begins anew.
    void Reset() {}
    // The player has not seen yet where he stands.
    bool IsChangeBoardPosition() const { return false; }
};

// The league against other players.
// PROVISIONAL: it never begins.
class LeagueProposeController final : public LiveOpsProposeController {
public:
    LeagueProposeController(ICommonStatisticsService& commonStatistic, IPlayerStatisticService& playerStatistic,
                            ITimeValidator& timeValidator)
        : LiveOpsProposeController({"LeagueProposeController", "league", "league_id_key"}, {}, commonStatistic,
                                   playerStatistic, timeValidator) {}

    std::string LiveOpsAnalyticName() const override { return {}; }
    std::string LiveOpsAnalyticEventId() const override { return {}; }
    void Propose() override {}

    bool IsSkullsCollectAvailable() const { return false; }
    // For now only to the player's own row.
    void AddSkulls(float rawSkulls);
    // Shows the table. Without a callback it leads to the menu when it is closed.
    void ProposeLeaderBoard(const Engine::Action<>& callback = {}) { callback(); }
    // Whether its button in the menu shows the skulls of the last level.
    void SetShouldPlayMainMenuFx(bool) {}

    LeagueLeaderBoard& LeaderBoard() { return leaderBoard; }
    ILeagueRewardClaimController& RewardClaimController() { return rewardClaimController; }
    Trazzle::LeagueReachController& LeagueReachController() { return leagueReachController; }

private:
    LeagueLeaderBoard leaderBoard;
    LeagueClaimRewardController rewardClaimController;
    Trazzle::LeagueReachController leagueReachController;
};

}  // namespace Trazzle
