#pragma once

#include <vector>

#include "engine/physics/Collider.h"
#include "engine/physics/Convex.h"

class b2Body;
class b2Fixture;
class b2Shape;
struct b2AABB;
struct b2MassData;

namespace Engine {

struct PhysicalBody;
class ShapeTree;

// The physical side of a running collider: fixtures in the solver when it is solid, and a place among all shapes, where
// triggers and casts look for it. For the files of this folder only.
struct PhysicalShape {
    explicit PhysicalShape(Collider& owner);

    // Takes over the node's place, the collider's form and the body it belongs to.
    void Follow(bool isStepping);
    // Without a body it stands on its own, until the next sync finds one.
    void Attach(PhysicalBody* newBody);
    void DropFixtures();
    void ForgetSolver() {
        fixtures.clear();
        wall = nullptr;
        isStale = true;
    }
    // Out of the reach of triggers and casts.
    void Leave();
    bool IsThere() const { return tree != nullptr; }
    // The straight ways it has gone in this step, from bounce to bounce, and a box around them all.
    size_t WayCount() const;
    Motion Way(size_t index) const;
    const b2AABB& Reach() const;
    // Without a body, or with one that never moves.
    bool IsFixed() const;
    void Refilter();
    void AddMass(b2MassData& total) const;

    Collider& owner;
    const uint64_t order;          // that of creation, which puts everything else in order
    PhysicalBody* body = nullptr;  // nothing for a wall
    int layer = 0;

    std::vector<ConvexPart> parts;   // in the frame of the pose
    std::vector<Bounds> partBounds;  // in the world
    Pose pose;
    Pose before;  // where it was when the step began
    Pose place;   // in the frame of its body

    bool isStale = true;     // its form or surface was changed
    bool hasChanged = true;  // since triggers were last looked for
    bool hasMoved = false;

private:
    void Reshape();
    void BuildFixtures();
    void AddFixture(b2Body& carrier, const b2Shape& shape);
    void AddOutline(b2Body& carrier);
    void Put(const Pose& newPose, bool isStepping);
    void MoveWall(const Pose& newPose);
    void WakeNeighbours() const;

    std::vector<b2Fixture*> fixtures;
    b2Body* wall = nullptr;  // carries the fixtures of a shape without a body
    ShapeTree* tree = nullptr;  // among triggers or solid shapes, once it is there
    int proxy = 0;              // what the tree knows it by
    uint32_t seenVersion = 0;
    Vector2 right, up;  // the node's scale and mirroring, as the parts have them
};

}  // namespace Engine
