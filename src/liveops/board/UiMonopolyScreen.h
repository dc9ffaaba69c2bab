#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// PROVISIONAL: the screen of the board event is not there yet; nothing raises these events.
class UiMonopolyScreen {
public:
    // Every roll, and the end of a chain of rolls.
    static inline Engine::Event<> OnRollsStarted;
    static inline Engine::Event<> OnRollsFinished;
};

}  // namespace Trazzle
