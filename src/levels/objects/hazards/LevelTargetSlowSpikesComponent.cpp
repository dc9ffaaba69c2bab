/*
 * Keeps a list of the limbs that are caught in the spikes' trigger. An entering limb gets an entry
 * and a delayed task; when the task runs, the limb is stopped and tied to the spikes by a joint.
 * Leaving the trigger or disabling the component cancels the task and destroys the joint,
 * whichever stage the limb has reached. The list is the only state, and its entries are looked up
 * by the address of the body.
 */
#include "levels/objects/hazards/LevelTargetSlowSpikesComponent.h"

#include <algorithm>

#include "game/IngameData.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/hazards/CommonSpikesSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const PhysicalComponentClass<LevelTargetSlowSpikesComponent> slowSpikes("LevelTargetSlowSpikesComponent");

namespace {

LevelTarget* FindCollidedLevelTarget(const Engine::Collider& collider) {
    const CollidableObject* collidable = CollidableObject::Of(collider);
    const bool isLimb = collidable && collidable->Type() == CollidableObjectType::EnemyTrigger;
    return isLimb ? collidable->LevelTarget() : nullptr;
}

// Nothing while the target stands.
Engine::Rigidbody* FindCollidedLevelTargetRigidbody(const Engine::Collider& collider) {
    const LevelTarget* target = FindCollidedLevelTarget(collider);
    const auto* limbPart = collider.Get<LevelTargetLimbPart>();
    const Engine::Ragdoll* ragdoll = target ? target->Ragdoll2D() : nullptr;
    // The limb part only names its bone; the body comes from the ragdoll, so without a ragdoll
    // there is nothing to slow.
    return ragdoll && limbPart ? ragdoll->BodyOf(limbPart->BoneName()) : nullptr;
}

bool IsAllowed(const LevelTarget& target, const Engine::Rigidbody& limb) {
    const auto& settings = IngameData::Settings().commonSpikesSettings;
    const std::string& bone = limb.Owner().Name();
    // The name of the body's node serves as the bone name. Without settings only limbs that are
    // already chopped off pass.
    return (settings && settings->AllowSlowLimb(bone)) || target.IsChoppedOffLimb(bone);
}

}  // namespace

void LevelTargetSlowSpikesComponent::Enable() {
    slowedRigidbody.clear();
    if (!hitLevelTargetCollisionNotifier) return;
    listening.To(hitLevelTargetCollisionNotifier->OnCustomTriggerEnter2D, this,
                 &LevelTargetSlowSpikesComponent::HitNotifier_OnCustomTriggerEnter2D);
    listening.To(hitLevelTargetCollisionNotifier->OnCustomTriggerExit2D, this,
                 &LevelTargetSlowSpikesComponent::HitNotifier_OnCustomTriggerExit2D);
}

void LevelTargetSlowSpikesComponent::Disable() {
    // The list is emptied before its entries are released, so nothing finds them there any more.
    for (const SlowedRigidbody& slowed : std::exchange(slowedRigidbody, {})) Free(slowed);
}

void LevelTargetSlowSpikesComponent::HitNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    Engine::Rigidbody* limb = FindCollidedLevelTargetRigidbody(other);
    // A limb is found only by way of its target, so the target needs no second null test. A limb
    // that is already listed is skipped, which keeps it to one task and one joint.
    if (limb && !FindSlowed(*limb) && IsAllowed(*FindCollidedLevelTarget(other), *limb)) SlowRigidbdoy(*limb);
}

void LevelTargetSlowSpikesComponent::HitNotifier_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other) {
    if (const Engine::Rigidbody* limb = FindCollidedLevelTargetRigidbody(other)) FreeRigidbody(*limb);
}

void LevelTargetSlowSpikesComponent::SlowRigidbdoy(Engine::Rigidbody& limb) {
    const auto& settings = IngameData::Settings().commonSpikesSettings;
    // The task holds a reference to the body and not to the list entry, because the vector may
    // move its entries before the delay is over.
    const auto fix = [this, body = Engine::Ref(&limb)] { FixRigidbody(body); };
    slowedRigidbody.push_back({&limb, Scheduler::Instance().CallMethodWithDelay(
                                          &limb, {this, fix}, settings ? settings->delayForLevelTargetFix : 0)});
}

void LevelTargetSlowSpikesComponent::FixRigidbody(const Engine::Ref<Engine::Rigidbody>& limb) {
    // The entry is looked up afresh, since the body or its entry may be gone by now.
    SlowedRigidbody* slowed = limb ? FindSlowed(*limb) : nullptr;
    if (!slowed) return;
    // The limb is brought to rest first, so that the joint does not take over its remaining
    // motion.
    limb->SetVelocity({});
    limb->SetAngularVelocity(0);
    slowed->fixedJoint2D = &sourceLevelObject->Owner().Add<Engine::FixedJoint>();
    slowed->fixedJoint2D->SetConnectedBody(limb.Get());
}

void LevelTargetSlowSpikesComponent::FreeRigidbody(const Engine::Rigidbody& limb) {
    const SlowedRigidbody* slowed = FindSlowed(limb);
    if (!slowed) return;
    Free(*slowed);
    // The pointer is turned into an index for the erase: for the third entry the difference is 2.
    // It must not be used after this line.
    slowedRigidbody.erase(slowedRigidbody.begin() + (slowed - slowedRigidbody.data()));
}

// The result points into the vector and holds only until an entry is added or removed.
LevelTargetSlowSpikesComponent::SlowedRigidbody* LevelTargetSlowSpikesComponent::FindSlowed(
    const Engine::Rigidbody& limb) {
    const auto found = std::ranges::find(slowedRigidbody, &limb, [](const auto& one) { return one.body.Get(); });
    return found != slowedRigidbody.end() ? &*found : nullptr;
}

void LevelTargetSlowSpikesComponent::Free(const SlowedRigidbody& slowed) {
    Scheduler::Instance().UnscheduleTask(slowed.slowTask);
    if (slowed.fixedJoint2D) slowed.fixedJoint2D->Destroy();
}

}  // namespace Trazzle
