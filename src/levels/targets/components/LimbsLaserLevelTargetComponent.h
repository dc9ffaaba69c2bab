#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Lets a figure burn in a laser, all its limbs at once. A boss only takes a hit, until he is defeated.
class LimbsLaserLevelTargetComponent final : public LevelTargetComponent, public LaserBurningEvents {
public:
    void Enable() override;
    void Disable() override;

private:
    void StartLaserDestroy();
    void FinishLaserDestroy();
    void StopBurning();
    void StageLevelTargetComponent_OnShouldChangeStage(int stage, LevelTarget* target);

    bool wasDestroyStarted = false;
    bool isBurning = false;
    bool allowBossHits = true;  // not while he changes the stage
};

}  // namespace Trazzle
