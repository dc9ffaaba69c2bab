#include "levels/shooting/projectiles/ProjectileSmashSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ProjectileSmashSettings> smashSettings("ProjectileSmashSettings");
static const Engine::SettingsClass<ProjectileSmashShakeSettings> smashShakeSettings("ProjectileSmashShakeSettings");

void ProjectileSmashData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    visit("gravityScaleAnimation", gravityScaleAnimation);
    visit("savedVelocityPart", savedVelocityPart);
    visit("aditionalSmashForce", aditionalSmashForce);
    visit("torque", torque);
}

void ProjectileSmashShakeData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    visit("shake", shake);
}

}  // namespace Trazzle
