#pragma once

#include "liveops/season_league/LeagueReachController.h"
#include "liveops/season_league/LeagueRewardClaim.h"
#include "liveops/season_league/LiveOpsProposeController.h"

namespace Trazzle {

// The league's table.
// PROVISIONAL: it is empty.
class LeagueLeaderBoard final {
public:
    // The player begins anew.
    void Reset() {}
};

// The league against other players.
// PROVISIONAL: it never begins.
class LeagueProposeController final : public LiveOpsProposeController {
public:
    bool IsSkullsCollectAvailable() const { return false; }

    LeagueLeaderBoard& LeaderBoard() { return leaderBoard; }
    ILeagueRewardClaimController& RewardClaimController() { return rewardClaimController; }
    Trazzle::LeagueReachController& LeagueReachController() { return leagueReachController; }

private:
    LeagueLeaderBoard leaderBoard;
    LeagueClaimRewardController rewardClaimController;
    Trazzle::LeagueReachController leagueReachController;
};

}  // namespace Trazzle
