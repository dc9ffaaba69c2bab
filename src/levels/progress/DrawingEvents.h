#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

class Shooter;

// The drawings of a level, as everybody hears of them who stands in it.
struct DrawingEvents {
    // The level stands as it is when a drawing begins. Whoever has just been made hears of the drawing only here.
    static inline Engine::Event<Shooter&> OnDrawingBegun;
    // The finger has left without a line.
    static inline Engine::Event<> OnDrawingGivenUp;
};

}  // namespace Trazzle
