#pragma once

#include "game/ILevelController.h"

namespace Trazzle {

class LevelTarget;

// A skull for every killed enemy while the league counts them. What does not count in the end is taken back.
class LevelSkullCollectController final : public Engine::Tracked, public ILevelController, public IInitialStateReturn {
public:
    void Initialize() override;
    void ReturnToInitialState() override { RemoveLeveCollectedCurrency(); }
    void RemoveLeveCollectedCurrency();

private:
    void HandleKillEnemy(LevelTarget*);
    void HandleLevelState(LevelState state);
    void HandleLevelResult(LevelResult result);

    float earned = 0;
};

}  // namespace Trazzle
