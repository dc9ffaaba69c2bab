#pragma once

#include "levels/objects/base/ProjectileComponent.h"

namespace Trazzle {

class PhysicalLevelObject;

// Base of those that react to what the projectile touches.
class ProjectileCollisionComponent : public ProjectileComponent {
public:
    explicit ProjectileCollisionComponent(CollisionNotifier* notifier) : projectileCollisionNotifier(notifier) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

protected:
    virtual void OnTriggerEnter(CollidableObject& collidableObject) = 0;
    virtual void OnCollisionEnter(CollidableObject& collidableObject) = 0;
    void StopCheckCollisions();

private:
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void Notifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision& collision);

    Engine::Ref<CollisionNotifier> projectileCollisionNotifier;
};

// These three take the body's measures from the settings of the weapon.
class ProjectileCircleColliderComponent final : public ProjectileSettingsComponent {
public:
    explicit ProjectileCircleColliderComponent(Engine::CircleCollider* collider) : circleCollider2D(collider) {}

private:
    void ApplySettings(const WeaponSettings& settings) override;
    Engine::Ref<Engine::CircleCollider> circleCollider2D;
};
class ProjectileRigidbodySettingsComponent final : public ProjectileSettingsComponent {
    void ApplySettings(const WeaponSettings& settings) override;
};
class ProjectilePhysicsMaterialComponent final : public ProjectileSettingsComponent {
    void ApplySettings(const WeaponSettings& settings) override;
};

// A long shaft swings out wherever the way turns. Until it breaks or sticks, only the tip touches anything.
class ProjectileShaftComponent final : public ProjectileComponent {
public:
    explicit ProjectileShaftComponent(const CollisionNotifier* notifier);

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void Projectile_OnShouldSmash(CollidableObject*) { SetSolid(true); }
    void Projectile_OnShouldStop() { SetSolid(true); }
    void SetSolid(bool value);

    Engine::Ref<Engine::Collider> shaft;
};

// A bounce changes the direction, and never the speed.
class ProjectileCollisionVelocitySaveComponent final : public ProjectileComponent {
public:
    ProjectileCollisionVelocitySaveComponent(CollisionNotifier* notifier, Engine::Rigidbody* targetRigidbody)
        : collisionNotifier(notifier), previousFrameRigidbody(targetRigidbody) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void ProjectileShotComponent_OnShotProduced(Projectile* projectile);
    void Notifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision&);

    Engine::Ref<CollisionNotifier> collisionNotifier;
    PreviousFrameRigidbody2D previousFrameRigidbody;
};

// The sounds of what it bounces off and of whom it hits.
class ProjectileSfxCollisionComponent final : public ProjectileComponent {
public:
    ProjectileSfxCollisionComponent(CollisionNotifier* notifier, std::vector<CollidableObjectType> typesToRebound)
        : collisionNotifier(notifier), typesToRebound(std::move(typesToRebound)) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void Notifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision& collision);

    Engine::Ref<CollisionNotifier> collisionNotifier;
    std::vector<CollidableObjectType> typesToRebound;
};

// Pushes the physical objects on its way.
class WeaponTriggerImpuls : public ProjectileSettingsComponent {
public:
    static inline Engine::Event<const std::string&> OnShouldLog;

    explicit WeaponTriggerImpuls(CollisionNotifier* notifier) : collisionNotifier(notifier) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

protected:
    virtual bool CanTakeCollision(const PhysicalLevelObject& object) const = 0;

private:
    void ApplySettings(const WeaponSettings& settings) override;
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    Engine::Ref<CollisionNotifier> collisionNotifier;
    float impulsMagnitude = 0;
};

// Wood breaks instead.
class SniperTriggerImpuls final : public WeaponTriggerImpuls {
public:
    using WeaponTriggerImpuls::WeaponTriggerImpuls;

private:
    bool CanTakeCollision(const PhysicalLevelObject& object) const override;
};
class ShotgunTriggerImpuls final : public WeaponTriggerImpuls {
public:
    using WeaponTriggerImpuls::WeaponTriggerImpuls;

private:
    bool CanTakeCollision(const PhysicalLevelObject&) const override { return true; }
};

}  // namespace Trazzle
