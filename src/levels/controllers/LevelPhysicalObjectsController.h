#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Knows the objects that physics moves.
// PROVISIONAL: does nothing yet.
class LevelPhysicalObjectsController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
