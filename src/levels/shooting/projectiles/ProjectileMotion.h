#pragma once

#include "engine/animation/Tweens.h"
#include "levels/objects/base/ProjectileComponent.h"

namespace Trazzle {

class SniperSettings;

// Carries the projectile along the drawn path at one speed, and turns it softly into each new stretch. Past the end it
// flies on by itself.
class ProjectileTrajectoryConstShotComponent final : public ProjectileShotComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void ApplySettings(const WeaponSettings& settings) override;
    void OnTrajectoryShot(const Projectile::Trajectory& points) override;
    void OnWaypointChange(int index);
    void StopProjectile(Projectile* projectile);

    Engine::Ref<const SniperSettings> sniperSettings;
    Projectile::Trajectory trajectory;
    Engine::Key rotateGuid;
};

// Throws it straight along the aimed line.
class ProjectileConstShotComponent final : public ProjectileShotComponent {
private:
    void ApplySettings(const WeaponSettings& settings) override;
    void OnTrajectoryShot(const Projectile::Trajectory& points) override;

    float projectileSpeed = 0;
};

// Keeps the picture of a flying bullet along its way.
class ProjectileRotation final : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void SceneActorLifecycle_OnUpdate(float);

    Engine::Ref<Engine::Node> rotatable;
    Engine::Vector2 previousVelocity;
};

}  // namespace Trazzle
