#include "levels/objects/physical/PhysicalObjectRopeConnectComponent.h"

#include "core/init/Scheduler.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/walls/RopeCreateComponent.h"

namespace Trazzle {

using Modules::General::Scheduler;

static const PhysicalComponentClass<PhysicalObjectRopeConnectComponent> ropeConnect(
    "PhysicalObjectRopeConnectComponent");

void PhysicalObjectRopeConnectComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                                    PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    listening.To(RopeCreateComponent::OnShouldConnectLevelObject, this,
                 &PhysicalObjectRopeConnectComponent::RopeCreateComponent_OnShouldConnectLevelObject);
}

void PhysicalObjectRopeConnectComponent::Disable() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    for (const auto& joint : joints) {
        if (!joint) continue;
        joint->SetEnabled(false);
        joint->SetConnectedBody(nullptr);
    }
}

// The one that holds this end already, since a rope may be made anew. Or else one that holds nothing any more.
Engine::HingeJoint& PhysicalObjectRopeConnectComponent::JointFor(const Engine::Rigidbody& ropeEnd) {
    for (const Engine::Rigidbody* held : std::initializer_list<const Engine::Rigidbody*>{&ropeEnd, nullptr}) {
        for (const auto& joint : joints) {
            if (joint && joint->ConnectedBody() == held) return *joint;
        }
    }
    return *joints.emplace_back(&sourceLevelObject->Owner().Add<Engine::HingeJoint>());
}

void PhysicalObjectRopeConnectComponent::RopeCreateComponent_OnShouldConnectLevelObject(LevelObject* levelObject,
                                                                                        Engine::Rigidbody* ropeEnd,
                                                                                        Engine::Vector3 anchor) {
    if (levelObject != sourceLevelObject || !ropeEnd) return;
    Engine::HingeJoint& joint = JointFor(*ropeEnd);
    joint.SetEnabled(false);
    joint.SetAnchorAutomatic(false);
    joint.SetConnectedBody(ropeEnd);
    joint.SetAnchor(anchor.XY());
    joint.SetConnectedAnchor({});
    const auto hold = [held = Engine::Ref(&joint)] {
        if (held && held->ConnectedBody()) held->SetEnabled(true);
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, hold}, 0);
}

}  // namespace Trazzle
