#pragma once

#include "engine/base/Fields.h"
#include "game/modes/GameMode.h"

namespace Trazzle {

// One try at a level.
struct AttemptData {
    GameMode mode = GameMode::None;
    int index = 0;
    int attempt = 0;

    void Fields(Engine::FieldVisitor& visit) {
        visit("mode", mode);
        visit("index", index);
        visit("attempt", attempt);
    }
};

}  // namespace Trazzle
