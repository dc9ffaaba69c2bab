#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// The sound of projectiles in flight.
// PROVISIONAL: does nothing yet.
class LevelSoundProjectileController final : public Engine::Tracked,
                                             public ILevelController,
                                             public IInitialStateReturn {
public:
    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
