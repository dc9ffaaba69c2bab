/*
 * Assembles the kinds of projectile out of components. CoreComponents makes a fresh set on each
 * call and hands the projectile's own notifiers, renderer, colliders and type lists to the parts
 * that need them; Fields shows those members to a visitor. The kinds differ mostly in which parts
 * they list and in which notifier feeds each part, so a change of behaviour usually means a change
 * of these lists. State kept inside a component is not shared between projectiles.
 */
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

// Static objects that tie each class to a string name. The string is written out by hand, so
// renaming a class does not change it.
static const Engine::ComponentClass<SniperProjectile> sniperProjectile("SniperProjectile");
static const Engine::ComponentClass<RocketProjectile> rocketProjectile("RocketProjectile");
static const Engine::ComponentClass<BoltwingSniperBulletProjectile> sniperBullet("BoltwingSniperBulletProjectile");
static const Engine::ComponentClass<BoltwingShotgunProjectile> shotgunProjectile("BoltwingShotgunProjectile");
static const Engine::ComponentClass<BoltwingGravitygunProjectile> gravitygun("BoltwingGravitygunProjectile");

// For developers: shots that hurt shooters, too.
static Projectile::Components ShooterDanger(CollisionNotifier* notifier) {
    // An empty list stands for no component, so callers can put this call into their own lists
    // without a condition. The setting is read when the components are built; switching it later
    // does not touch a set that already exists.
    if (!PlayerData::IsUaKillingShootersEnabled()) return {};
    return {std::make_shared<ProjectileShooterApplyRagdollComponent>(notifier)};
}

// Three notifiers divide the work. The projectile's own one feeds the hits on targets and objects
// and the destruction, the physics one feeds the shaft, ProjectileSmashComponent and the collision
// sounds, and the walls one goes to ProjectileMonolithStayComponent alone. Handing a part the
// wrong notifier would make it react to contacts of another collider.
Projectile::Components SniperProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    CollisionNotifier* physics = physicsCollisionNotifier.Get();
    // This renderer is shared: the skin component sets its picture, and
    // ProjectileLaserHitComponent further down tints it.
    return {std::make_shared<ProjectileSkinComponent>(mainRenderer.Get()),
            std::make_shared<SniperTriggerImpuls>(notifier),
            std::make_shared<ProjectileRigidbodySettingsComponent>(),
            std::make_shared<ProjectileShaftComponent>(physics),
            std::make_shared<ProjectileTrajectoryConstShotComponent>(),
            std::make_shared<ProjectileColoredEnemyApplyRagdollComponent>(notifier),
            std::make_shared<ProjectileShooterTrail>(),
            std::make_shared<ProjectileSmashApplyComponent>(),
            std::make_shared<ProjectileSmashComponent>(physics),
            std::make_shared<ProjectileEnemiesSmashComponent>(notifier),
            std::make_shared<ProjectileObjectsSmashComponent>(notifier),
            std::make_shared<ProjectileDestroyOnCollisionComponent>(typesThatDestroyProjectile,
                                                                    physicalLevelObjectTypes, notifier),
            std::make_shared<ProjectileSfxCollisionComponent>(physics, typesToRebound),
            std::make_shared<ProjectileStayApplyComponent>(),
            std::make_shared<ProjectileMonolithStayComponent>(wallsCollisionNotifier.Get()),
            std::make_shared<ProjectileQuiverComponent>(),
            std::make_shared<ProjectileLevelTargetStuckComponent>(notifier),
            std::make_shared<ProjectileSmashShakeComponent>(),
            std::make_shared<ProjectileLaserHitComponent>(mainRenderer.Get()),
            std::make_shared<ProjectileDestroyBossLevelComponent>(),
            std::make_shared<ProjectileDestroyBonusLevelComponent>(),
            ShooterDanger(notifier)};
}

// One notifier feeds all the parts that need one. There is no
// ProjectileDestroyOnCollisionComponent: ProjectileExplodeOnCollisionComponent ends the rocket,
// and ProjectileExplodeApplyComponent must stay beside it to give the blast.
// typesToExplodeOnCollision only adds to the projectiles and targets that set it off anyway.
Projectile::Components RocketProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    return {std::make_shared<ProjectileBossSkinComponent>(mainRenderer.Get()),
            std::make_shared<SniperTriggerImpuls>(notifier),
            std::make_shared<ProjectileRigidbodySettingsComponent>(),
            std::make_shared<ProjectileTrajectoryConstShotComponent>(),
            std::make_shared<ProjectileRocketTrail>(),
            std::make_shared<ProjectileSfxCollisionComponent>(notifier, typesToRebound),
            std::make_shared<ProjectileSmashShakeComponent>(),
            std::make_shared<ProjectileExplodeApplyComponent>(),
            std::make_shared<ProjectileExplodeOnCollisionComponent>(typesToExplodeOnCollision, notifier),
            std::make_shared<ProjectileReturnToInitialFxRocketComponent>(),
            ShooterDanger(notifier)};
}

// Without a limit of time it could bounce between two walls for ever, and a level with its last shot would not end.
Projectile::Components BoltwingSniperBulletProjectile::CoreComponents() const {
    // Contacts that hurt or end the bullet come from this notifier; the bounces, their saved
    // velocity and the sounds come from the physics one.
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    CollisionNotifier* physics = physicsCollisionNotifier.Get();
    // ProjectileCircleColliderComponent is listed twice because each instance handles one
    // collider, the trigger and the solid one. ProjectileDestroyAfterShotComponent finds its time
    // only in BulletWeaponSettings, so a weapon that fires this kind needs settings of that class.
    return {std::make_shared<SniperTriggerImpuls>(physics),
            std::make_shared<ProjectileRigidbodySettingsComponent>(),
            std::make_shared<ProjectileEnemyApplyRagdollComponent>(notifier),
            std::make_shared<ProjectileShooterTrail>(),
            std::make_shared<ProjectileDestroyOnCollisionComponent>(typesThatDestroyProjectile,
                                                                    physicalLevelObjectTypes, notifier),
            std::make_shared<ProjectileSfxCollisionComponent>(physics, typesToRebound),
            std::make_shared<ProjectileLaserHitComponent>(mainRenderer.Get()),
            std::make_shared<ProjectileDestroyBossLevelComponent>(),
            std::make_shared<ProjectileConstShotComponent>(),
            std::make_shared<ProjectileReboundComponent>(physics, typesToRebound),
            std::make_shared<ProjectileCollisionVelocitySaveComponent>(physics, mainRigidbody2D.Get()),
            std::make_shared<ProjectilePhysicsMaterialComponent>(),
            std::make_shared<ProjectileRotation>(),
            std::make_shared<ProjectileCircleColliderComponent>(triggerCollider.Get()),
            std::make_shared<ProjectileCircleColliderComponent>(physicsCollider.Get()),
            std::make_shared<ProjectileDestroyAfterShotComponent>()};
}

// Has a single notifier and a single collider. Nothing here makes a pellet bounce: typesToRebound
// only goes to the sound component. Of the parts listed, ProjectileDestroyOnCollisionComponent is
// the one that ends it on a hit.
Projectile::Components BoltwingShotgunProjectile::CoreComponents() const {
    CollisionNotifier* notifier = projectileCollisionNotifier.Get();
    return {std::make_shared<ShotgunTriggerImpuls>(notifier),
            std::make_shared<ProjectileConstShotComponent>(),
            std::make_shared<ProjectileRigidbodySettingsComponent>(),
            std::make_shared<ProjectileEnemyApplyRagdollComponent>(notifier),
            std::make_shared<ProjectileDestroyOnCollisionComponent>(typesThatDestroyProjectile,
                                                                    physicalLevelObjectTypes, notifier),
            std::make_shared<ProjectileShooterTrail>(),
            std::make_shared<ProjectileSfxCollisionComponent>(notifier, typesToRebound),
            std::make_shared<ProjectileCircleColliderComponent>(triggerCollider.Get())};
}

// Gets no notifier, so none of the contact parts of the other kinds apply, and no trail or skin.
Projectile::Components BoltwingGravitygunProjectile::CoreComponents() const {
    return {std::make_shared<ProjectilePullThrowComponent>(), std::make_shared<ProjectileRotation>()};
}

void SniperProjectile::Fields(Engine::FieldVisitor& visit) {
    // The base comes first and shows the inherited members, such as the lists of what destroys the
    // projectile. A member added to this class must be named below too, or the visitor does not
    // see it.
    Projectile::Fields(visit);
    FIELDS(wallsCollisionNotifier, physicsCollisionNotifier, typesToRebound);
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
