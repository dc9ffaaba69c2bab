/*
 * Builds the list of components for a target that stands, can be hit and falls. The parts work on
 * the same target: the stand component supplies the rigidbody and drops it when the ragdoll event
 * arrives. Each call makes new components, so two targets do not share the state kept in them.
 */
#include "levels/targets/components/TargetComponents.h"

#include "levels/targets/components/AccelerationRagdollApplier.h"
#include "levels/targets/components/EnemySounds.h"
#include "levels/targets/components/FixedJointLevelTargetComponent.h"
#include "levels/targets/components/HittedLevelTargetComponent.h"
#include "levels/targets/components/LimbsLaserLevelTargetComponent.h"
#include "levels/targets/components/LimbsLiquidLevelTargetComponent.h"
#include "levels/targets/components/LimbsVisualDamage.h"
#include "levels/targets/components/RagdollAppliers.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/StandLevelTargetComponent.h"

namespace Trazzle {

LevelTarget::Components TargetComponents::StandingBody(const LevelTarget& target) {
    // Colliders, limbs and limb parts are read from the target during this call, so they have to
    // be set on it beforehand.
    return {std::make_shared<StandLevelTargetComponent>(target.StandColliders()),
            std::make_shared<HittedLevelTargetComponent>(),
            std::make_shared<RotationRagdollApplyLevelTargetComponent>(),
            std::make_shared<RagdollLevelTargetComponent>(),
            std::make_shared<LimbPartsImpulsLevelTargetComponent>(target.LimbsParts()),
            std::make_shared<LimbsLiquidLevelTargetComponent>(target.Limbs()),
            std::make_shared<FixedJointLevelTargetComponent>(),
            std::make_shared<AccelerationRagdollApplier>(),
            std::make_shared<ImpulsRagdollApplyLevelTargetComponent>(target.Limbs()),
            std::make_shared<RagdollEffectsComponent>(),
            std::make_shared<EnemySounds>(),
            std::make_shared<LevelTargetImmortalityComponent>(),
            std::make_shared<LimbsLaserLevelTargetComponent>()};
}

}  // namespace Trazzle
