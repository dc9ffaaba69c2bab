#pragma once

#include "engine/physics/Rigidbody.h"

class b2Body;
class b2Joint;

namespace Engine {

// Holds the body of its node to another body, or to a place in the world. Enabling it takes the present poses.
class Joint : public Component {
public:
    ~Joint() override;

    // Nothing holds to the world. A joint to a body that is gone or inactive holds nothing.
    Rigidbody* ConnectedBody() const { return connectedBody.Get(); }
    void SetConnectedBody(Rigidbody* value);
    // In the space of this node.
    Vector2 Anchor() const { return anchor; }
    void SetAnchor(Vector2 value);
    // In the space of the connected body's node, or in the world.
    Vector2 ConnectedAnchor() const { return connectedAnchor; }
    void SetConnectedAnchor(Vector2 value);
    // The connected anchor is put where the anchor is at that moment.
    void SetAnchorAutomatic(bool value);
    // Whether the two bodies still touch each other.
    void SetCollidesConnected(bool value);

    // Overrides call this first.
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    Joint() = default;
    struct Ends {
        b2Body* own;
        b2Body* connected;
        Vector2 anchor;  // both in the world
        Vector2 connectedAnchor;
        bool collidesConnected;
    };
    virtual b2Joint* Create(const Ends& ends) const = 0;
    // Takes changed settings over before the next step.
    void Renew() { isStale = true; }

private:
    friend class Simulation;

    // Makes, renews or drops the solver's joint.
    void Follow();
    void Connect();
    void Drop();
    void Forget();
    void TellTriggers() const;

    Ref<Rigidbody> connectedBody;
    Vector2 anchor;
    Vector2 connectedAnchor;
    bool isAnchorAutomatic = true;
    bool collidesConnected = false;
    bool isStale = false;
    b2Joint* joint = nullptr;
};

// Both bodies turn freely around the anchor, or within limits.
class HingeJoint final : public Joint {
public:
    // Degrees that this body may turn against the connected one, from their poses when the joint was enabled.
    void SetLimits(float lower, float upper);
    void Fields(FieldVisitor& visit) override;

private:
    b2Joint* Create(const Ends& ends) const override;
    bool hasLimits = false;
    float lowerAngle = 0;
    float upperAngle = 0;
};

// Keeps the anchors no farther apart than a rope between them would.
class DistanceJoint final : public Joint {
public:
    void SetMaxDistance(float value);
    void Fields(FieldVisitor& visit) override;

private:
    b2Joint* Create(const Ends& ends) const override;
    float maxDistance = 1;
};

// Welds both bodies together as they stand.
class FixedJoint final : public Joint {
private:
    b2Joint* Create(const Ends& ends) const override;
};

}  // namespace Engine
