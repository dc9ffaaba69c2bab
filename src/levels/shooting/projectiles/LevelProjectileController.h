#pragma once

#include <vector>

#include "game/types/ShooterColorType.h"
#include "game/types/WeaponType.h"
#include "levels/objects/base/LevelObjectsFieldController.h"

namespace Trazzle {

class LevelTarget;
class Projectile;

// Knows every projectile from its shot until it goes back to its pool.
class LevelProjectileController final : public LevelObjectsFieldController, public IInitialStateReturn {
public:
    // After every removal of a projectile that asked for it, wherever it was.
    Engine::Event<> OnProjectileLeftGameZone;

    // Also when there are none.
    bool IsAllProjectilesStopped() const { return stoppedProjectiles.size() == activeProjectiles.size(); }
    std::vector<ShooterColorType> ActiveProjectilesColorTypes() const;
    bool IsAnyActiveProjectileExists() const { return !activeProjectiles.empty(); }
    bool IsAnyActiveProjectileExists(ProjectileType type) const;
    bool IsAnyActiveProjectileExists(ShooterColorType colorType) const;
    bool IsAnyActiveProjectileExists(ProjectileType type, ShooterColorType colorType) const;

    // Without a word to anybody.
    void DestroyActiveProjectiles();

    void Initialize() override;
    void Deinitialize() override;
    void ReturnToInitialState() override { DestroyActiveProjectiles(); }

private:
    using Projectiles = std::vector<Engine::Ref<Projectile>>;

    void OnCheckGameZone() override;
    void AddProjectile(Projectile* projectile);
    void RemoveProjectile(Projectile* projectile);
    void AddStoppedProjectile(Projectile* projectile);
    void StageLevelTargetComponent_OnShouldChangeStage(int, LevelTarget*) { DestroyActiveProjectiles(); }
    void Release(Projectile& projectile);

    Projectiles activeProjectiles;
    Projectiles stoppedProjectiles;  // those of them that have come to rest
};

}  // namespace Trazzle
