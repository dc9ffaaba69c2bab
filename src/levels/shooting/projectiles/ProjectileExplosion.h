#pragma once

#include "levels/objects/base/ProjectileComponent.h"
#include "levels/objects/hazards/ExplosionUtility.h"

namespace Trazzle {

class LevelProjectileController;

// Ends the projectile on what makes it explode. A shot of a rocket's colour takes down all rockets of that colour, and
// ends with the last one.
class ProjectileExplodeOnCollisionComponent final : public ProjectileComponent {
public:
    // Who explodes, and on what.
    static inline Engine::Event<Projectile*, CollidableObject*> OnShouldExplode;

    ProjectileExplodeOnCollisionComponent(std::vector<CollidableObjectType> collisionTypes,
                                          CollisionNotifier* notifier);

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    bool ExplodesOn(const CollidableObject& collidableObject) const;
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    std::vector<CollidableObjectType> collisionTypes;
    Engine::Ref<CollisionNotifier> projectileCollisionNotifier;
    LevelProjectileController& projectileController;
};

// The explosion itself.
class ProjectileExplodeApplyComponent final : public ProjectileComponent {
public:
    static inline Engine::Event<LevelTarget*> OnLevelTargetExploded;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void ProjectileExplodeOnCollisionComponent_OnShouldExplode(Projectile* projectile, CollidableObject*);
    void Explode();
    void ApplyExplodeAtEnemies(const ExplosionUtility::Reached& reached);

    const DynamiteSettings::ExplosionData* explosionData = nullptr;  // nothing: it only ends
    ExplosionUtility::Colliders castColliders;
};

}  // namespace Trazzle
