#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// What the game adds to the developer menu.
// PROVISIONAL: there is no menu yet, so it never opens.
class DevContent {
public:
    static inline Engine::Event<bool> OnActiveStateChanged;
};

}  // namespace Trazzle
