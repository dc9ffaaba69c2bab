#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class LevelPathController;
class BonusLevelController;

// Gives the finger to the shooter it began at.
// PROVISIONAL: does nothing yet.
class ShootersInputLevelController final : public Engine::Tracked, public ILevelController {
public:
    ShootersInputLevelController(LevelPathController&, BonusLevelController&) {}

    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
