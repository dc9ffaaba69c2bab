#pragma once

#include "engine/physics/PhysicsMaterial.h"
#include "engine/scene/Component.h"

namespace Engine {

struct PhysicalBody;

enum class BodyType { Dynamic = 0, Kinematic = 1, Static = 2 };
ENUM_NAMES(BodyType, Dynamic, Kinematic, Static)

enum class BodyConstraints { None = 0, FreezeRotation = 4, FreezeAll = 7 };
ENUM_NAMES(BodyConstraints, None, FreezeRotation, FreezeAll)

// Moves its node, and all colliders on and below the node that have no nearer body, by the laws of physics.
// The node may be moved by code as well: the body follows it before the next step or cast.
class Rigidbody final : public Component {
public:
    Rigidbody();
    ~Rigidbody() override;

    BodyType Type() const { return type; }
    void SetType(BodyType value);
    // Off takes the body with its colliders and joints out of every contact and cast, without losing their set-up.
    bool IsSimulated() const { return isSimulated; }
    void SetSimulated(bool value);
    BodyConstraints Constraints() const { return constraints; }
    void SetConstraints(BodyConstraints value);
    float Mass() const { return mass; }
    void SetMass(float value);
    float GravityScale() const { return gravityScale; }
    void SetGravityScale(float value);
    float LinearDrag() const { return linearDrag; }
    void SetLinearDrag(float value);
    float AngularDrag() const { return angularDrag; }
    void SetAngularDrag(float value);
    // Keeps a fast body from passing through other moving bodies. Walls stop it in any case.
    bool IsContinuous() const { return isContinuous; }
    void SetContinuous(bool value);
    // For all its colliders that have none of their own.
    const PhysicsMaterial& Material() const { return material; }
    void SetMaterial(const PhysicsMaterial& value);

    // Writing either moves the body there at once, through everything. The rotation is in degrees and not wrapped; an
    // upright figure has 0, whichever way it faces.
    Vector2 Position() const { return Owner().Position().XY(); }
    void SetPosition(Vector2 value);
    float Rotation() const;
    void SetRotation(float degrees);

    // In units and degrees per second.
    Vector2 Velocity() const;
    void SetVelocity(Vector2 value);
    float AngularVelocity() const;
    void SetAngularVelocity(float value);

    // Carry the body to the target within the next step, pushing what is in the way. The velocity above is neither
    // used nor changed by it. A way of more than 20 units is jumped.
    void MovePosition(Vector2 target);
    // On that way it turns here: triggers are met as on the bent way. In the order of the calls.
    void MoveAround(Vector2 corner);
    void MoveRotation(float degrees);

    // Change the velocity at once, in units times mass per second; without a point they act on the centre.
    void AddImpulse(Vector2 impulse);
    void AddImpulse(Vector2 impulse, Vector2 worldPoint);
    void AddTorqueImpulse(float impulse);

    // Rests until something touches or moves it.
    void Sleep();
    bool IsAwake() const;

    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    template <class T>
    void Set(T& field, const T& value);

    BodyType type = BodyType::Dynamic;
    BodyConstraints constraints = BodyConstraints::None;
    bool isSimulated = true;
    bool isContinuous = false;
    float mass = 1;
    float gravityScale = 1;
    float linearDrag = 0;
    float angularDrag = 0.05f;
    PhysicsMaterial material;

    // What the body starts with when its node becomes active.
    Vector2 firstVelocity;
    float firstAngularVelocity = 0;
    std::unique_ptr<PhysicalBody> physical;  // while running
};

}  // namespace Engine
