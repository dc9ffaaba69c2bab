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
    FIELDS(shotRendererWidth, shotRendererGradient);
}

void BulletWeaponSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    FIELDS(colliderRadius, speed, lifeTime, mass, projectileImpulsMagnitude, gravityScale,
           additionalOffsetForMonolithEnter, borderShotRendererWidthStart, borderShotRendererWidthFinish,
           lineSegmentSize, smoothDuration, laserDestroyDelay, laserDestroyColorAnimation);
}

void BoltwingSniperSettings::Fields(Engine::FieldVisitor& visit) {
    BulletWeaponSettings::Fields(visit);
    FIELDS(friction, bonciness);
}

void BoltwingShotgunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    FIELDS(colliderRadius, speed, lifeTime, mass, gravityScale, projectilesCountPerShot, spawnWidth, maxImpulsPerShot,
           projectileImpulsMagnitude);
}

void BoltwingPortalgunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    FIELDS(projectileSpeed);
}

void BoltwingGravitygunSettings::LimbsPullData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(limbsBoneName, pullMultiplier);
}

void BoltwingGravitygunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    FIELDS(minDistanceFactorForThrowHit, throwImpulsMagnitudeObjects, throwImpulsMagnitudeLevelTarget,
           throwImpulsMagnitudeLimbs, fallImpulsMagnitude, gravityReturnAnimation, projectileSpeed,
           pullSpeedForOneMassUnit, rootCharacterPullMultiplier, distanceToStopPull, anglePerFrameToStopPull,
           anglePerFrameToReset, maxObjectsAngleToReset, maxObjectsDistanceToReset, additionalRendererDistanceOnHit,
           disableCollisionDurationAfterPull, limbsPullData);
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
