#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

class Shooter;

// Which components each kind of target has, in the order in which they react.
struct TargetComponents {
    static LevelTarget::Components OfEnemy(const LevelTarget& enemy);
    static LevelTarget::Components OfHostage(const LevelTarget& hostage);
    static LevelTarget::Components OfShooter(const Shooter& shooter);
};

}  // namespace Trazzle
