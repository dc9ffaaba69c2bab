#include "engine/physics/Joint.h"

#include <box2d/box2d.h>

#include "engine/physics/Simulation.h"

namespace Engine {

static const ComponentClass<HingeJoint> hinge("HingeJoint");
static const ComponentClass<DistanceJoint> distance("DistanceJoint");
static const ComponentClass<FixedJoint> fixed("FixedJoint");

Joint::~Joint() = default;

void Joint::OnEnabled() {
    Simulation::Get().Add(*this);
    Renew();
}

void Joint::OnDisabled() {
    Drop();
    Simulation::Get().Remove(*this);
}

void Joint::SetConnectedBody(Rigidbody* value) {
    connectedBody = value;
    Renew();
}
void Joint::SetAnchor(Vector2 value) {
    anchor = value;
    Renew();
}
void Joint::SetConnectedAnchor(Vector2 value) {
    connectedAnchor = value;
    Renew();
}
void Joint::SetAnchorAutomatic(bool value) {
    isAnchorAutomatic = value;
    Renew();
}
void Joint::SetCollidesConnected(bool value) {
    collidesConnected = value;
    Renew();
}

void Joint::Fields(FieldVisitor& visit) {
    FIELDS(connectedBody, anchor, connectedAnchor);
    visit("anchorAutomatic", isAnchorAutomatic);
    FIELDS(collidesConnected);
    if (visit.IsReading()) Renew();
}

void Joint::Follow() {
    if (IsDestroying()) return Drop();
    if (!isStale) return;
    Drop();
    Connect();
}

// Stays stale until both bodies are there. Nothing can hold itself.
void Joint::Connect() {
    const Simulation& simulation = Simulation::Get();
    const bool isToWorld = !connectedBody.Identity();
    PhysicalBody* own = simulation.BodyOn(Owner());
    PhysicalBody* other = connectedBody ? simulation.BodyOn(connectedBody->Owner()) : nullptr;
    if (!own || other == own || (!other && !isToWorld)) return;
    isStale = false;

    const Vector3 point = Owner().ToWorld(anchor);
    if (isAnchorAutomatic) connectedAnchor = (other ? other->owner.Owner().ToLocal(point) : point).XY();
    const Vector3 otherPoint = other ? other->owner.Owner().ToWorld(connectedAnchor) : connectedAnchor;
    joint = Create(
        {own->solver, other ? other->solver : simulation.ground, point.XY(), otherPoint.XY(), collidesConnected});
    joint->GetUserData().pointer = reinterpret_cast<uintptr_t>(this);
    own->solver->SetAwake(true);
    if (other) other->solver->SetAwake(true);
    TellTriggers();
}

// Connected bodies pass through each other's triggers as well.
void Joint::TellTriggers() const {
    if (collidesConnected) return;
    for (PhysicalShape* shape : Simulation::Get().shapes) {
        if (shape->body && shape->body->solver == joint->GetBodyB()) shape->hasChanged = true;
    }
}

void Joint::Drop() {
    if (!joint) return;
    TellTriggers();
    joint->GetBodyA()->GetWorld()->DestroyJoint(joint);
    joint = nullptr;
}

void Joint::Forget() {
    joint = nullptr;
    isStale = true;
}

namespace {

// The connected body comes first, so that the joint's angle is how far the own body has turned against it.
template <class Definition, class Ends>
void Join(Definition& definition, const Ends& ends) {
    definition.bodyA = ends.connected;
    definition.bodyB = ends.own;
    definition.localAnchorA = ends.connected->GetLocalPoint(Metres(ends.connectedAnchor));
    definition.localAnchorB = ends.own->GetLocalPoint(Metres(ends.anchor));
    definition.collideConnected = ends.collidesConnected;
}

template <class Ends>
float AngleBetween(const Ends& ends) {
    return ends.own->GetAngle() - ends.connected->GetAngle();
}

}  // namespace

b2Joint* HingeJoint::Create(const Ends& ends) const {
    b2RevoluteJointDef definition;
    Join(definition, ends);
    definition.referenceAngle = AngleBetween(ends);
    definition.enableLimit = hasLimits;
    definition.lowerAngle = lowerAngle * DegreesToRadians;
    definition.upperAngle = upperAngle * DegreesToRadians;
    return ends.own->GetWorld()->CreateJoint(&definition);
}

void HingeJoint::SetLimits(float lower, float upper) {
    hasLimits = true;
    lowerAngle = std::min(lower, upper);
    upperAngle = std::max(lower, upper);
    Renew();
}

void HingeJoint::Fields(FieldVisitor& visit) {
    Joint::Fields(visit);
    visit("limits", hasLimits);
    FIELDS(lowerAngle, upperAngle);
}

b2Joint* DistanceJoint::Create(const Ends& ends) const {
    b2DistanceJointDef definition;
    Join(definition, ends);
    definition.minLength = 0;
    definition.maxLength = maxDistance * MetresPerUnit;
    return ends.own->GetWorld()->CreateJoint(&definition);
}

void DistanceJoint::SetMaxDistance(float value) {
    maxDistance = value;
    Renew();
}

void DistanceJoint::Fields(FieldVisitor& visit) {
    Joint::Fields(visit);
    FIELDS(maxDistance);
}

b2Joint* FixedJoint::Create(const Ends& ends) const {
    b2WeldJointDef definition;
    Join(definition, ends);
    definition.referenceAngle = AngleBetween(ends);
    return ends.own->GetWorld()->CreateJoint(&definition);
}

}  // namespace Engine
