#pragma once

#include "levels/objects/base/PerfectsManager.h"
#include "levels/objects/hazards/DynamiteExplosion.h"
#include "levels/targets/components/LimbsCollisionHandler.h"

namespace Trazzle {

// Finds out how much each contact hurts, lets the target die of it, and rewards what was worth seeing.
class LimbsDamageHandler : public ProjectileHitHandler {
public:
    using ProjectileHitHandler::ProjectileHitHandler;

    void Enable() override;

protected:
    float HandleSpikesCollision(Spikes& spikes, LevelTargetLimb& limb) override;
    float HandleLiquidCollision(LiquidLevelObject& liquid, LevelTargetLimb& limb) override;
    float HandleMonolithCollision(LevelTargetLimb& limb) override;
    float HandleAnotherLimbPartCollision(const LevelTargetLimbPart& anotherPart, const LevelTarget& anotherLevelTarget,
                                         LevelTargetLimb& currentTargetLimb) override;
    float HandlePhysicalLevelObjectCollision(PhysicalLevelObject& physicalLevelObject, LevelTargetLimb& limb) override;
    bool HandleProjectileCollision(Projectile& projectile, LevelTargetLimb& limb, float& damage) override;
    // Kills, whatever the damage.
    virtual float HandleLimbExplosion(const std::string& limbName,
                                      const DynamiteSettings::ExplosionData& explosionData);

private:
    // True for the hit that strikes the target down.
    bool ApplyDamage(float damageToReceive);
    bool IsDeadly(float damage) const;
    // False when it was not worth one. Who is dead already can earn some with certain limbs only.
    bool SendPerfectReceiveEvent(const std::string& limbRootName, float damageToReceive, PerfectType perfectType,
                                 Engine::Vector3 position);
    void DynamiteExplosion_OnLimbPartExploded(LevelTarget* enemy, LevelTargetLimbPart* limbPart,
                                              const DynamiteSettings::ExplosionData& explosionData);

    bool wasLiquidPerfectSent = false;
};

}  // namespace Trazzle
