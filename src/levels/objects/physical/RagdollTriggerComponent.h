#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Every target that touches the object's trigger falls over.
class RagdollTriggerComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;

private:
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
};

// Writes down how a body moves, for whoever builds levels.
class Rigidbody2DInfo final : public Engine::Component {
public:
    const Engine::Rigidbody* Body();
    void PrintVelocity();

    void OnFixedUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(needEveryFrameTracking); }

private:
    bool needEveryFrameTracking = false;
    Engine::Ref<Engine::Rigidbody> body;
    int trackFrame = 0;
};

}  // namespace Trazzle
