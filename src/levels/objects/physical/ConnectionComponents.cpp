/*
 * Ties physical objects together with fixed joints, in two ways. FixedJointObjectComponent joins
 * its object to the first of its linked objects when the links are set, and a projectile that
 * collides with it or enters its trigger breaks the joint, unless the object is metal or shaped as
 * spikes. ConnectedObjectComponent waits for spikes to name their carrier, joins the two, stops
 * them from colliding with each other, and passes destruction from either one to the other. Each
 * component has at most one joint at a time.
 */
#include "levels/objects/physical/ConnectionComponents.h"

#include "core/store/CustomDebug.h"
#include "engine/physics/Physics.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/hazards/LaserDestroyComponent.h"
#include "levels/objects/hazards/Spikes.h"
#include "levels/objects/physical/PhysicalLevelObject.h"

namespace Trazzle {

static const PhysicalComponentClass<FixedJointObjectComponent> fixedJoint("FixedJointObjectComponent");
static const PhysicalComponentClass<ConnectedObjectComponent> connectedObject("ConnectedObjectComponent");

void FixedJointObjectComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                           PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    listening.To(sourceObject->OnLinksSet, this, &FixedJointObjectComponent::SourceLevelObject_OnLinksSet);
    // Without a notifier the object still gets a joint from its links, but no contact can break
    // it.
    if (!notifier) return;
    listening.To(notifier->OnCustomTriggerEnter2D, this,
                 &FixedJointObjectComponent::CollisionNotifier_OnCustomTriggerEnter2D);
    listening.To(notifier->OnCustomCollisionEnter2D, this,
                 &FixedJointObjectComponent::CollisionNotifier_OnCustomCollisionEnter2D);
}

// With no joint it does nothing, so contacts, new links and Disable may each call it freely.
void FixedJointObjectComponent::RemoveJoint() {
    if (!fixedJoint2D) return;
    fixedJoint2D->SetEnabled(false);
    fixedJoint2D->SetConnectedBody(nullptr);
    fixedJoint2D->Destroy();
    fixedJoint2D = nullptr;
}

void FixedJointObjectComponent::SourceLevelObject_OnLinksSet(const LevelObject::LevelObjects& linkedObjects) {
    if (sourceLevelObject->IsLinkedObjectsPart() || linkedObjects.empty()) return;
    Engine::Rigidbody* linkedBody = linkedObjects.front()->Rigidbody2D();
    if (!linkedBody) return;
    // The old joint goes first, so that links set twice leave one joint and not two.
    RemoveJoint();
    fixedJoint2D = &sourceLevelObject->Owner().Add<Engine::FixedJoint>();
    fixedJoint2D->SetConnectedBody(linkedBody);
}

void FixedJointObjectComponent::CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    HandleContact(other.Owner());
}

void FixedJointObjectComponent::CollisionNotifier_OnCustomCollisionEnter2D(Engine::Node*,
                                                                           const Engine::Collision& collision) {
    HandleContact(collision.OtherNode());
}

void FixedJointObjectComponent::HandleContact(const Engine::Node& other) {
    const auto* collidable = other.Get<CollidableObject>();
    const PhysicalLevelObjectData* kind = sourceLevelObject->PhysicalData();
    if (!collidable || !collidable->Projectile() || !kind) return;
    // Either is enough to stay glued: wooden spikes hold by their shape, and metal of another
    // shape by its type.
    if (kind->shapeType != PhysicalLevelObjectShapeType::Spikes && kind->type != PhysicalLevelObjectType::Metal)
        RemoveJoint();
}

void ConnectedObjectComponent::Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body,
                                          PhysicalLevelObject* sourceObject) {
    PhysicalLevelObjectComponent::Initialize(notifier, body, sourceObject);
    auto* spikes = dynamic_cast<Spikes*>(sourceObject);
    if (!spikes) return;
    listening.To(spikes->OnShouldConnectObject, this, &ConnectedObjectComponent::Spikes_OnShouldConnectObject);
}

void ConnectedObjectComponent::Enable() {
    listening.To(sourceLevelObject->OnPreDestroy, this, &ConnectedObjectComponent::SourceLevelObject_OnPreDestroy);
    // This event is shared by all objects, so the handler has to pick out the two that concern it.
    listening.To(LaserDestroyComponent::OnStartDestroy, this,
                 &ConnectedObjectComponent::LaserDestroyComponent_OnStartDestroy);
}

void ConnectedObjectComponent::Disable() {
    if (fixedJoint2D) {
        fixedJoint2D->Destroy();
        fixedJoint2D = nullptr;
    }
    ForgetConnectedObject();
}

void ConnectedObjectComponent::Spikes_OnShouldConnectObject(PhysicalLevelObject* objectToLink) {
    // Replacing the joint here would leave the first partner with its collisions ignored and its
    // OnPreDestroy still listened to.
    if (fixedJoint2D) {
        return Modules::General::CustomDebug::Log(
            "Multiply connected. Spikes will be connected to the first linked object");
    }
    fixedJoint2D = &sourceLevelObject->Owner().Add<Engine::FixedJoint>();
    fixedJoint2D->SetConnectedBody(objectToLink->Rigidbody2D());
    // Has to be set before SetCollisionsIgnored, which takes the partner's collider from it.
    connectedPhysicalObject = objectToLink;
    listening.To(objectToLink->OnPreDestroy, this, &ConnectedObjectComponent::ConnectedObject_OnPreDestroy);
    SetCollisionsIgnored(true);
}

void ConnectedObjectComponent::SetCollisionsIgnored(bool isIgnored) {
    const Engine::Collider* other = connectedPhysicalObject ? connectedPhysicalObject->MainCollider2D() : nullptr;
    if (!other) return;
    for (const auto& collider : colliders2D) {
        if (collider) Engine::Physics::IgnorePair(*collider, *other, isIgnored);
    }
}

// Their colliders go on to other objects, which must meet again.
PhysicalLevelObject* ConnectedObjectComponent::ForgetConnectedObject() {
    // Comes before the exchange, since it needs the partner that the exchange clears.
    SetCollisionsIgnored(false);
    PhysicalLevelObject* object = std::exchange(connectedPhysicalObject, nullptr).Get();
    if (object) listening.NoMoreTo(object->OnPreDestroy);
    return object;
}

void ConnectedObjectComponent::SourceLevelObject_OnPreDestroy(PhysicalLevelObject*) {
    // The partner is forgotten before it is destroyed, so its own OnPreDestroy no longer comes
    // back here to destroy the spikes again.
    if (PhysicalLevelObject* object = ForgetConnectedObject()) object->DestroyObject();
}

void ConnectedObjectComponent::ConnectedObject_OnPreDestroy(PhysicalLevelObject* object) {
    // Forgotten first, so that SourceLevelObject_OnPreDestroy finds no partner when the spikes go
    // next, and does not destroy this one again.
    if (connectedPhysicalObject == object) ForgetConnectedObject();
    sourceLevelObject->DestroyObject();
}

void ConnectedObjectComponent::LaserDestroyComponent_OnStartDestroy(PhysicalLevelObject* object) {
    if (!connectedPhysicalObject || (object != sourceLevelObject && connectedPhysicalObject != object)) return;
    // Stops listening before it raises the event, so that a start reported for the partner in
    // answer cannot send the event back to the first.
    listening.NoMoreTo(LaserDestroyComponent::OnStartDestroy);
    OnShouldLaserDestroy.Raise(object == sourceLevelObject ? connectedPhysicalObject.Get() : sourceLevelObject);
}

}  // namespace Trazzle
