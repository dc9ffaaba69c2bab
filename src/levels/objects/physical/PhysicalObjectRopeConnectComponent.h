#pragma once

#include "engine/physics/Joint.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Hangs the object on the end of each rope that asks for it.
class PhysicalObjectRopeConnectComponent final : public PhysicalLevelObjectComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Disable() override;

private:
    Engine::HingeJoint& JointFor(const Engine::Rigidbody& ropeEnd);
    void RopeCreateComponent_OnShouldConnectLevelObject(LevelObject* levelObject, Engine::Rigidbody* ropeEnd,
                                                        Engine::Vector3 anchor);

    std::vector<Engine::Ref<Engine::HingeJoint>> joints;  // made when a rope needs one, and kept
};

}  // namespace Trazzle
