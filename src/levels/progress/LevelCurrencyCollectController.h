#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Currency collected in the level.
// PROVISIONAL: does nothing yet.
class LevelCurrencyCollectController final : public Engine::Tracked,
                                             public ILevelController,
                                             public IInitialStateReturn {
public:
    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
