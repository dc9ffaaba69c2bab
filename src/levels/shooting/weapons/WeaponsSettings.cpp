#include "levels/shooting/weapons/WeaponsSettings.h"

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

void BoltwingGravitygunSettings::Fields(Engine::FieldVisitor& visit) {
    LineWeaponSettings::Fields(visit);
    visit("projectileSpeed", projectileSpeed);
    visit("disableCollisionDurationAfterPull", disableCollisionDurationAfterPull);
}

}  // namespace Trazzle
