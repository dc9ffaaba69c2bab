#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Shows what was earned, where it was earned.
// PROVISIONAL: does nothing yet.
class LevelCurrencyAnnouncersController final : public Engine::Tracked,
                                                public ILevelController,
                                                public IInitialStateReturn {
public:
    void Initialize() override {}
    void Deinitialize() override {}
    void ReturnToInitialState() override {}
};

}  // namespace Trazzle
