#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class ITimeBonusPickUpListener;

// Counts down the time of a level.
// PROVISIONAL: does nothing yet.
class LevelTimerController final : public Engine::Tracked, public ILevelController {
public:
    explicit LevelTimerController(ITimeBonusPickUpListener*) {}

    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
