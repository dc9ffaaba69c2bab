#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class ILevelEnvironment;

// Runs the stages of a bonus level.
// PROVISIONAL: does nothing yet.
class BonusLevelController final : public Engine::Tracked, public ILevelController {
public:
    // With the index of the running stage.
    Engine::Event<int> OnDecelerationBegin;
    Engine::Event<> OnBonusLevelFinished;

    explicit BonusLevelController(ILevelEnvironment&) {}

    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
