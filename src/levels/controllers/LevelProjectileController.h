#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Knows the projectiles in flight and at rest.
// PROVISIONAL: does nothing yet.
class LevelProjectileController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
