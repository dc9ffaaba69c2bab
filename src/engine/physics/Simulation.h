#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/physics/ContactPairs.h"
#include "engine/physics/Joint.h"
#include "engine/physics/PhysicalBody.h"
#include "engine/physics/PhysicalShape.h"
#include "engine/physics/ShapeTree.h"

class b2World;

namespace Engine {

// The world behind the physics components. For the files of this folder only.
class Simulation {
public:
    static Simulation& Get();
    // Forgets the world; nothing may run in it any more.
    static void End();
    ~Simulation();

    void Step(float seconds);
    void Renew();
    // Brings everything in line with the nodes and settings.
    void Sync();

    void Add(PhysicalBody& body);
    void Remove(PhysicalBody& body);
    void Add(PhysicalShape& shape);
    // Its contacts exit before this returns.
    void Remove(std::unique_ptr<PhysicalShape> shape);
    void Add(Joint& joint);
    void Remove(Joint& joint);
    // A body that is no longer simulated leaves with all its shapes; their contacts exit before this returns.
    void TakeOut(const PhysicalBody& body);

    // The body on the node itself, and the nearest one from there upwards.
    PhysicalBody* BodyOn(const Node& node) const;
    PhysicalBody* BodyAbove(const Node& node) const;
    bool MayTouch(const PhysicalShape& a, const PhysicalShape& b) const;

    std::unique_ptr<b2World> world;
    b2Body* ground;  // holds the joints to the world
    // Triggers stand apart: what is solid looks only for them, and it does so with every step.
    ShapeTree solids, triggers;
    std::vector<PhysicalShape*> shapes;
    ContactPairs pairs;
    std::array<uint32_t, 32> ignoredLayers{};
    std::vector<std::pair<uint64_t, uint64_t>> ignoredPairs;  // by the colliders' order

private:
    class Observer;

    Simulation();
    void MakeWorld(const b2Vec2& gravity);
    void Follow(bool isStepping);
    void Solve(float seconds);

    std::unique_ptr<Observer> observer;
    std::vector<PhysicalBody*> bodies;
    std::vector<Joint*> joints;
    std::unordered_map<const Node*, PhysicalBody*> bodiesByNode;
    bool haveBodiesChanged = false;
};

}  // namespace Engine
