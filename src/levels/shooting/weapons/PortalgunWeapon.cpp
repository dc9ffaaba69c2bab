#include "levels/shooting/weapons/PortalgunWeapon.h"

#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/projectiles/PortalProjectile.h"

namespace Trazzle {

PortalgunWeapon::PortalgunWeapon(WeaponType type, Engine::Node* projectilesSpawnRoot, int projectilesCount)
    : Weapon(type, projectilesSpawnRoot, projectilesCount) {
    portalController.Initialize();
}

void PortalgunWeapon::Shot(const Trajectory& trajectory) {
    if (portalShotState != ShotState::CanShoot) return;
    const Engine::Vector2 direction = TrajectoryDirection(trajectory);
    Content::Management().CreateProjectile(projectileType, Type(), ShooterColorType::Default, trajectory);
    portalShotState = ShotState::Waiting;
    OnShot.Raise(direction);
}

void PortalgunWeapon::SubscribeToEvents() {
    listening.To(ProjectilePortalComponent::OnMonolithCollision, this,
                 &PortalgunWeapon::Projectile_OnMonolithCollision);
    listening.To(ProjectilePortalComponent::OnProjectileDestroyed, this,
                 &PortalgunWeapon::Projectile_OnProjectileDestroyed);
    listening.To(LevelStages::OnStartChangeStage, this, &PortalgunWeapon::StageController_OnStartChangeStage);
}

void PortalgunWeapon::Deinitialize() {
    portalController.Deinitialize();
    Weapon::Deinitialize();
}

void PortalgunWeapon::Projectile_OnMonolithCollision(Engine::Vector3 position, Engine::Vector3 left,
                                                     Engine::Vector3 right) {
    portalController.CreateNewPortal(position, left, right);
}

void PortalgunWeapon::Projectile_OnProjectileDestroyed() {
    SetProjectilesCount(ProjectilesCount() - 1);
    portalShotState = ShotState::CanShoot;
}

// Or what comes with the next stage of a boss would fall into them by itself.
void PortalgunWeapon::StageController_OnStartChangeStage() {
    portalController.Deinitialize();
    portalController.Initialize();
}

}  // namespace Trazzle
