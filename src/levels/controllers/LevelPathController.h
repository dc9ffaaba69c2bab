#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class LevelTargetController;

// Limits the length of the drawn path.
// PROVISIONAL: does nothing yet.
class LevelPathController final : public Engine::Tracked, public ILevelController {
public:
    explicit LevelPathController(LevelTargetController&) {}

    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
