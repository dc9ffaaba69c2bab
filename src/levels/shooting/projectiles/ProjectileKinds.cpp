#include "levels/shooting/projectiles/ProjectileKinds.h"

#include "game/player/PlayerData.h"
#include "levels/shooting/projectiles/ProjectileDestruction.h"
#include "levels/shooting/projectiles/ProjectileExplosion.h"
#include "levels/shooting/projectiles/ProjectileLook.h"
#include "levels/shooting/projectiles/ProjectileMotion.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/shooting/projectiles/ProjectileRagdoll.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"

namespace Trazzle {

static const Engine::ComponentClass<SniperProjectile> sniperProjectile("SniperProjectile");
static const Engine::ComponentClass<RocketProjectile> rocketProjectile("RocketProjectile");
static const Engine::ComponentClass<BoltwingSniperBulletProjectile> sniperBullet("BoltwingSniperBulletProjectile");
static const Engine::ComponentClass<BoltwingShotgunProjectile> shotgunProjectile("BoltwingShotgunProjectile");
static const Engine::ComponentClass<BoltwingGravitygunProjectile> gravitygun("BoltwingGravitygunProjectile");

namespace {

template <class T, class... Args>
std::shared_ptr<ProjectileComponent> Make(Args&&... args) {
    return std::make_shared<T>(std::forward<Args>(args)...);
}

}  // namespace

Projectile::Components SniperProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    CollisionNotifier* physics = physicsCollisionNotifier.Get();
    Components components{
        Make<ProjectileSkinComponent>(mainRenderer.Get()),
        Make<SniperTriggerImpuls>(notifier),
        Make<ProjectileRigidbodySettingsComponent>(),
        Make<ProjectileTrajectoryConstShotComponent>(),
        Make<ProjectileColoredEnemyApplyRagdollComponent>(notifier),
        Make<ProjectileShooterTrail>(),
        Make<ProjectileSmashApplyComponent>(),
        Make<ProjectileSmashComponent>(physics),
        Make<ProjectileEnemiesSmashComponent>(notifier),
        Make<ProjectileObjectsSmashComponent>(notifier),
        Make<ProjectileDestroyOnCollisionComponent>(typesThatDestroyProjectile, physicalLevelObjectTypes, notifier),
        Make<ProjectileSfxCollisionComponent>(physics, typesToRebound),
        Make<ProjectileStayApplyComponent>(),
        Make<ProjectileMonolithStayComponent>(notifier),
        Make<ProjectileLevelTargetStuckComponent>(notifier),
        Make<ProjectileSmashShakeComponent>(),
        Make<ProjectileLaserHitComponent>(mainRenderer.Get()),
        Make<ProjectileDestroyBossLevelComponent>(),
        Make<ProjectileDestroyBonusLevelComponent>()};
    if (PlayerData::IsUaKillingShootersEnabled())
        components.push_back(Make<ProjectileShooterApplyRagdollComponent>(notifier));
    return components;
}

Projectile::Components RocketProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    Components components{Make<ProjectileBossSkinComponent>(mainRenderer.Get()),
                          Make<SniperTriggerImpuls>(notifier),
                          Make<ProjectileRigidbodySettingsComponent>(),
                          Make<ProjectileTrajectoryConstShotComponent>(),
                          Make<ProjectileRocketTrail>(),
                          Make<ProjectileSfxCollisionComponent>(notifier, typesToRebound),
                          Make<ProjectileSmashShakeComponent>(),
                          Make<ProjectileExplodeApplyComponent>(),
                          Make<ProjectileExplodeOnCollisionComponent>(typesToExplodeOnCollision, notifier),
                          Make<ProjectileReturnToInitialFxRocketComponent>()};
    if (PlayerData::IsUaKillingShootersEnabled())
        components.push_back(Make<ProjectileShooterApplyRagdollComponent>(notifier));
    return components;
}

// Without a limit of time it could bounce between two walls for ever, and a level with its last shot would not end.
Projectile::Components BoltwingSniperBulletProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    CollisionNotifier* physics = physicsCollisionNotifier.Get();
    return {Make<SniperTriggerImpuls>(physics),
            Make<ProjectileRigidbodySettingsComponent>(),
            Make<ProjectileEnemyApplyRagdollComponent>(notifier),
            Make<ProjectileShooterTrail>(),
            Make<ProjectileDestroyOnCollisionComponent>(typesThatDestroyProjectile, physicalLevelObjectTypes, notifier),
            Make<ProjectileSfxCollisionComponent>(physics, typesToRebound),
            Make<ProjectileLaserHitComponent>(mainRenderer.Get()),
            Make<ProjectileDestroyBossLevelComponent>(),
            Make<ProjectileConstShotComponent>(),
            Make<ProjectileReboundComponent>(physics, typesToRebound),
            Make<ProjectileCollisionVelocitySaveComponent>(physics, mainRigidbody2D.Get()),
            Make<ProjectilePhysicsMaterialComponent>(),
            Make<ProjectileRotation>(),
            Make<ProjectileCircleColliderComponent>(triggerCollider.Get()),
            Make<ProjectileCircleColliderComponent>(physicsCollider.Get()),
            Make<ProjectileDestroyAfterShotComponent>()};
}

Projectile::Components BoltwingShotgunProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    return {Make<ShotgunTriggerImpuls>(notifier),
            Make<ProjectileConstShotComponent>(),
            Make<ProjectileRigidbodySettingsComponent>(),
            Make<ProjectileEnemyApplyRagdollComponent>(notifier),
            Make<ProjectileDestroyOnCollisionComponent>(typesThatDestroyProjectile, physicalLevelObjectTypes, notifier),
            Make<ProjectileShooterTrail>(),
            Make<ProjectileSfxCollisionComponent>(notifier, typesToRebound),
            Make<ProjectileCircleColliderComponent>(triggerCollider.Get())};
}

Projectile::Components BoltwingGravitygunProjectile::CoreComponents() const {
    return {Make<ProjectilePullThrowComponent>(), Make<ProjectileRotation>()};
}

void SniperProjectile::Fields(Engine::FieldVisitor& visit) {
    Projectile::Fields(visit);
    FIELDS(physicsCollisionNotifier, typesToRebound);
}

void RocketProjectile::Fields(Engine::FieldVisitor& visit) {
    Projectile::Fields(visit);
    FIELDS(typesToRebound, typesToExplodeOnCollision);
}

void BoltwingSniperBulletProjectile::Fields(Engine::FieldVisitor& visit) {
    Projectile::Fields(visit);
    FIELDS(physicsCollisionNotifier, typesToRebound, triggerCollider, physicsCollider);
}

void BoltwingShotgunProjectile::Fields(Engine::FieldVisitor& visit) {
    Projectile::Fields(visit);
    FIELDS(triggerCollider, typesToRebound);
}

}  // namespace Trazzle
