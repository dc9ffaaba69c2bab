#include "levels/targets/components/AccelerationRagdollApplier.h"

#include "engine/base/Clock.h"
#include "engine/physics/Physics.h"
#include "levels/targets/components/StandLevelTargetComponent.h"

namespace Trazzle {

void AccelerationRagdollApplier::Initialize(LevelTarget& target) {
    LevelTargetComponent::Initialize(target);
    checkRigidbody = target.StandRigidbody();
    const float gravityScale = checkRigidbody ? checkRigidbody->GravityScale() : 0;
    acceleration = Engine::Physics::Gravity().Length() * gravityScale * Engine::Clock::FixedStep() * FramesFactor;
}

void AccelerationRagdollApplier::Enable() {
    listening.To(SceneActorLifecycle::OnFixedUpdate, this,
                 &AccelerationRagdollApplier::SceneActorLifecycle_OnFixedUpdate);
    listening.To(StandLevelTargetComponent::OnStandRigidbodyRemoved, this,
                 &AccelerationRagdollApplier::StandLevelTargetComponent_OnStandRigidbodyRemoved);
    listening.To(levelTarget->OnShouldApplyRagdoll, this, &AccelerationRagdollApplier::StopListening);
    previousVelocity = 0;
    accelerationFrames = 0;
}

void AccelerationRagdollApplier::StandLevelTargetComponent_OnStandRigidbodyRemoved(LevelTarget* target) {
    if (target == levelTarget) StopListening();
}

void AccelerationRagdollApplier::SceneActorLifecycle_OnFixedUpdate(float) {
    if (!checkRigidbody) return StopListening();
    const float velocity = checkRigidbody->Velocity().Length();
    const bool isAccelerating = velocity - previousVelocity > acceleration;
    accelerationFrames = isAccelerating ? accelerationFrames + 1 : 0;
    previousVelocity = velocity;
    if (accelerationFrames >= AccelerationFramesRagdoll) levelTarget->ApplyRagdoll();
}

}  // namespace Trazzle
