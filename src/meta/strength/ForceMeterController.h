#pragma once

#include "meta/proposals/RewardController.h"

namespace Trazzle {

// Proposes the strength meter once in a while.
// PROVISIONAL: it never does.
class ForceMeterController final : public ModesRewardController {
public:
    ForceMeterController(IAbTestService& abTestService, ILevelEnvironment& levelEnvironment)
        : ModesRewardController("forcemeter_levels_counter", "ua_forcemeter_allow", "ua_forcemeter_delta_count",
                                abTestService, levelEnvironment) {}

    bool IsAvailable(GameMode) const override { return false; }

private:
    bool AbAllowToPropose() const override { return CommonData().isForceMeterProposalAvailable; }
    int AbLevelsDeltaCount() const override { return CommonData().finishedLevelsCountForForcemeterPropose; }
    void OnLevelCompleted(GameMode) override {}
};

}  // namespace Trazzle
