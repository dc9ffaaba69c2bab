#pragma once

#include "levels/objects/base/ProjectileComponent.h"

namespace Trazzle {

class LevelTarget;

// Lets whom it hits fall, and is heard. Which wounds that makes is the limbs' affair.
class ProjectileApplyRagdollComponent : public ProjectileComponent {
public:
    explicit ProjectileApplyRagdollComponent(CollisionNotifier* notifier) : projectileCollisionNotifier(notifier) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

protected:
    virtual bool CanHitTarget(const LevelTarget& target, CollidableObjectType type) const = 0;

    Engine::Ref<CollisionNotifier> projectileCollisionNotifier;

private:
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void PlayHitSound(LevelTarget& target);

    std::vector<Engine::Ref<LevelTarget>> heardTargets;  // one sound for each, through however many limbs it flies
};

class ProjectileEnemyApplyRagdollComponent : public ProjectileApplyRagdollComponent {
public:
    using ProjectileApplyRagdollComponent::ProjectileApplyRagdollComponent;

protected:
    bool CanHitTarget(const LevelTarget& target, CollidableObjectType type) const override;
};

// Only those of its own colour.
class ProjectileColoredEnemyApplyRagdollComponent final : public ProjectileEnemyApplyRagdollComponent {
public:
    using ProjectileEnemyApplyRagdollComponent::ProjectileEnemyApplyRagdollComponent;

private:
    bool CanHitTarget(const LevelTarget& target, CollidableObjectType type) const override;
};

// For developers: shooters, too. The one who shot is safe until the projectile has left him for a moment.
class ProjectileShooterApplyRagdollComponent final : public ProjectileApplyRagdollComponent {
public:
    using ProjectileApplyRagdollComponent::ProjectileApplyRagdollComponent;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    bool AllowSelfColorCollision() const { return isMinTimeForSelfCollisionPassed && isProjectileExitFromShooter; }
    bool CanHitTarget(const LevelTarget& target, CollidableObjectType type) const override;
    void Notifier_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other);
    void StopCheckShootersLeft();

    bool isMinTimeForSelfCollisionPassed = false;
    bool isProjectileExitFromShooter = false;
};

}  // namespace Trazzle
