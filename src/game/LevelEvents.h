#pragma once

#include "engine/base/Event.h"
#include "game/types/LevelState.h"

namespace Trazzle {

// What the running level tells everybody, also those who do not know levels.
struct LevelEvents {
    // Raised on every real change, after the state has changed.
    static inline Engine::Event<LevelState> OnLevelStateChanged;
};

}  // namespace Trazzle
