#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// What the strength meter tells everybody, also those who do not know it; each with the stage.
struct ForceMeterScreenEvents {
    static inline Engine::Event<int> OnShouldPlayHitAnimation;  // the player strikes
};
struct ForcemeterAnimationEvents {
    static inline Engine::Event<int> OnProgressFinishFill;
};

}  // namespace Trazzle
