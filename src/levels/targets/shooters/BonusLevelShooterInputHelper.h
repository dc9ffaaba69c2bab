#pragma once

#include "engine/base/Listening.h"
#include "engine/base/Math.h"

namespace Trazzle {

class Shooter;

// In a bonus level the player draws once in each stage, and only from its slow-down on. A drawing that is cancelled
// does not count.
class BonusLevelShooterInputHelper final : public Engine::Listener {
public:
    bool IsAimingAvailable() const { return !isComponentEnabled || canAim; }

    void Initialize();
    void Deinitialize() { listening.End(); }

private:
    void BonusLevelController_OnDecelerationBegin(int) { canAim = true; }
    void BonusLevelController_OnStageEnded(int) { canAim = false; }
    void ShooterInput_OnDrawingCanceled() { wasCanceled = true; }
    void ShootersInputLevelController_OnDrawFinish(Shooter*, bool success, Engine::Vector2);

    bool isComponentEnabled = false;
    bool canAim = false;
    bool wasCanceled = false;
};

}  // namespace Trazzle
