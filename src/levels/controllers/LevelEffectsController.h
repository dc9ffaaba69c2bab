#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Watches the effects of a level.
// PROVISIONAL: does nothing yet.
class LevelEffectsController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
