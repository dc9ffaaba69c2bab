#pragma once

#include "engine/physics/Joint.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Glues the object to the first one that it is linked to, until a projectile touches it. Metal and spikes stay glued.
class FixedJointObjectComponent final : public PhysicalLevelObjectComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Disable() override { RemoveJoint(); }

private:
    void SourceLevelObject_OnLinksSet(const LevelObject::LevelObjects& linkedObjects);
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node*, const Engine::Collision& collision);
    void HandleContact(const Engine::Node& other);
    void RemoveJoint();

    Engine::Ref<Engine::FixedJoint> fixedJoint2D;
};

// Fixes spikes to the object that carries them; what breaks one of the two breaks the other.
class ConnectedObjectComponent final : public PhysicalLevelObjectComponent {
public:
    static inline Engine::Event<PhysicalLevelObject*> OnShouldCorrose;
    static inline Engine::Event<PhysicalLevelObject*> OnShouldLaserDestroy;

    ConnectedObjectComponent() = default;
    explicit ConnectedObjectComponent(std::vector<Engine::Ref<Engine::Collider>> colliders2D)
        : colliders2D(std::move(colliders2D)) {}

    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override;
    void Disable() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(colliders2D); }

private:
    void Spikes_OnShouldConnectObject(PhysicalLevelObject* objectToLink);
    void SourceLevelObject_OnPreDestroy(PhysicalLevelObject*);
    void ConnectedObject_OnPreDestroy(PhysicalLevelObject* object);
    void LaserDestroyComponent_OnStartDestroy(PhysicalLevelObject* object);
    void SetCollisionsIgnored(bool isIgnored);
    // Gives the one that was connected, if it is still there.
    PhysicalLevelObject* ForgetConnectedObject();

    std::vector<Engine::Ref<Engine::Collider>> colliders2D;
    Engine::Ref<Engine::FixedJoint> fixedJoint2D;
    Engine::Ref<PhysicalLevelObject> connectedPhysicalObject;
};

}  // namespace Trazzle
