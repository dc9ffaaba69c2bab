#include "levels/controllers/CommonLevelTargetSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonLevelTargetSettings> settings("CommonLevelTargetSettings");

void CommonLevelTargetSettings::Fields(Engine::FieldVisitor& visit) {
    visit("enemyMass", enemyMass);
    visit("bossGravityScale", bossGravityScale);
    visit("enemyGravityScale", enemyGravityScale);
    visit("ragdollRootMass", ragdollRootMass);
    visit("ragdollRotationLimit", ragdollRotationLimit);
    visit("physicalsObjectsImpulsToApplyRagdoll", physicalsObjectsImpulsToApplyRagdoll);
    visit("maxRotationAngleToApplyRagdoll", maxRotationAngleToApplyRagdoll);
    visit("ragdollMaterial", ragdollMaterial);
    visit("limbPartDamageReceiveImpulsMultiplier", limbPartDamageReceiveImpulsMultiplier);
    visit("physicalObjectDamageMultiplier", physicalObjectDamageMultiplier);
    visit("corroseDuration", corroseDuration);
    visit("greenColorSetDuration", greenColorSetDuration);
    visit("clearColorSetDuration", clearColorSetDuration);
    visit("laserDestroyDuration", laserDestroyDuration);
    visit("laserColorSetDuration", laserColorSetDuration);
    visit("laserClearColorSetDuration", laserClearColorSetDuration);
    visit("laserFxExplodeDelay", laserFxExplodeDelay);
    visit("minIdlesCountBeforeSpecialIdle", minIdlesCountBeforeSpecialIdle);
    visit("maxIdlesCountBeforeSpecialIdle", maxIdlesCountBeforeSpecialIdle);
    visit("SimultaneousDeathDuration", SimultaneousDeathDuration);
    visit("SimultaneousDeathSoundDelay", SimultaneousDeathSoundDelay);
    visit("limbDamageForCollisionSound", limbDamageForCollisionSound);
}

}  // namespace Trazzle
