#pragma once

#include <utility>

#include "levels/objects/walls/LevelObjectMonolith.h"

namespace Trazzle {

struct MonolithUtility {
    // The ends of the edge that is nearest to the point, in the world.
    // PROVISIONAL: a level one below the point.
    static std::pair<Engine::Vector3, Engine::Vector3> GetLeftAndRightNearPoint(const LevelObjectMonolith&,
                                                                                Engine::Vector3 position) {
        return {position - Engine::Vector3(1, 0, 0), position + Engine::Vector3(1, 0, 0)};
    }
};

}  // namespace Trazzle
