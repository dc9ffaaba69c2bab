#pragma once

#include "game/ILevelController.h"
#include "levels/controllers/HitMotion.h"

namespace Trazzle {

class LevelTarget;

// Slow motion at the great moments of a boss, and what is felt of all other hits.
class LevelMotionWin final : public Engine::Tracked, public ILevelController {
public:
    void Initialize() override;
    void Deinitialize() override;

    void PlaySlowmotion();

private:
    void HandleShouldPlayEffect(LevelTarget*) { PlaySlowmotion(); }
    void HandleLevelState(LevelState state);

    HitMotion hits;
};

}  // namespace Trazzle
