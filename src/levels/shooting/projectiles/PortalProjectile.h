#pragma once

#include "levels/shooting/projectiles/ProjectileLook.h"

namespace Trazzle {

// The straight shot of the portal gun.
class BoltwingPortalgunProjectile final : public Projectile {
public:
    static constexpr float CastRadius = 2;                 // how near a wall has to be
    static constexpr float MonolithSpikesCastRadius = 15;  // how far away spikes and other portals

    Trazzle::ProjectileType Type() const override { return Trazzle::ProjectileType::BoltwingPortalgun; }

private:
    Components CoreComponents() const override;
};

// Decides where the shot has ended: a portal opens on the nearest edge of a wall, unless something is in its way.
class ProjectilePortalComponent final : public ProjectileComponent {
public:
    static inline Engine::Event<> OnProjectileDestroyed;
    // Where the portal opens, and the ends of its edge.
    static inline Engine::Event<Engine::Vector3, Engine::Vector3, Engine::Vector3> OnMonolithCollision;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void Projectile_OnShouldDestroy(Projectile* projectile);
    static void CheckProjectilePlace(const BoltwingPortalgunProjectile& projectile);
    static void PlayMissEffect(Engine::Vector3 position);
};

// In the colour of the portal that the shot will open.
class PortalProjectileTrail final : public ProjectileTrail {
    std::string GetTrailFxKey() const override;
};

}  // namespace Trazzle
