/*
 * Decides when a target that is still standing has to fall over. Each of four components watches
 * its own cause, a strong blow, too much tilt, a touch of the pulled object or a first bump
 * against a physical object, and then calls ApplyRagdoll on the target. The ragdoll itself is not
 * built here. They stop listening around the fall, so that a target already lying is not toppled
 * again.
 */
#include "levels/targets/components/RagdollAppliers.h"

#include <cmath>

#include "engine/physics/Joint.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "levels/targets/components/RagdollLevelTargetComponent.h"
#include "levels/targets/components/StandLevelTargetComponent.h"

namespace Trazzle {

void ImpulsRagdollApplyLevelTargetComponent::Enable() {
    for (const auto& limb : levelTargetLimbs)
        listening.To(limb->OnCollidableObjectHitted, this,
                     &ImpulsRagdollApplyLevelTargetComponent::Limb_OnCollidableObjectHitted);
    listening.To(RagdollLevelTargetComponent::OnRagdollApplied, this,
                 &ImpulsRagdollApplyLevelTargetComponent::RagdollLevelTargetComponent_OnRagdollApplied);
}

void ImpulsRagdollApplyLevelTargetComponent::RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target) {
    // Raised for any target; from its own fall on, whatever the cause, blows no longer matter.
    if (target == levelTarget) StopListening();
}

void ImpulsRagdollApplyLevelTargetComponent::Limb_OnCollidableObjectHitted(CollidableObject& collidableObject,
                                                                           LevelTargetLimb& limb) {
    float impuls = 0;
    if (collidableObject.Type() == CollidableObjectType::EnemyTrigger)
        impuls = GetOtherEnemyImpuls(collidableObject, limb);
    if (collidableObject.Type() == CollidableObjectType::PhysicalObject)
        impuls = GetPhysicalObjectImpuls(collidableObject);
    // Other types keep impuls at 0. The blow has to exceed the limit: at a limit of 8, an impulse
    // of 8 leaves the target standing and 8.5 topples it.
    if (impuls > IngameData::Settings().levelTarget->physicalsObjectsImpulsToApplyRagdoll) levelTarget->ApplyRagdoll();
}

float ImpulsRagdollApplyLevelTargetComponent::GetPhysicalObjectImpuls(const CollidableObject& collidableObject) const {
    const PhysicalLevelObject* object = collidableObject.PhysicalLevelObject();
    // A platform on its path has no velocity of its own, but whom it carries moves along with it.
    const auto* tie = levelTarget->Get<Engine::FixedJoint>();
    if (object && tie && tie->ConnectedBody() == object->Rigidbody2D()) return 0;
    const PreviousFrameRigidbody2D* own = levelTarget->StandPreviousFrameRigidbody2D();
    const PreviousFrameRigidbody2D* other = object ? object->PreviousFrameRigidbody2D() : nullptr;
    // Without a body to measure on both sides the result is 0, the same as no blow.
    return own && other ? PhysicsCalculation::GetImpulsMagnitude(*own, *other) : 0;
}

// Of one that has fallen already, the same limb counts.
float ImpulsRagdollApplyLevelTargetComponent::GetOtherEnemyImpuls(const CollidableObject& collidableObject,
                                                                  const LevelTargetLimb& limb) const {
    const LevelTarget* target = collidableObject.LevelTarget();
    const PreviousFrameRigidbody2D* own = levelTarget->StandPreviousFrameRigidbody2D();
    // The target's own limbs touching each other are no blow.
    if (!target || target == levelTarget || !own) return 0;
    const PreviousFrameRigidbody2D* other = target->StandPreviousFrameRigidbody2D();
    const Engine::Ragdoll* ragdoll = target->Ragdoll2D();
    // An active ragdoll replaces the stand body even if no matching limb body is found; other is
    // then null and the result 0, not a value from the old stand.
    if (ragdoll && ragdoll->IsActive()) {
        const Engine::Rigidbody* body = ragdoll->BodyOf(limb.RootBoneName());
        other = body && target->RigidbodyPairs() ? target->RigidbodyPairs()->GetPreviousRigidbody(body) : nullptr;
    }
    return other ? PhysicsCalculation::GetImpulsMagnitude(*own, *other) : 0;
}

void RotationRagdollApplyLevelTargetComponent::Initialize(LevelTarget& target) {
    LevelTargetComponent::Initialize(target);
    // Read once here, so a later change of the setting does not reach this target until it is
    // initialised again.
    maxRotationForRagdoll = IngameData::Settings().levelTarget->maxRotationAngleToApplyRagdoll;
}

void RotationRagdollApplyLevelTargetComponent::Enable() {
    workRigidbody = levelTarget->StandRigidbody();
    listening.To(SceneActorLifecycle::OnUpdate, this,
                 &RotationRagdollApplyLevelTargetComponent::SceneActorLifecycle_OnUpdate);
    listening.To(StandLevelTargetComponent::OnStandRigidbodyRemoved, this,
                 &RotationRagdollApplyLevelTargetComponent::StandLevelTargetComponent_OnStandRigidbodyRemoved);
}

void RotationRagdollApplyLevelTargetComponent::SceneActorLifecycle_OnUpdate(float) {
    // Tilt counts the same to both sides: with a limit of 30, rotations of 30 and -30 still stand
    // and -31 falls.
    if (!workRigidbody || std::abs(workRigidbody->Rotation()) <= maxRotationForRagdoll) return;
    levelTarget->ApplyRagdoll();
    StopListening();
}

void RotationRagdollApplyLevelTargetComponent::StandLevelTargetComponent_OnStandRigidbodyRemoved(LevelTarget* target) {
    // With the stand body gone there is no tilt left to measure.
    if (target == levelTarget) StopListening();
}

void PullObjectRagdollApplyLevelTargetComponent::Enable() {
    using Self = PullObjectRagdollApplyLevelTargetComponent;
    listening.To(ProjectilePullThrowComponent::OnObjectPull, this, &Self::ProjectilePullThrowComponent_OnObjectPull);
    listening.To(ProjectilePullThrowComponent::OnObjectReleased, this,
                 &Self::ProjectilePullThrowComponent_OnObjectReleased);
    for (const auto& limb : levelTarget->Limbs())
        listening.To(limb->OnCollidableObjectHitted, this, &Self::Limb_OnCollidableObjectHitted);
    // Listens to the request itself, so a fall asked for by another component ends the watch as
    // well.
    listening.To(levelTarget->OnShouldApplyRagdoll, this, &Self::StopListening);
}

void PullObjectRagdollApplyLevelTargetComponent::ProjectilePullThrowComponent_OnObjectPull(LevelObject* levelObject,
                                                                                           Engine::Rigidbody*) {
    // Kept for any object, since what counts is whether it touches this target later; a new pull
    // replaces the former.
    pulledLevelObject = levelObject;
}

void PullObjectRagdollApplyLevelTargetComponent::ProjectilePullThrowComponent_OnObjectReleased(
    LevelObject* levelObject) {
    // The release of some other object leaves the remembered one in place.
    if (pulledLevelObject.Get() == levelObject) pulledLevelObject = nullptr;
}

void PullObjectRagdollApplyLevelTargetComponent::Limb_OnCollidableObjectHitted(CollidableObject& collidableObject,
                                                                               LevelTargetLimb&) {
    const LevelObject* pulled = pulledLevelObject.Get();
    // The test of pulled comes first for a reason: with nothing pulled, a null pulled would equal
    // the null PhysicalLevelObject or LevelTarget of an unrelated collider and topple the target.
    if (pulled && (pulled == collidableObject.PhysicalLevelObject() || pulled == collidableObject.LevelTarget()))
        levelTarget->ApplyRagdoll();
}

void LevelTargetPhysicalObjectRagdollComponent::Enable() {
    // Without a notifier the component simply stays idle.
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                     &LevelTargetPhysicalObjectRagdollComponent::CollisionNotifier_OnCustomCollisionEnter2D);
}

void LevelTargetPhysicalObjectRagdollComponent::CollisionNotifier_OnCustomCollisionEnter2D(
    Engine::Node*, const Engine::Collision& collision) {
    const CollidableObject* other = CollidableObject::Of(collision);
    if (!other || !other->PhysicalLevelObject()) return;
    // Stops first, so that collisions arising during the fall do not ask for it again.
    StopListening();
    levelTarget->ApplyRagdoll();
}

}  // namespace Trazzle
