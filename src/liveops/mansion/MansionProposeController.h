#pragma once

#include "engine/base/Tracked.h"

namespace Trazzle {

// The mansion whose rooms the player furnishes.
// PROVISIONAL: it is closed.
class MansionProposeController final : public Engine::Tracked {
public:
    bool IsAvailable() const { return false; }
    bool IsEnoughLevelsFinished() const { return false; }
    bool CanForcePropose() const { return false; }
};

}  // namespace Trazzle
