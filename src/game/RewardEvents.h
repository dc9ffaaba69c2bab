#pragma once

#include <memory>

#include "engine/base/Event.h"

namespace Trazzle {

class RewardData;

// What the screens between two levels tell everybody, also those who do not know them; each with the reward concerned.
struct RouletteScreenEvents {
    static inline Engine::Event<const std::shared_ptr<RewardData>&> OnShouldRewardReceive;  // a box is opened
};
struct ProposalResultScreenEvents {
    static inline Engine::Event<const std::shared_ptr<RewardData>&> OnShouldRewardReceive;  // one is taken
};

}  // namespace Trazzle
