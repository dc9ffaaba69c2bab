#pragma once

#include <memory>
#include <vector>

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

struct LevelObjectData;

// Takes a boss level from stage to stage.
// PROVISIONAL: does nothing yet.
class LevelStageController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    // The records of what enters the level with a stage.
    static inline Engine::Event<const std::vector<std::shared_ptr<LevelObjectData>>&> OnShouldCreateObjects;

    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
