#pragma once

#include <optional>

#include "engine/physics/Convex.h"
#include "engine/physics/Rigidbody.h"

class b2Body;
class b2World;
struct b2Vec2;

namespace Engine {

// The solver is made for things of some metres: a unit is a tenth of one there.
constexpr float MetresPerUnit = 0.1f;
b2Vec2 Metres(Vector2 units);
Vector2 Units(const b2Vec2& metres);

// Where a node is in the plane. A figure that is turned round or mirrored still stands upright.
Pose PoseOf(const Node& node);

// The solver's side of a running body. For the files of this folder only.
struct PhysicalBody {
    explicit PhysicalBody(Rigidbody& owner);
    ~PhysicalBody();

    void ComeInto(b2World& world);
    // Brings the settings to the solver; the mass follows with the next sync.
    void Apply();
    void Weigh();
    // Makes place and mass right before the body is pushed.
    void Prepare();

    // Takes over where code has put the node.
    void Follow();
    // Puts the node where the solver has moved the body. False when it is there already.
    bool Write();
    void TurnTo(float radians);
    Pose SolverPose() const;

    // Jumps to targets that are too far for one step.
    void JumpFar();
    // Gives the solver the velocity that leads to the targets within this step, and afterwards the former one.
    void Drive(float seconds);
    void Release();

    Rigidbody& owner;
    b2Body* solver;
    std::optional<Vector2> targetPosition;
    std::optional<float> targetAngle;  // radians
    std::vector<Vector2> corners;      // on the way to the target
    std::vector<Pose> bounces;         // where it hit something or turned during this step
    bool isMassStale = true;

private:
    void Jump(Vector2 newPosition, float radians);

    uint32_t seenVersion = 0;
    // As the solver had them when the node was last in line.
    Vector2 position;
    float angle = 0;
    // The node's rotation when code last wrote it: the solver's turns are added to it.
    Quaternion firstRotation;
    float firstAngle = 0;
    float side = 1;  // a parent mirrored by its scale turns its children the other way

    Vector2 keptVelocity;
    float keptSpin = 0;
};

}  // namespace Engine
