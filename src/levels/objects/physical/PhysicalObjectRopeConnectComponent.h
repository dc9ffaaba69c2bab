#pragma once

#include "engine/physics/Joint.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Hangs the object on the end of a rope that asks for it.
class PhysicalObjectRopeConnectComponent final : public PhysicalLevelObjectComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override {}
    void Disable() override;

private:
    void RopeCreateComponent_OnShouldConnectLevelObject(LevelObject* levelObject, Engine::Rigidbody* ropeEnd,
                                                        Engine::Vector3 anchor);

    Engine::Ref<Engine::HingeJoint> joint;  // made for the first rope, and kept
};

}  // namespace Trazzle
