#pragma once

#include "engine/base/Event.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

// Boxes to choose from between two levels.
// PROVISIONAL: there is no such screen yet.
struct RouletteScreen {
    static inline Engine::Event<const RewardRef&> OnShouldRewardReceive;
};

}  // namespace Trazzle
