#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Knows the targets, and tells when they are hit.
// PROVISIONAL: does nothing yet.
class LevelTargetController final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
