#pragma once

#include <string>

namespace Trazzle {

class LevelTarget;

struct ExplosionUtility {
    // The limb is no longer drawn, its bodies rest, and nothing holds it any more.
    static void ExplodeLimb(const std::string& boneName, LevelTarget& target);
};

}  // namespace Trazzle
