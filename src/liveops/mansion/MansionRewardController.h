#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

class ITimeValidator;

// What the rooms of the mansion earn while the player is away.
// PROVISIONAL: nothing.
class MansionRewardController final : public Engine::Tracked {
public:
    explicit MansionRewardController(ITimeValidator&) {}
};

}  // namespace Trazzle
