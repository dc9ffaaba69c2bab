#pragma once

#include "levels/objects/physical/ProjectileSmashSettings.h"
#include "levels/shooting/projectiles/ProjectileBody.h"

namespace Trazzle {

class LevelTarget;

// Breaks the projectile on what it may not pass: it tumbles down with a flash and a sound.
class ProjectileSmashHandlerComponent : public ProjectileCollisionComponent {
public:
    using ProjectileCollisionComponent::ProjectileCollisionComponent;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

protected:
    virtual bool AllowSmash(const CollidableObject& collidableObject) const = 0;
    virtual void Smash(CollidableObject&) {}

private:
    void OnTriggerEnter(CollidableObject& collidableObject) override { SmashWithCollidableObject(collidableObject); }
    void OnCollisionEnter(CollidableObject& collidableObject) override { SmashWithCollidableObject(collidableObject); }
    void SmashWithCollidableObject(CollidableObject& collidableObject);

    std::string fxKeyOnSmash;
    std::string sfxKeyOnSmash;
};

// On projectiles of other colours.
class ProjectileSmashComponent final : public ProjectileSmashHandlerComponent {
public:
    using ProjectileSmashHandlerComponent::ProjectileSmashHandlerComponent;

private:
    bool AllowSmash(const CollidableObject& collidableObject) const override;
};

// On targets of other colours.
class ProjectileEnemiesSmashComponent final : public ProjectileSmashHandlerComponent {
public:
    static inline Engine::Event<LevelTarget*> OnSmash;

    using ProjectileSmashHandlerComponent::ProjectileSmashHandlerComponent;

private:
    bool AllowSmash(const CollidableObject& collidableObject) const override;
    void Smash(CollidableObject& collidableObject) override;
};

// On crates and the like.
class ProjectileObjectsSmashComponent final : public ProjectileSmashHandlerComponent {
public:
    using ProjectileSmashHandlerComponent::ProjectileSmashHandlerComponent;

private:
    bool AllowSmash(const CollidableObject& collidableObject) const override;
};

// Tells everybody, and kicks the projectile away.
class ProjectileSmashApplyComponent final : public ProjectileComponent {
public:
    static inline Engine::Event<Projectile*> OnSmashProjectile;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void Projectile_OnShouldSmash(CollidableObject* collidableObject);
};

// Shakes the camera, once in a flight.
class ProjectileSmashShakeComponent final : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void Projectile_OnShouldSmash(CollidableObject* collidableObject);
};

}  // namespace Trazzle
