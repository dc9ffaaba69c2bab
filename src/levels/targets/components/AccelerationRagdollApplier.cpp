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
    SceneActorLifecycle::OnFixedUpdate.Add(this, &AccelerationRagdollApplier::SceneActorLifecycle_OnFixedUpdate);
    StandLevelTargetComponent::OnStandRigidbodyRemoved.Add(
        this, &AccelerationRagdollApplier::StandLevelTargetComponent_OnStandRigidbodyRemoved);
    levelTarget->OnShouldApplyRagdoll.Add(this, &AccelerationRagdollApplier::StopCheckVelocity);
    previousVelocity = 0;
    accelerationFrames = 0;
}

void AccelerationRagdollApplier::Disable() {
    StopCheckVelocity();
    StandLevelTargetComponent::OnStandRigidbodyRemoved.Remove(
        this, &AccelerationRagdollApplier::StandLevelTargetComponent_OnStandRigidbodyRemoved);
    levelTarget->OnShouldApplyRagdoll.Remove(this, &AccelerationRagdollApplier::StopCheckVelocity);
}

void AccelerationRagdollApplier::StopCheckVelocity() {
    SceneActorLifecycle::OnFixedUpdate.Remove(this, &AccelerationRagdollApplier::SceneActorLifecycle_OnFixedUpdate);
}

void AccelerationRagdollApplier::StandLevelTargetComponent_OnStandRigidbodyRemoved(LevelTarget* target) {
    if (target == levelTarget) StopCheckVelocity();
}

void AccelerationRagdollApplier::SceneActorLifecycle_OnFixedUpdate(float) {
    if (!checkRigidbody) return StopCheckVelocity();
    const float velocity = checkRigidbody->Velocity().Length();
    const bool isAccelerating = velocity - previousVelocity > acceleration;
    accelerationFrames = isAccelerating ? accelerationFrames + 1 : 0;
    previousVelocity = velocity;
    if (accelerationFrames >= AccelerationFramesRagdoll) levelTarget->ApplyRagdoll();
}

}  // namespace Trazzle
