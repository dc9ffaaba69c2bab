#include "levels/controllers/LevelSoundProjectileController.h"

#include "levels/shooting/projectiles/Projectile.h"

// PROVISIONAL: no projectile is told of yet.
namespace Trazzle {

void LevelSoundProjectileController::Initialize() {}
void LevelSoundProjectileController::Deinitialize() {}
void LevelSoundProjectileController::Clear() {}

}  // namespace Trazzle
