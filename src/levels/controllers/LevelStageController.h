#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Takes a boss level from stage to stage.
// PROVISIONAL: does nothing yet.
class LevelStageController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
