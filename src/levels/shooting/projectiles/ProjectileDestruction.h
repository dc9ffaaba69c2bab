/*
 * Declares small components that each add one reason for a projectile to end, vanish or touch
 * nothing for a while. They keep no link to each other and meet only in the projectile they are
 * initialized with. Those that schedule calls or run tweens override Deinitialize to stop them,
 * and a new component that does either needs the same.
 */
#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// Ends the projectile on what its template lists, and on a boss of its colour.
class ProjectileDestroyOnCollisionComponent final : public ProjectileComponent {
public:
    // Takes both lists by value, so the component owns its own copies. The notifier must be set,
    // as Initialize uses it without a check.
    ProjectileDestroyOnCollisionComponent(std::vector<CollidableObjectType> typesThatDestroyProjectile,
                                          std::vector<PhysicalLevelObjectType> physicalLevelObjectTypes,
                                          CollisionNotifier* notifier)
        : typesThatDestroyProjectile(std::move(typesThatDestroyProjectile)),
          physicalLevelObjectTypes(std::move(physicalLevelObjectTypes)),
          projectileCollisionNotifier(notifier) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    bool IsDestroyedBy(const CollidableObject& collidableObject) const;
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    std::vector<CollidableObjectType> typesThatDestroyProjectile;
    // Looked at only when the other object is a PhysicalObject; empty means that none of those
    // ends the projectile.
    std::vector<PhysicalLevelObjectType> physicalLevelObjectTypes;
    Engine::Ref<CollisionNotifier> projectileCollisionNotifier;
    std::string effectKeyOnDestroy;
    std::vector<std::string> soundsEffectKeyOnDestroy;
};

// Touches nothing for a moment after the shot.
class ProjectileDisableCollidersAfterShotComponent final : public ProjectileComponent {
public:
    ProjectileDisableCollidersAfterShotComponent(std::vector<Engine::Ref<Engine::Collider>> colliders, float delay)
        : collidersToDisable(std::move(colliders)), delay(delay) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void Projectile_OnShouldShot(const Projectile::Trajectory&);
    void SetCollidersEnabled(bool value);

    std::vector<Engine::Ref<Engine::Collider>> collidersToDisable;
    // Counted from OnShouldShot, not from Initialize, which already switches the colliders off.
    float delay;
};

// Ends it after the life time of the weapon's settings.
class ProjectileDestroyAfterShotComponent final : public ProjectileSettingsComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void ApplySettings(const WeaponSettings& settings) override;
    void Projectile_OnShouldShot(const Projectile::Trajectory&);

    // Counted from the shot; ApplySettings fills it from the bullet's lifeTime.
    float delay = 0;
};

// Burns in a laser.
class ProjectileLaserHitComponent final : public ProjectileSettingsComponent {
public:
    explicit ProjectileLaserHitComponent(Engine::SpriteRenderer* mainRenderer) : mainRenderer(mainRenderer) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void ApplySettings(const WeaponSettings& settings) override;
    void Projectile_OnShouldLaserDestroy(bool isImmediately);
    void PlayEffect();

    // May be empty: the tint is then left out, and a burn that is not immediate also plays no
    // effect.
    Engine::Ref<Engine::SpriteRenderer> mainRenderer;
    ColorAnimation colorAnimation;
    // Time from the laser hit to Destroy, not used when the end is immediate. Stays 0 until
    // settings that offer a laser delay are applied.
    float destroyDelay = 0;
};

// Vanishes when a friend dies in a boss level.
class ProjectileDestroyBossLevelComponent final : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void Level_OnLevelStateChanged(LevelState state);
};

// Vanishes before the next things are thrown in a bonus level.
class ProjectileDestroyBonusLevelComponent final : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void BonusLevelController_OnStartSpawn(int);
    // Undoes the shrinking of OnStartSpawn, so the same projectile can be seen again in the new
    // stage.
    void BonusLevelController_OnStageBegun(int) { SetInitalScale(); }
    void SetInitalScale();
};

}  // namespace Trazzle
