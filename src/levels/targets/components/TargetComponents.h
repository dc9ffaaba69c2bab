#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

class Shooter;

// Which components each kind of target has, in the order in which they react.
// PROVISIONAL: none yet.
struct TargetComponents {
    static LevelTarget::Components OfShooter(Shooter&) { return {}; }
};

}  // namespace Trazzle
