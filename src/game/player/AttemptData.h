#pragma once

#include "engine/base/Fields.h"
#include "game/modes/GameMode.h"

namespace Trazzle {

// One try at a level.
struct AttemptData {
    GameMode mode = GameMode::None;
    int index = 0;
    int attempt = 0;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(mode, index, attempt); }
};

}  // namespace Trazzle
