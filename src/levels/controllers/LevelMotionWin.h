#pragma once

#include "game/ILevelController.h"

namespace Trazzle {

class LevelTarget;

// Slow motion when the last enemy falls, and at the great moments of a boss.
class LevelMotionWin final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;

    void PlaySlowmotion();

private:
    void HandleShouldPlayEffect(LevelTarget*) { PlaySlowmotion(); }
    void HandleLevelState(LevelState state);
};

}  // namespace Trazzle
