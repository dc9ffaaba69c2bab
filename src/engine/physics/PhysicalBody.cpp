#include "engine/physics/PhysicalBody.h"

#include <box2d/box2d.h>

#include "engine/physics/Simulation.h"

namespace Engine {

namespace {

// The solver moves and turns nothing farther than this in a step; in units and radians.
constexpr float longestDrive = 20;
constexpr float widestDrive = Pi / 2;

// The shorter way round.
float TurnBetween(float from, float to) { return std::remainder(to - from, 2 * Pi); }

}  // namespace

b2Vec2 Metres(Vector2 units) { return {units.x * MetresPerUnit, units.y * MetresPerUnit}; }
Vector2 Units(const b2Vec2& metres) { return {metres.x / MetresPerUnit, metres.y / MetresPerUnit}; }

Pose PoseOf(const Node& node) {
    const Matrix& world = node.World();
    Vector2 up = world.up.XY();
    if (up.SquaredLength() < 1e-10f) up = {-world.right.y, world.right.x};
    const float length = up.Length();
    if (length < 1e-5f) return {world.origin.XY()};
    return {world.origin.XY(), -up.x / length, up.y / length};
}

PhysicalBody::PhysicalBody(Rigidbody& owner) : owner(owner) {
    const b2BodyDef definition;
    solver = Simulation::Get().world->CreateBody(&definition);
    Apply();
    Follow();
    Simulation::Get().Add(*this);
}

PhysicalBody::~PhysicalBody() {
    Simulation::Get().Remove(*this);
    solver->GetWorld()->DestroyBody(solver);
}

void PhysicalBody::ComeInto(b2World& world) {
    const b2Body& former = *solver;
    b2BodyDef definition;
    definition.position = former.GetPosition();
    definition.angle = former.GetAngle();
    solver = world.CreateBody(&definition);
    Apply();
    solver->SetLinearVelocity(former.GetLinearVelocity());
    solver->SetAngularVelocity(former.GetAngularVelocity());
    solver->SetAwake(former.IsAwake());
}

void PhysicalBody::Apply() {
    constexpr b2BodyType types[] = {b2_dynamicBody, b2_kinematicBody, b2_staticBody};
    const bool isFrozen = owner.Constraints() == BodyConstraints::FreezeAll;
    solver->SetType(isFrozen ? b2_staticBody : types[static_cast<size_t>(owner.Type())]);
    solver->SetFixedRotation(owner.Constraints() != BodyConstraints::None);
    solver->SetBullet(owner.IsContinuous());
    solver->SetGravityScale(owner.GravityScale());
    solver->SetLinearDamping(owner.LinearDrag());
    solver->SetAngularDamping(owner.AngularDrag());
    solver->SetEnabled(owner.IsSimulated());
    isMassStale = true;
}

// The mass is given; its distribution follows from the solid shapes, or else from the triggers.
void PhysicalBody::Weigh() {
    isMassStale = false;
    if (solver->GetType() != b2_dynamicBody) return;
    b2MassData total{0, {0, 0}, 0};
    for (const bool isTrigger : {false, true}) {
        for (const PhysicalShape* shape : Simulation::Get().shapes) {
            if (shape->body == this && shape->owner.IsTrigger() == isTrigger) shape->AddMass(total);
        }
        if (total.mass > 0) break;
    }
    const float mass = std::max(owner.Mass(), 1e-4f);
    if (total.mass > 0) {
        total.center *= 1 / total.mass;
        total.I *= mass / total.mass;
    } else {
        total.I = mass * MetresPerUnit * MetresPerUnit;
    }
    total.mass = mass;
    solver->SetMassData(&total);
}

void PhysicalBody::Prepare() {
    Follow();
    if (isMassStale) Simulation::Get().Sync();
}

Pose PhysicalBody::SolverPose() const {
    const b2Transform& transform = solver->GetTransform();
    return {Units(transform.p), transform.q.s, transform.q.c};
}

void PhysicalBody::Jump(Vector2 newPosition, float radians) {
    for (b2ContactEdge* edge = solver->GetContactList(); edge; edge = edge->next) edge->other->SetAwake(true);
    solver->SetTransform(Metres(newPosition), radians);
    solver->SetAwake(true);
}

void PhysicalBody::Follow() {
    const Node& node = owner.Owner();
    const uint32_t version = node.WorldVersion();
    if (version == seenVersion) return;
    seenVersion = version;
    const Pose pose = PoseOf(node);
    if (!pose.IsFinite()) return;
    // The solver's own angle is kept where it says the same, since it is not wrapped.
    const bool hasTurned = std::abs(TurnBetween(angle, pose.Angle())) > 1e-4f;
    if (hasTurned || Distance(pose.position, position) > 1e-4f) {
        if (hasTurned) angle = pose.Angle();
        Jump(pose.position, angle);
        position = Units(solver->GetPosition());
    }
    firstAngle = angle;
    firstRotation = node.Rotation();
    const Vector3 outer = node.Parent() ? node.Parent()->WorldScale() : Vector3(1, 1, 1);
    side = outer.x * outer.y < 0 ? -1.0f : 1.0f;
}

bool PhysicalBody::Write() {
    if (!SolverPose().IsFinite()) return false;  // a joint that reaches too far has torn it out of the world
    Node& node = owner.Owner();
    const Vector2 newPosition = Units(solver->GetPosition());
    const float newAngle = solver->GetAngle();
    // A body below another one goes back to its own place, unless it only rides along.
    const bool isFree = solver->GetType() == b2_dynamicBody && solver->IsEnabled() && solver->IsAwake();
    const bool isTakenAlong = isFree && node.WorldVersion() != seenVersion;
    if (newPosition == position && newAngle == angle && !isTakenAlong) return false;
    if (Simulation::Get().BodyOn(node) != this) return false;
    if (newAngle != angle || isTakenAlong) {
        const float turn = (newAngle - firstAngle) * side * RadiansToDegrees;
        node.SetRotation(Quaternion::AngleAxis(turn, {0, 0, 1}) * firstRotation);
    }
    node.SetPosition({newPosition, node.Position().z});
    position = newPosition;
    angle = newAngle;
    seenVersion = node.WorldVersion();
    return true;
}

void PhysicalBody::TurnTo(float radians) {
    Follow();
    Jump(position, radians);
    Write();
}

void PhysicalBody::JumpFar() {
    if (!solver->IsEnabled() || solver->GetType() == b2_staticBody) {
        targetPosition.reset();
        targetAngle.reset();
    }
    if (targetPosition && Distance(*targetPosition, owner.Position()) > longestDrive)
        owner.SetPosition(*targetPosition);
    if (targetAngle && std::abs(TurnBetween(angle, *targetAngle)) > widestDrive) TurnTo(*targetAngle);
}

void PhysicalBody::Drive(float seconds) {
    if (!targetPosition && !targetAngle) return;
    keptVelocity = Units(solver->GetLinearVelocity());
    keptSpin = solver->GetAngularVelocity();
    if (targetAngle) {
        solver->SetAngularVelocity(TurnBetween(angle, *targetAngle) / seconds);
        solver->SetAngularDamping(0);
    }
    if (targetPosition) {
        const b2Rot turned(solver->GetAngle() + solver->GetAngularVelocity() * seconds);
        const b2Vec2 center = Metres(*targetPosition) + b2Mul(turned, solver->GetLocalCenter());
        solver->SetLinearVelocity(1 / seconds * (center - solver->GetWorldCenter()));
        solver->SetLinearDamping(0);
        solver->SetGravityScale(0);
        for (const Vector2 corner : corners) bounces.push_back(Pose::At(corner, solver->GetAngle()));
    }
    solver->SetAwake(true);
}

void PhysicalBody::Release() {
    corners.clear();
    if (std::exchange(targetPosition, {})) {
        solver->SetLinearVelocity(Metres(keptVelocity));
        solver->SetLinearDamping(owner.LinearDrag());
        solver->SetGravityScale(owner.GravityScale());
    }
    if (std::exchange(targetAngle, {})) {
        solver->SetAngularVelocity(keptSpin);
        solver->SetAngularDamping(owner.AngularDrag());
    }
}

}  // namespace Engine
