#pragma once

#include "meta/proposals/RewardController.h"

namespace Trazzle {

// More of the level's currency for a video.
class ResultRewardController final : public SingleModeRewardController {
public:
    ResultRewardController(IAbTestService& abTestService, ILevelEnvironment& levelEnvironment)
        : SingleModeRewardController("result_reward_levels_counter", "ua_level_result_reward_allow",
                                     "ua_level_result_reward_delta_count", abTestService, levelEnvironment) {}

    bool IsAvailable() const override { return SingleModeRewardController::IsAvailable() && AbAllowToPropose(); }
    int CurrencyMultiplier() const { return CommonData().bonusMoneyMultiplier; }

private:
    bool AbAllowToPropose() const override { return CommonData().isAllowedCurrencyBonus; }
    int AbLevelsDeltaCount() const override { return CommonData().currencyBonusLevelsDelta; }
    void OnLevelCompleted(GameMode) override {
        if (AllowToPropose()) SetCompletedLevelsCounter(CompletedLevelsCounter() + 1);
    }
};

}  // namespace Trazzle
