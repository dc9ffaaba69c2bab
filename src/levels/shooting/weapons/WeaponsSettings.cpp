#include "levels/shooting/weapons/WeaponsSettings.h"

#include <algorithm>

namespace Trazzle {

static const Engine::SettingsClass<SniperSettings> sniper("SniperSettings");
static const Engine::SettingsClass<BossLauncherSettings> bossLauncher("BossLauncherSettings");
static const Engine::SettingsClass<BoltwingSniperSettings> boltwingSniper("BoltwingSniperSettings");
static const Engine::SettingsClass<BoltwingShotgunSettings> boltwingShotgun("BoltwingShotgunSettings");
static const Engine::SettingsClass<BoltwingPortalgunSettings> boltwingPortalgun("BoltwingPortalgunSettings");
static const Engine::SettingsClass<BoltwingGravitygunSettings> boltwingGravitygun("BoltwingGravitygunSettings");

void LineWeaponSettings::Fields(Engine::FieldVisitor& visit) {
    WeaponSettings::Fields(visit);
    visit("shotRendererWidth", shotRendererWidth);
    visit("shotRendererGradient", shotRendererGradient);
}

void BulletWeaponSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    visit("colliderRadius", colliderRadius);
    visit("speed", speed);
    visit("lifeTime", lifeTime);
    visit("mass", mass);
    visit("projectileImpulsMagnitude", projectileImpulsMagnitude);
    visit("gravityScale", gravityScale);
    visit("additionalOffsetForMonolithEnter", additionalOffsetForMonolithEnter);
    visit("borderShotRendererWidthStart", borderShotRendererWidthStart);
    visit("borderShotRendererWidthFinish", borderShotRendererWidthFinish);
    visit("lineSegmentSize", lineSegmentSize);
    visit("smoothDuration", smoothDuration);
    visit("laserDestroyDelay", laserDestroyDelay);
    visit("laserDestroyColorAnimation", laserDestroyColorAnimation);
}

void BoltwingSniperSettings::Fields(Engine::FieldVisitor& visit) {
    BulletWeaponSettings::Fields(visit);
    visit("friction", friction);
    visit("bonciness", bonciness);
}

void BoltwingShotgunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    visit("colliderRadius", colliderRadius);
    visit("speed", speed);
    visit("lifeTime", lifeTime);
    visit("mass", mass);
    visit("gravityScale", gravityScale);
    visit("projectilesCountPerShot", projectilesCountPerShot);
    visit("spawnWidth", spawnWidth);
    visit("maxImpulsPerShot", maxImpulsPerShot);
    visit("projectileImpulsMagnitude", projectileImpulsMagnitude);
}

void BoltwingPortalgunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    visit("projectileSpeed", projectileSpeed);
}

void BoltwingGravitygunSettings::LimbsPullData::Fields(Engine::FieldVisitor& visit) {
    visit("limbsBoneName", limbsBoneName);
    visit("pullMultiplier", pullMultiplier);
}

void BoltwingGravitygunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    visit("minDistanceFactorForThrowHit", minDistanceFactorForThrowHit);
    visit("throwImpulsMagnitudeObjects", throwImpulsMagnitudeObjects);
    visit("throwImpulsMagnitudeLevelTarget", throwImpulsMagnitudeLevelTarget);
    visit("throwImpulsMagnitudeLimbs", throwImpulsMagnitudeLimbs);
    visit("fallImpulsMagnitude", fallImpulsMagnitude);
    visit("gravityReturnAnimation", gravityReturnAnimation);
    visit("projectileSpeed", projectileSpeed);
    visit("pullSpeedForOneMassUnit", pullSpeedForOneMassUnit);
    visit("rootCharacterPullMultiplier", rootCharacterPullMultiplier);
    visit("distanceToStopPull", distanceToStopPull);
    visit("anglePerFrameToStopPull", anglePerFrameToStopPull);
    visit("anglePerFrameToReset", anglePerFrameToReset);
    visit("maxObjectsAngleToReset", maxObjectsAngleToReset);
    visit("maxObjectsDistanceToReset", maxObjectsDistanceToReset);
    visit("additionalRendererDistanceOnHit", additionalRendererDistanceOnHit);
    visit("disableCollisionDurationAfterPull", disableCollisionDurationAfterPull);
    visit("limbsPullData", limbsPullData);
}

const BoltwingGravitygunSettings::LimbsPullData* BoltwingGravitygunSettings::FindLimb(
    const std::string& boneName) const {
    const auto found = std::ranges::find(limbsPullData, boneName, &LimbsPullData::limbsBoneName);
    return found == limbsPullData.end() ? nullptr : &*found;
}

float BoltwingGravitygunSettings::LimbPullMultiplierMagnitude(const std::string& boneName) const {
    const LimbsPullData* limb = FindLimb(boneName);
    return limb ? limb->pullMultiplier : 0;
}

}  // namespace Trazzle
