#pragma once

#include "engine/physics/PhysicsMaterial.h"
#include "engine/storage/SettingsAsset.h"

namespace Trazzle {

// The bodies of targets and what hurts them. Times are in seconds.
class CommonLevelTargetSettings final : public Engine::SettingsAsset {
public:
    float enemyMass = 1;
    float bossGravityScale = 1;
    float enemyGravityScale = 1;
    float ragdollRootMass = 1;
    float ragdollRotationLimit = 0;
    float physicalsObjectsImpulsToApplyRagdoll = 0;
    float maxRotationAngleToApplyRagdoll = 0;  // the tilt at which a standing target falls, in degrees
    Engine::PhysicsMaterial ragdollMaterial;
    float limbPartDamageReceiveImpulsMultiplier = 1;
    float physicalObjectDamageMultiplier = 1;
    float corroseDuration = 0;
    float greenColorSetDuration = 0;
    float clearColorSetDuration = 0;
    float laserDestroyDuration = 0;
    float laserColorSetDuration = 0;
    float laserClearColorSetDuration = 0;
    float laserFxExplodeDelay = 0;
    int minIdlesCountBeforeSpecialIdle = 0;
    int maxIdlesCountBeforeSpecialIdle = 0;
    float SimultaneousDeathDuration = 0;
    float SimultaneousDeathSoundDelay = 0;
    float limbDamageForCollisionSound = 0;

    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
