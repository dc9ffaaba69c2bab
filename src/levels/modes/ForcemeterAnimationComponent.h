#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// How the strength meter fills.
// PROVISIONAL: there is none yet.
struct ForcemeterAnimationComponent {
    static inline Engine::Event<int> OnProgressFinishFill;  // with the stage
};

}  // namespace Trazzle
