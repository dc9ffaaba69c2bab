#include "levels/objects/physical/ProjectileSmashSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ProjectileSmashSettings> smashSettings("ProjectileSmashSettings");
static const Engine::SettingsClass<ProjectileSmashShakeSettings> smashShakeSettings("ProjectileSmashShakeSettings");

void ProjectileSmashData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(gravityScaleAnimation, savedVelocityPart, aditionalSmashForce, torque);
}

void ProjectileSmashShakeData::Fields(Engine::FieldVisitor& visit) {
    SettingsAssetBaseData::Fields(visit);
    FIELDS(shake);
}

}  // namespace Trazzle
