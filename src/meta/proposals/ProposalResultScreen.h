#pragma once

#include "engine/base/Event.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

// Rewards to take after a level.
// PROVISIONAL: there is no such screen yet.
struct ProposalResultScreen {
    static inline Engine::Event<const RewardRef&> OnShouldRewardReceive;
};

}  // namespace Trazzle
