#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Announces skulls.
// PROVISIONAL: does nothing yet.
class LevelSkullAnnouncersController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
