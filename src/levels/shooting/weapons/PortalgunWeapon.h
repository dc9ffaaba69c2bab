#pragma once

#include "levels/objects/hazards/PortalController.h"
#include "levels/shooting/weapons/Weapon.h"

namespace Trazzle {

// Opens two doors in walls, one with each shot. The next shot waits for the end of the last one.
class PortalgunWeapon final : public Weapon {
public:
    enum class ShotState : uint8_t { None = 0, CanShoot = 1, Waiting = 2 };

    PortalgunWeapon(WeaponType type, Engine::Node* projectilesSpawnRoot, int projectilesCount);

    bool CanShoot() const override { return ProjectilesCount() > 0; }
    void Shot(const Trajectory& trajectory) override;
    void SubscribeToEvents() override;
    void Deinitialize() override;

private:
    void Projectile_OnMonolithCollision(Engine::Vector3 position, Engine::Vector3 left, Engine::Vector3 right);
    void Projectile_OnProjectileDestroyed();
    void StageController_OnStartChangeStage();

    ShotState portalShotState = ShotState::CanShoot;
    PortalController portalController;
};

}  // namespace Trazzle
