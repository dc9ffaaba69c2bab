#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Gives the finger to the shooters that aim.
// PROVISIONAL: does nothing yet.
class ShootersBoltwingInputLevelController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
