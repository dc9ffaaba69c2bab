#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// Each with the controller concerned, while the player is led to what it proposes.
struct TutorialProposeEvents {
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeStarted;
    static inline Engine::Event<Engine::Tracked&> OnTutorialProposeFinished;
};

// Of the board event: every roll, and the end of a chain of rolls.
struct RollEvents {
    static inline Engine::Event<> OnRollsStarted;
    static inline Engine::Event<> OnRollsFinished;
};

}  // namespace Trazzle
