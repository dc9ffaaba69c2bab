#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class IPlayerStatisticService;

// Currency beyond what the level itself gives.
// PROVISIONAL: does nothing yet.
class LevelExtraCurrencyController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    explicit LevelExtraCurrencyController(IPlayerStatisticService&) {}

    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
