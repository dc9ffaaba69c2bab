#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// Things that fly about at the end of a boss level.
// PROVISIONAL: nobody tells yet.
struct BossLevelEndEffectComponent {
    static inline Engine::Event<> OnShouldPlayEffects;
};

}  // namespace Trazzle
