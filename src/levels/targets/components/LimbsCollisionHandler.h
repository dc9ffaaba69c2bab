#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

class LiquidLevelObject;
class PhysicalLevelObject;
class Projectile;

// Hears of everything that enters the limbs of its target.
class LimbsCollisionHandler : public LevelTargetComponent {
public:
    using Limbs = std::vector<Engine::Ref<LevelTargetLimb>>;

    explicit LimbsCollisionHandler(Limbs enemyLimbs) : enemyLimbs(std::move(enemyLimbs)) {}

    void Enable() override;
    void Disable() override;

protected:
    virtual void HandleCollidableObjectCollision(CollidableObject& collidableObject, LevelTargetLimb& limb) = 0;

    // The root of the limb that the bone belongs to; empty for a bone of no limb.
    std::string ParentBoneName(const std::string& childBoneName) const;

private:
    void ListenToLimbs();
    void ProjectilePullThrowComponent_OnObjectPull(LevelObject* levelObject, Engine::Rigidbody*);

    Limbs enemyLimbs;
};

// Tells contacts apart by what was hit. A projectile counts once, until it ends or bounces off.
class ProjectileHitHandler : public LimbsCollisionHandler {
public:
    using LimbsCollisionHandler::LimbsCollisionHandler;

    void Initialize(LevelTarget& target) override;
    void Enable() override;
    void Disable() override;

protected:
    void HandleCollidableObjectCollision(CollidableObject& collidableObject, LevelTargetLimb& limb) override;

    // These answer the damage of the contact.
    virtual float HandleSpikesCollision(Spikes& spikes, LevelTargetLimb& limb) = 0;
    virtual float HandleLiquidCollision(LiquidLevelObject& liquid, LevelTargetLimb& limb) = 0;
    virtual float HandleMonolithCollision(LevelTargetLimb& limb) = 0;
    virtual float HandleAnotherLimbPartCollision(const LevelTargetLimbPart& anotherPart,
                                                 const LevelTarget& anotherLevelTarget,
                                                 LevelTargetLimb& currentTargetLimb) = 0;
    virtual float HandlePhysicalLevelObjectCollision(PhysicalLevelObject& physicalLevelObject,
                                                     LevelTargetLimb& limb) = 0;
    // False when this projectile may not hurt this target now.
    virtual bool HandleProjectileCollision(Projectile& projectile, LevelTargetLimb& limb, float& damage);
    virtual bool IsColorMatch(const Projectile& projectile, const LevelTarget& target) const;

private:
    void ForgetProjectile(Projectile* projectile);
    void ForgetAllProjectiles();

    std::vector<Engine::Ref<Projectile>> hittedProjectiles;
};

}  // namespace Trazzle
