#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// Lets the player strike the strength meter.
// PROVISIONAL: there is no such screen yet.
struct ForceMeterScreen {
    static inline Engine::Event<int> OnShouldPlayHitAnimation;  // with the stage
};

}  // namespace Trazzle
