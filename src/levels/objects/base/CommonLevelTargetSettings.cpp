#include "levels/objects/base/CommonLevelTargetSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<CommonLevelTargetSettings> settings("CommonLevelTargetSettings");

void CommonLevelTargetSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(enemyMass, bossGravityScale, enemyGravityScale, ragdollRootMass, ragdollRotationLimit,
           physicalsObjectsImpulsToApplyRagdoll, maxRotationAngleToApplyRagdoll, ragdollMaterial,
           limbPartDamageReceiveImpulsMultiplier, physicalObjectDamageMultiplier, corroseDuration,
           greenColorSetDuration, clearColorSetDuration, laserDestroyDuration, laserColorSetDuration,
           laserClearColorSetDuration, laserFxExplodeDelay, minIdlesCountBeforeSpecialIdle,
           maxIdlesCountBeforeSpecialIdle, SimultaneousDeathDuration, SimultaneousDeathSoundDelay,
           limbDamageForCollisionSound);
}

}  // namespace Trazzle
