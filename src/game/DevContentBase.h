#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// What the game hears of the developer menu, which players' builds don't have.
class DevContentBase {
public:
    // The menu was opened or closed.
    static inline Engine::Event<bool> OnActiveStateChanged;
};

}  // namespace Trazzle
