#pragma once

#include "meta/proposals/RewardController.h"

namespace Trazzle {

// The screen that asks.
class IHuntOffer {
public:
    virtual ~IHuntOffer() = default;
    virtual bool WasProposeAccepted() const = 0;
};

// Proposes a hunt for flying bandits once in a while.
class HuntController final : public ModesRewardController {
public:
    HuntController(IAbTestService& abTestService, ILevelEnvironment& levelEnvironment)
        : ModesRewardController("hunt_levels_counter", "ua_hunt_allow", "ua_hunt_delta_count", abTestService,
                                levelEnvironment) {}

    bool IsAvailable(GameMode mode) const override;

private:
    bool AbAllowToPropose() const override { return true; }
    int AbLevelsDeltaCount() const override { return 10; }
    void OnLevelCompleted(GameMode mode) override { IncrementCompletedLevels(mode); }
};

}  // namespace Trazzle
