#pragma once

#include "levels/targets/components/LimbsCollisionHandler.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// A liquid eats up whoever touches it, and limbs that have come off before by themselves.
class LimbsLiquidLevelTargetComponent final : public LimbsCollisionHandler, public CorrosionEvents {
public:
    using LimbsCollisionHandler::LimbsCollisionHandler;

    void Enable() override;
    void Disable() override;

protected:
    void HandleCollidableObjectCollision(CollidableObject& collidableObject, LevelTargetLimb& limb) override;

private:
    void CorrodeTarget();
    void FinishTargetCorrosion();
    void CorrodeChoppedOffLimb(LevelTargetLimb& limb);
    void PlayEffect(LevelTargetLimb& limb);

    bool wasCorroseStarted = false;
    std::vector<Effects::EffectLoan> effectsHandlers;
};

}  // namespace Trazzle
