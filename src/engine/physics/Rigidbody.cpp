#include "engine/physics/Rigidbody.h"

#include <box2d/box2d.h>

#include "engine/physics/Simulation.h"

namespace Engine {

static const ComponentClass<Rigidbody> rigidbody("Rigidbody");

Rigidbody::Rigidbody() = default;
Rigidbody::~Rigidbody() = default;

void Rigidbody::OnEnabled() {
    physical = std::make_unique<PhysicalBody>(*this);
    SetVelocity(std::exchange(firstVelocity, {}));
    SetAngularVelocity(std::exchange(firstAngularVelocity, 0.0f));
}

void Rigidbody::OnDisabled() { physical = nullptr; }

template <class T>
void Rigidbody::Set(T& field, const T& value) {
    if (value == field) return;
    field = value;
    if (physical) physical->Apply();
}

void Rigidbody::SetType(BodyType value) { Set(type, value); }
void Rigidbody::SetConstraints(BodyConstraints value) { Set(constraints, value); }
void Rigidbody::SetMass(float value) { Set(mass, value); }
void Rigidbody::SetGravityScale(float value) { Set(gravityScale, value); }
void Rigidbody::SetLinearDrag(float value) { Set(linearDrag, value); }
void Rigidbody::SetAngularDrag(float value) { Set(angularDrag, value); }
void Rigidbody::SetContinuous(bool value) { Set(isContinuous, value); }

void Rigidbody::SetSimulated(bool value) {
    if (value == isSimulated) return;
    Set(isSimulated, value);
    if (physical && !value) Simulation::Get().TakeOut(*physical);
}

void Rigidbody::SetMaterial(const PhysicsMaterial& value) {
    if (value == material) return;
    material = value;
    for (PhysicalShape* shape : Simulation::Get().shapes) {
        if (physical && shape->body == physical.get()) shape->isStale = true;
    }
}

void Rigidbody::SetPosition(Vector2 value) { Owner().SetPosition({value, Owner().Position().z}); }

float Rigidbody::Rotation() const {
    if (!physical) return PoseOf(Owner()).Angle() * RadiansToDegrees;
    physical->Follow();
    return physical->solver->GetAngle() * RadiansToDegrees;
}

void Rigidbody::SetRotation(float degrees) {
    if (physical) {
        physical->TurnTo(degrees * DegreesToRadians);
    } else {
        const float turn = degrees - PoseOf(Owner()).Angle() * RadiansToDegrees;
        Owner().SetRotation(Quaternion::AngleAxis(turn, {0, 0, 1}) * Owner().Rotation());
    }
}

// Division by a time or distance of nearly zero may give anything; the solver must never see it.
static bool IsUsable(Vector2 value) { return std::isfinite(value.SquaredLength()); }

Vector2 Rigidbody::Velocity() const { return physical ? Units(physical->solver->GetLinearVelocity()) : firstVelocity; }

void Rigidbody::SetVelocity(Vector2 value) {
    if (!IsUsable(value)) return;
    if (physical) {
        physical->solver->SetLinearVelocity(Metres(value));
    } else {
        firstVelocity = value;
    }
}

float Rigidbody::AngularVelocity() const {
    return physical ? physical->solver->GetAngularVelocity() * RadiansToDegrees : firstAngularVelocity;
}

void Rigidbody::SetAngularVelocity(float value) {
    if (!IsUsable({value, 0})) return;
    if (physical) {
        physical->solver->SetAngularVelocity(value * DegreesToRadians);
    } else {
        firstAngularVelocity = value;
    }
}

void Rigidbody::MovePosition(Vector2 target) {
    if (physical && IsUsable(target)) physical->targetPosition = target;
}

void Rigidbody::MoveAround(Vector2 corner) {
    if (physical && IsUsable(corner)) physical->corners.push_back(corner);
}

void Rigidbody::MoveRotation(float degrees) {
    if (physical && IsUsable({degrees, 0})) physical->targetAngle = degrees * DegreesToRadians;
}

void Rigidbody::AddImpulse(Vector2 impulse) {
    if (!physical || !IsUsable(impulse)) return;
    physical->Prepare();
    physical->solver->ApplyLinearImpulseToCenter(Metres(impulse), true);
}

void Rigidbody::AddImpulse(Vector2 impulse, Vector2 worldPoint) {
    if (!physical || !IsUsable(impulse)) return;
    physical->Prepare();
    physical->solver->ApplyLinearImpulse(Metres(impulse), Metres(worldPoint), true);
}

void Rigidbody::AddTorqueImpulse(float impulse) {
    if (!physical || !IsUsable({impulse, 0})) return;
    physical->Prepare();
    physical->solver->ApplyAngularImpulse(impulse * MetresPerUnit * MetresPerUnit, true);
}

void Rigidbody::Sleep() {
    if (!physical) return;
    physical->Follow();
    physical->solver->SetAwake(false);
}

bool Rigidbody::IsAwake() const { return physical && physical->solver->IsAwake() && isSimulated; }

void Rigidbody::Fields(FieldVisitor& visit) {
    visit("bodyType", type);
    visit("simulated", isSimulated);
    FIELDS(constraints, mass, gravityScale, linearDrag, angularDrag);
    visit("continuous", isContinuous);
    FIELDS(material);
    if (physical && visit.IsReading()) physical->Apply();
}

}  // namespace Engine
