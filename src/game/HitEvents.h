#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Trazzle {

class LevelObject;
class LevelTarget;

enum class BlowKind {
    Shot = 0,
    Crush = 1,  // by something heavy
    Fall = 2    // onto the ground, or into spikes
};
ENUM_NAMES(BlowKind, Shot, Crush, Fall)

// What is felt of a hit, told to whoever shows it.
struct HitEvents {
    // Somebody has just been struck down: where, and which way the blow went.
    static inline Engine::Event<LevelTarget&, Engine::Vector2, Engine::Vector2, BlowKind> OnBlow;
    // It is heavy and has come down on the ground there. A steel crate from a storey above weighs about 1.
    static inline Engine::Event<const LevelObject&, Engine::Vector2, float> OnThump;
};

}  // namespace Trazzle
