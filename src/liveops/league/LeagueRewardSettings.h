#pragma once

#include "game/types/LeagueType.h"
#include "liveops/league/LeagueRewardController.h"
#include "meta/rewards/ChestSettings.h"

namespace Trazzle {

// What a range of places in one league is worth. Places count from 0, and both ends belong to the range.
class LeagueRewardData final {
public:
    LeagueType leagueType = LeagueType::None;
    int leaderBoardBeginPosition = 0;
    int leaderBoardEndPosition = 0;
    LeagueRewardType leagueRewardType = LeagueRewardType::None;
    ChestType leagueChestType = ChestType::None;
    RewardList<Trazzle::CurrencyReward> leagueCurrencyRewards;  // the first counts

    Trazzle::CurrencyReward* CurrencyReward();
    // A chest is filled anew at each call.
    Trazzle::Rewards Rewards();
    void Fields(Engine::FieldVisitor& visit);
};

// Higher leagues first, then better places.
struct LeagueComparer {
    bool operator()(const LeagueRewardData& a, const LeagueRewardData& b) const {
        return a.leagueType != b.leagueType ? a.leagueType > b.leagueType
                                            : a.leaderBoardEndPosition < b.leaderBoardEndPosition;
    }
};

// What the places of the league bring, and what its chests may hold.
class LeagueRewardSettings final : public ChestRewardSettings {
public:
    std::vector<LeagueRewardData>& LeagueRewards() { return leagueRewards; }
    // Nothing for a place without a reward.
    LeagueRewardData* FindLeagueReward(int position, LeagueType league);
    // For authors, who give only the ends of the ranges.
    void SortCollection();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    std::vector<LeagueRewardData> leagueRewards;
};

}  // namespace Trazzle
