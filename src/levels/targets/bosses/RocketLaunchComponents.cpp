#include "levels/targets/bosses/RocketLaunchComponents.h"

#include "app/services/GameServices.h"
#include "app/services/LevelControllerService.h"
#include "levels/controllers/LevelProjectileController.h"
#include "levels/shooting/aiming/TrajectoryDrawer.h"
#include "levels/shooting/weapons/Weapon.h"

namespace Trazzle {

LevelTargetRocketLaunchComponent::LevelTargetRocketLaunchComponent()
    : projectileController(GameServices::Instance()->LevelControllerService().Projectile()) {}
LevelTargetRocketLaunchComponent::~LevelTargetRocketLaunchComponent() = default;

void LevelTargetRocketLaunchComponent::Enable() {}
void LevelTargetRocketLaunchComponent::Disable() {}

LevelTargetRocketTrajectoryComponent::LevelTargetRocketTrajectoryComponent() = default;
LevelTargetRocketTrajectoryComponent::~LevelTargetRocketTrajectoryComponent() = default;

void LevelTargetRocketTrajectoryComponent::Enable() {}
void LevelTargetRocketTrajectoryComponent::Disable() {}
void LevelTargetRocketTrajectoryComponent::ClearTrajectories() {}

void LevelTargetRocketLaunchSfxComponent::Enable() {}
void LevelTargetRocketLaunchSfxComponent::Disable() {}

void BossShotFxComponent::Enable() {}
void BossShotFxComponent::Disable() {}

}  // namespace Trazzle
