#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// An effect that follows the projectile from its shot to its end.
class ProjectileTrail : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

protected:
    virtual std::string GetTrailFxKey() const = 0;

private:
    void Projectile_OnShouldShot(const Projectile::Trajectory&);

    std::string trailName;
    Effects::EffectLoan effectHandler;
};

// The pet's, if the player has one, or else the weapon's.
class ProjectileShooterTrail final : public ProjectileTrail {
    std::string GetTrailFxKey() const override;
};

// That of the rocket's colour.
class ProjectileRocketTrail final : public ProjectileTrail {
    std::string GetTrailFxKey() const override;
};

// An effect where the projectile is when the player begins a new drawing.
class ProjectileReturnToInitialFxComponent : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;

protected:
    virtual std::string FxKey() const = 0;

private:
    void Level_OnLevelStateChanged(LevelState state);
};
class ProjectileReturnToInitialFxRocketComponent final : public ProjectileReturnToInitialFxComponent {
    std::string FxKey() const override { return "FxBossRocketDissapear"; }
};

// The picture of the player's weapon in the shooter's colour.
class ProjectileSkinComponent final : public ProjectileComponent {
public:
    explicit ProjectileSkinComponent(Engine::SpriteRenderer* mainRenderer) : mainRenderer(mainRenderer) {}
    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    Engine::Ref<Engine::SpriteRenderer> mainRenderer;
};

// The picture of a boss's rocket in its colour.
class ProjectileBossSkinComponent final : public ProjectileComponent {
public:
    explicit ProjectileBossSkinComponent(Engine::SpriteRenderer* mainRenderer) : mainRenderer(mainRenderer) {}
    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    Engine::Ref<Engine::SpriteRenderer> mainRenderer;
};

}  // namespace Trazzle
