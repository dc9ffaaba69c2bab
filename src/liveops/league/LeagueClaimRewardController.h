#pragma once

#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

// What the player's place in a finished event has earned.
class ILeagueRewardClaimController {
public:
    virtual ~ILeagueRewardClaimController() = default;
    virtual bool CanClaimReward() const = 0;
    virtual void RecalculateReward() = 0;
    // Gives each reward once.
    virtual bool TryClaimReward(Rewards& data, ChestType& chestRewardType) = 0;
};

// PROVISIONAL: nothing is ever earned.
class LeagueClaimRewardController final : public ILeagueRewardClaimController {
public:
    bool CanClaimReward() const override { return false; }
    void RecalculateReward() override {}
    bool TryClaimReward(Rewards&, ChestType&) override { return false; }
};

}  // namespace Trazzle
