#pragma once

#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/RewardData.h"
#include "presentation/screens/AnimatorScreen.h"

namespace Trazzle {

// Hands out several rewards, one by one or from a chest.
// PROVISIONAL: there is no such screen yet.
class MultipleRewardScreen : public AnimatorScreen {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::MultipleReward; }
    void SetupReward(ChestType, const Rewards&) {}
};

}  // namespace Trazzle
