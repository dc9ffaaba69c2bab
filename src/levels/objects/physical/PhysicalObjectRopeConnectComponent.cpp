#include "levels/objects/physical/PhysicalObjectRopeConnectComponent.h"

#include "core/init/Scheduler.h"
#include "levels/objects/walls/RopeCreateComponent.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const PhysicalComponentClass<PhysicalObjectRopeConnectComponent> ropeConnect(
    "PhysicalObjectRopeConnectComponent");

void PhysicalObjectRopeConnectComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                                    PhysicalLevelObject* sourceObject) {
    Disable();  // it may be initialized twice in a row, and listens once
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    RopeCreateComponent::OnShouldConnectLevelObject.Add(
        this, &PhysicalObjectRopeConnectComponent::RopeCreateComponent_OnShouldConnectLevelObject);
}

void PhysicalObjectRopeConnectComponent::Disable() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    RopeCreateComponent::OnShouldConnectLevelObject.Remove(
        this, &PhysicalObjectRopeConnectComponent::RopeCreateComponent_OnShouldConnectLevelObject);
    if (joint) joint->SetEnabled(false);
}

void PhysicalObjectRopeConnectComponent::RopeCreateComponent_OnShouldConnectLevelObject(LevelObject* levelObject,
                                                                                        Engine::Rigidbody* ropeEnd,
                                                                                        Engine::Vector3 anchor) {
    if (levelObject != sourceLevelObject || !ropeEnd) return;
    if (!joint) joint = &sourceLevelObject->Owner().Add<Engine::HingeJoint>();
    joint->SetEnabled(false);
    joint->SetAnchorAutomatic(false);
    joint->SetConnectedBody(ropeEnd);
    joint->SetAnchor(anchor.XY());
    joint->SetConnectedAnchor({});
    const auto hold = [this] {
        if (joint) joint->SetEnabled(true);
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, hold}, 0);
}

}  // namespace Trazzle
