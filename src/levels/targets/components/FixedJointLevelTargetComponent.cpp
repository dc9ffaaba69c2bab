#include "levels/targets/components/FixedJointLevelTargetComponent.h"

namespace Trazzle {

// It listens from here on, so that the joint breaks before the other components let the target fall.
void FixedJointLevelTargetComponent::Initialize(LevelTarget& target) {
    LevelTargetComponent::Initialize(target);
    listening.To(target.OnLinksSet, this, &FixedJointLevelTargetComponent::LevelTarget_OnLinksSet);
    listening.To(target.OnShouldApplyRagdoll, this, &FixedJointLevelTargetComponent::BreakJoint);
}

void FixedJointLevelTargetComponent::BreakJoint() {
    if (!fixedJoint2D) return;
    fixedJoint2D->SetEnabled(false);  // it is there until the end of the frame
    fixedJoint2D->Destroy();
    fixedJoint2D = nullptr;
}

void FixedJointLevelTargetComponent::LevelTarget_OnLinksSet(const LevelObject::LevelObjects& linkedObjects) {
    if (linkedObjects.empty() || !linkedObjects.front()) return;
    linkedObject = linkedObjects.front();
    if (!fixedJoint2D) fixedJoint2D = &levelTarget->Owner().Add<Engine::FixedJoint>();
    fixedJoint2D->SetConnectedBody(linkedObject->Rigidbody2D());
    listening.To(levelTarget->OnShouldSetImmortal, this,
                 &FixedJointLevelTargetComponent::LevelTarget_OnShouldSetImmortal);
}

// Whoever may not be hurt any more does not move on, either.
void FixedJointLevelTargetComponent::LevelTarget_OnShouldSetImmortal(bool isImmortal) {
    if (!linkedObject) return;
    Engine::Rigidbody* body = linkedObject->Rigidbody2D();
    if (isImmortal) linkedObject->StopMoving();
    if (body) body->SetSimulated(!isImmortal);
    if (!isImmortal) linkedObject->StartMoving();
}

}  // namespace Trazzle
