#pragma once

#include "levels/controllers/ILevelController.h"
#include "levels/objects/walls/LevelObjectMonolith.h"

namespace Trazzle {

class ILevelEnvironment;

// Runs the stages of a bonus level.
// PROVISIONAL: none begins yet.
class BonusLevelController final : public Engine::Tracked, public ILevelController {
public:
    // With the index of the running stage.
    Engine::Event<int> OnStageBegun;
    Engine::Event<int> OnDecelerationBegin;
    Engine::Event<> OnBonusLevelFinished;

    explicit BonusLevelController(ILevelEnvironment&) {}

    // Things fly above it. The last wall of the level counts.
    LevelObjectMonolith* Monolith() const { return monolith.Get(); }
    void AddMonolith(LevelObjectMonolith& wall) { monolith = &wall; }

    void Initialize() override {}
    void Deinitialize() override {}

private:
    Engine::Ref<LevelObjectMonolith> monolith;
};

}  // namespace Trazzle
