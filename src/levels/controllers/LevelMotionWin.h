#pragma once

#include "levels/controllers/ILevelController.h"

namespace Trazzle {

class LevelTarget;

// Slow motion when a target of note falls.
class LevelMotionWin final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;

    void PlaySlowmotion();
    // With a close look at the target.
    void PlayAction(LevelTarget* focusEnemy);

private:
    void HandleShouldPlayEffect(LevelTarget*) { PlaySlowmotion(); }
};

}  // namespace Trazzle
