/*
 * Passes a target on to the subclass when one of its colliders enters the spikes' trigger.
 * Colliders of other types are ignored, and without a notifier nothing is listened to.
 */
#include "levels/objects/hazards/LevelTargetCollisionSpikesComponent.h"

#include "core/store/CustomDebug.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

void LevelTargetCollisionSpikesComponent::Enable() {
    if (hitLevelTargetCollisionNotifier)
        listening.To(hitLevelTargetCollisionNotifier->OnCustomTriggerEnter2D, this,
                     &LevelTargetCollisionSpikesComponent::HitNotifier_OnCustomTriggerEnter2D);
}

void LevelTargetCollisionSpikesComponent::HitNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    if (!collidable || collidable->Type() != CollidableObjectType::EnemyTrigger) return;
    LevelTarget* target = collidable->LevelTarget();
    if (!target) return Modules::General::CustomDebug::Log("Wrong object reference on enemy bone");
    OnLevelTargetCollision(*target);
    // The limb hook comes second and only for colliders that carry a limb part, so one entry can
    // call both hooks.
    if (auto* limbPart = other.Get<LevelTargetLimbPart>()) OnLevelLimbTargetCollision(*target, *limbPart);
}

}  // namespace Trazzle
