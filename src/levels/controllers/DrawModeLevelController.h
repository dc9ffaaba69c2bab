#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class ILevelEnvironment;

// What a new drawing resets, for one kind of level.
// PROVISIONAL: does nothing yet.
class DrawModeLevelController : public Engine::Tracked, public ILevelController, public ILevelStateChangeReporter {
public:
    explicit DrawModeLevelController(ILevelEnvironment&) {}

    void Initialize() override {}
    void Deinitialize() override {}
};

class DrawModeUsualLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;
};
class DrawModeBossLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;
};
class DrawModeBonusLevelController final : public DrawModeLevelController {
public:
    using DrawModeLevelController::DrawModeLevelController;
};

}  // namespace Trazzle
