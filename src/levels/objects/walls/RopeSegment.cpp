#include "levels/objects/walls/RopeSegment.h"

#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/Projectile.h"

namespace Trazzle {

static const Engine::ComponentClass<RopeSegment> ropeSegment("RopeSegment");

void RopeSegment::Initialize(Engine::Rigidbody* previous, Engine::Vector2 position) {
    previousRB = previous;
    ConnectedPosition = position;
    savedPos = Owner().Position();
    quaternion = Owner().Rotation();
    if (!joint) return;
    joint->SetConnectedBody(previous);
    joint->SetConnectedAnchor(position);
    joint->SetEnabled(false);
}

void RopeSegment::MarkAnchorAutoConfigurable() {
    Owner().SetPosition(savedPos);
    Owner().SetRotation(quaternion);
    if (!joint) return;
    joint->SetConnectedBody(previousRB.Get());
    joint->SetConnectedAnchor(ConnectedPosition);
    joint->SetAnchorAutomatic(true);
}

void RopeSegment::OnTriggerEnter(Engine::Collider&, Engine::Collider& other) {
    const CollidableObject* collidable = CollidableObject::Of(other);
    const Projectile* projectile = collidable ? collidable->Projectile() : nullptr;
    if (projectile) OnProjectileTouch.Raise(*this, projectile->MainRigidbody2D()->Velocity());
}

void RopeSegment::Fields(Engine::FieldVisitor& visit) { FIELDS(mainRigidbody2D, joint); }

}  // namespace Trazzle
