#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

// Slow motion and a close look when the level is won.
// PROVISIONAL: does nothing yet.
class LevelMotionWin final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override {}
    void Deinitialize() override {}
};

}  // namespace Trazzle
