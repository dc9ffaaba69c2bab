/*
 * Lets a projectile explode on contact. One component decides whether a contact counts and raises
 * the static OnShouldExplode; the other hears it, finds what the blast reaches, drops the targets
 * and pushes bodies and physical objects. The event is raised before the projectile is destroyed,
 * so the blast still starts from its place. A projectile with only the first component would end
 * without a blast.
 */
#include "levels/shooting/projectiles/ProjectileExplosion.h"

#include <algorithm>

#include "game/ILevelControllerService.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/shooting/projectiles/LevelProjectileController.h"

namespace Trazzle {

// The controller is bound as a reference here, so the level's controllers must exist before this
// component is made.
ProjectileExplodeOnCollisionComponent::ProjectileExplodeOnCollisionComponent(
    std::vector<CollidableObjectType> collisionTypes, CollisionNotifier* notifier)
    : collisionTypes(std::move(collisionTypes)),
      projectileCollisionNotifier(notifier),
      projectileController(Controllers().Projectile()) {}

void ProjectileExplodeOnCollisionComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectileCollisionNotifier->OnCustomTriggerEnter2D, this,
                 &ProjectileExplodeOnCollisionComponent::Notifier_OnCustomTriggerEnter2D);
}

// The order decides. Another projectile is judged by the colour rule alone and a target only by
// not being a boss; collisionTypes counts just for the rest, so listing a type there cannot make a
// boss set it off.
bool ProjectileExplodeOnCollisionComponent::ExplodesOn(const CollidableObject& collidableObject) const {
    if (const Projectile* other = collidableObject.Projectile())
        return ColorTypesSolutions::ShouldExplodeProjectiles(*mainProjectile, *other);
    if (const LevelTarget* target = collidableObject.LevelTarget()) return !target->IsBoss();
    return std::ranges::find(collisionTypes, collidableObject.Type()) != collisionTypes.end();
}

// The end of a rocket may begin the next stage, in which everything that flies is gone.
void ProjectileExplodeOnCollisionComponent::Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    CollidableObject* collidableObject = CollidableObject::Of(other);
    if (!collidableObject || !ExplodesOn(*collidableObject)) return;
    // Held in a Ref because the explosion or Destroy below may already end it.
    const Engine::Ref<Projectile> interceptor(collidableObject->Projectile());
    const ShooterColorType color = mainProjectile->ColorType();
    OnShouldExplode.Raise(mainProjectile, collidableObject);
    mainProjectile->Destroy();
    // Asked after Destroy, so that this rocket should no longer count. With two rockets of one
    // colour, the shot survives the first hit and ends at the second. After a wall there is no
    // interceptor and nothing more to do.
    if (interceptor && !projectileController.IsAnyActiveProjectileExists(mainProjectile->Type(), color))
        interceptor->Destroy();
}

void ProjectileExplodeApplyComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    const auto& settings = IngameData::Settings().dynamiteSettings;
    // Without settings or without data for this type the pointer stays null, and the handler below
    // skips the blast.
    explosionData = settings ? settings->TryFindExplosionData(projectile.Type()) : nullptr;
    if (explosionData) castColliders.reserve(ExplosionUtility::MaxColliders);
    listening.To(ProjectileExplodeOnCollisionComponent::OnShouldExplode, this,
                 &ProjectileExplodeApplyComponent::ProjectileExplodeOnCollisionComponent_OnShouldExplode);
}

void ProjectileExplodeApplyComponent::ProjectileExplodeOnCollisionComponent_OnShouldExplode(Projectile* projectile,
                                                                                            CollidableObject*) {
    // The event is static and reaches the components of all projectiles, so each picks out its
    // own.
    if (projectile == mainProjectile && explosionData) Explode();
}

void ProjectileExplodeApplyComponent::Explode() {
    const Engine::Node& place = mainProjectile->Owner();
    const auto reached = ExplosionUtility::FindReached(place, *explosionData, castColliders);
    ApplyExplodeAtEnemies(reached);
    ExplosionUtility::ApplyExplodeAtPhysicsObjects(reached, place, *explosionData);
    ExplosionUtility::PlayExplosion(place, "rockets_explosions");
}

// A target can be reached through several limbs. Once IsFallen holds, its further colliders skip
// the ragdoll and the event and only add their bodies, so a target that had fallen earlier is
// still pushed.
void ProjectileExplodeApplyComponent::ApplyExplodeAtEnemies(const ExplosionUtility::Reached& reached) {
    ExplosionUtility::Bodies bodies;
    for (const auto& collidable : reached) {
        LevelTarget* target = ExplosionUtility::TargetOf(collidable.Get());
        if (!target) continue;
        if (!ExplosionUtility::IsFallen(*target)) {
            target->ApplyRagdoll();
            // Asked again because ApplyRagdoll may not have brought the target down; a boss is
            // never marked here.
            if (!target->IsBoss() && !ExplosionUtility::IsFallen(*target)) target->MarkHitted();
            OnLevelTargetExploded.Raise(target);
        }
        if (Engine::Rigidbody* body = ExplosionUtility::BodyOf(*target, collidable->Owner().Get<LevelTargetLimbPart>()))
            bodies.emplace_back(body);
    }
    // Pushed after the loop, when the ragdolls of all reached targets have been applied.
    ExplosionUtility::ApplyExplodeAtBodies(bodies, mainProjectile->Owner(), *explosionData);
}

}  // namespace Trazzle
