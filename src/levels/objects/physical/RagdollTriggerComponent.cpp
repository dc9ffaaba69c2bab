#include "levels/objects/physical/RagdollTriggerComponent.h"

#include "core/store/CustomDebug.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const PhysicalComponentClass<RagdollTriggerComponent> ragdollTrigger("RagdollTriggerComponent");
static const Engine::ComponentClass<Rigidbody2DInfo> rigidbodyInfo("Rigidbody2DInfo");

void RagdollTriggerComponent::Enable() {
    if (collisionNotifier)
        listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                     &RagdollTriggerComponent::CollisionNotifier_OnCustomTriggerEnter2D);
}

void RagdollTriggerComponent::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    if (!collidable || collidable->Type() != CollidableObjectType::EnemyTrigger) return;
    if (LevelTarget* target = collidable->LevelTarget()) target->ApplyRagdoll();
}

const Engine::Rigidbody* Rigidbody2DInfo::Body() {
    if (!body) body = Get<Engine::Rigidbody>();
    return body.Get();
}

void Rigidbody2DInfo::OnFixedUpdate() {
    if (!needEveryFrameTracking) {
        trackFrame = 0;
    } else if (Body()) {
        CustomDebug::LogFormat("{0} velocity on {1} frame: {2}", Owner().Name(), trackFrame++,
                               Body()->Velocity().Length());
    }
}

void Rigidbody2DInfo::PrintVelocity() {
    if (Body()) CustomDebug::LogFormat("{0} velocity: {1}", Owner().Name(), Body()->Velocity().Length());
}

}  // namespace Trazzle
