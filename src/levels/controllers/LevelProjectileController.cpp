#include "levels/controllers/LevelProjectileController.h"

#include "levels/shooting/projectiles/Projectile.h"

// PROVISIONAL: no projectile is told of yet.
namespace Trazzle {

std::vector<ShooterColorType> LevelProjectileController::ActiveProjectilesColorTypes() const { return {}; }
bool LevelProjectileController::IsAnyActiveProjectileExists(ProjectileType) const { return false; }
bool LevelProjectileController::IsAnyActiveProjectileExists(ShooterColorType) const { return false; }
bool LevelProjectileController::IsAnyActiveProjectileExists(ProjectileType, ShooterColorType) const { return false; }
void LevelProjectileController::DestroyActiveProjectiles() {}
void LevelProjectileController::Initialize() {}
void LevelProjectileController::Deinitialize() {}
void LevelProjectileController::OnCheckGameZone() {}

}  // namespace Trazzle
