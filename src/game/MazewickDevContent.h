#pragma once

#include "engine/base/Event.h"

namespace Trazzle::Ua {

// What the developer menu changes of the look of levels.
// PROVISIONAL: nobody raises these yet.
class MazewickDevContent {
public:
    static inline Engine::Event<> OnDecalsShowChanged;
    static inline Engine::Event<> OnShouldResetLevelVisual;
    static inline Engine::Event<bool> OnSettedPortraitOrientationEnabled;
};

}  // namespace Trazzle::Ua
