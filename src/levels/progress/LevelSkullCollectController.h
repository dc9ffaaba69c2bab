#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Skulls for the enemies killed.
// PROVISIONAL: does nothing yet.
class LevelSkullCollectController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
