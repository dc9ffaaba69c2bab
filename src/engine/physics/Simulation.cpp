#include "engine/physics/Simulation.h"

#include <box2d/box2d.h>

#include <algorithm>

namespace Engine {

namespace {

constexpr int velocityRounds = 12;
constexpr int positionRounds = 3;
// The solver moves nothing farther than 2 metres at a time. Faster steps are cut in pieces.
constexpr float longestWay = 1.9f;
constexpr float mostPieces = 50;

PhysicalShape& ShapeOf(b2Fixture* fixture) { return *reinterpret_cast<PhysicalShape*>(fixture->GetUserData().pointer); }

std::unique_ptr<Simulation>& Current() {
    static std::unique_ptr<Simulation>& current = *new std::unique_ptr<Simulation>;
    return current;
}

}  // namespace

// What the solver asks and tells while it steps. No game code runs here.
class Simulation::Observer final : public b2ContactFilter, public b2ContactListener, public b2DestructionListener {
public:
    explicit Observer(Simulation& simulation) : simulation(simulation) {}

    // What has been torn out of the world would take along whatever it touches.
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
        return a->GetBody()->GetPosition().IsValid() && b->GetBody()->GetPosition().IsValid() &&
               simulation.MayTouch(ShapeOf(a), ShapeOf(b));
    }

    void BeginContact(b2Contact* contact) override {
        PhysicalShape& a = ShapeOf(contact->GetFixtureA());
        PhysicalShape& b = ShapeOf(contact->GetFixtureB());
        b2WorldManifold manifold;
        contact->GetWorldManifold(&manifold);
        std::array<Vector2, b2_maxManifoldPoints> points;
        const auto count = static_cast<size_t>(contact->GetManifold()->pointCount);
        for (size_t i = 0; i < count; ++i) points[i] = Units(manifold.points[i]);
        simulation.pairs.Begin(a, b, std::span(points).first(count));
        for (PhysicalBody* body : {a.body, b.body}) {
            if (body) body->bounces.push_back(body->SolverPose());
        }
    }
    void EndContact(b2Contact* contact) override {
        simulation.pairs.End(ShapeOf(contact->GetFixtureA()), ShapeOf(contact->GetFixtureB()));
    }

    void SayGoodbye(b2Joint* joint) override { reinterpret_cast<Joint*>(joint->GetUserData().pointer)->Forget(); }
    void SayGoodbye(b2Fixture*) override {}

private:
    Simulation& simulation;
};

Simulation& Simulation::Get() {
    auto& current = Current();
    if (!current) current.reset(new Simulation);
    return *current;
}

void Simulation::End() { Current().reset(); }

Simulation::Simulation() : observer(std::make_unique<Observer>(*this)) { MakeWorld({0, -9.81f * MetresPerUnit}); }

void Simulation::MakeWorld(const b2Vec2& gravity) {
    world = std::make_unique<b2World>(gravity);
    world->SetContactFilter(observer.get());
    world->SetContactListener(observer.get());
    world->SetDestructionListener(observer.get());
    const b2BodyDef still;
    ground = world->CreateBody(&still);
}

void Simulation::Renew() {
    Sync();
    const std::unique_ptr<b2World> former = std::move(world);  // until everything has left it
    MakeWorld(former->GetGravity());
    for (PhysicalBody* body : bodies) body->ComeInto(*world);
    for (PhysicalShape* shape : shapes) shape->ForgetSolver();
    for (Joint* joint : joints) joint->Forget();
    pairs.ForgetSolver();
    Sync();
}

Simulation::~Simulation() = default;

void Simulation::Step(float seconds) {
    for (PhysicalBody* body : bodies) body->JumpFar();
    Sync();
    for (PhysicalBody* body : bodies) body->Drive(seconds);
    Solve(seconds);
    for (PhysicalBody* body : bodies) body->Release();
    // A body that was written before the one above it is written again.
    for (bool isSettled = false; !isSettled;) {
        isSettled = true;
        for (PhysicalBody* body : bodies) isSettled = !body->Write() && isSettled;
    }
    Follow(true);
    pairs.Update(*this);
    for (PhysicalBody* body : bodies) body->bounces.clear();
}

void Simulation::Solve(float seconds) {
    float fastest = 0;
    for (const PhysicalBody* body : bodies) {
        if (body->solver->IsAwake()) fastest = std::max(fastest, body->solver->GetLinearVelocity().LengthSquared());
    }
    // Joints hold far heavier loads in two half steps than in a whole one. The limbs of a falling figure need none:
    // only hinges between moving bodies hold them.
    const bool isHolding = std::ranges::any_of(joints, [](const Joint* joint) {
        b2Joint* held = joint->joint;
        if (!held) return false;
        const b2Body &a = *held->GetBodyA(), &b = *held->GetBodyB();
        const bool isAwake = a.IsAwake() || b.IsAwake();
        const bool isFixed = a.GetType() != b2_dynamicBody || b.GetType() != b2_dynamicBody;
        return isAwake && (isFixed || held->GetType() != e_revoluteJoint);
    });
    const float fewest = isHolding ? 2 : 1;
    const float pieces = Clamp(std::ceil(std::sqrt(fastest) * seconds / longestWay), fewest, mostPieces);
    // Together they need no more rounds than a whole one.
    const int rounds = isHolding ? velocityRounds / 2 : velocityRounds;
    for (int i = 0; i < static_cast<int>(pieces); ++i) world->Step(seconds / pieces, rounds, positionRounds);
}

void Simulation::Sync() {
    Follow(false);
    for (PhysicalBody* body : bodies) {
        if (body->isMassStale) body->Weigh();
    }
    for (Joint* joint : joints) joint->Follow();
}

void Simulation::Follow(bool isStepping) {
    for (PhysicalBody* body : bodies) body->Follow();
    for (PhysicalShape* shape : shapes) {
        if (haveBodiesChanged && BodyAbove(shape->owner.Owner()) != shape->body) shape->isStale = true;
        shape->Follow(isStepping);
    }
    haveBodiesChanged = false;
}

void Simulation::Add(PhysicalBody& body) {
    bodies.push_back(&body);
    bodiesByNode[&body.owner.Owner()] = &body;
    haveBodiesChanged = true;
}

void Simulation::Remove(PhysicalBody& body) {
    std::erase(bodies, &body);
    if (BodyOn(body.owner.Owner()) == &body) bodiesByNode.erase(&body.owner.Owner());
    for (PhysicalShape* shape : shapes) {
        if (shape->body == &body) shape->Attach(nullptr);
    }
}

void Simulation::Add(PhysicalShape& shape) { shapes.push_back(&shape); }
void Simulation::Add(Joint& joint) { joints.push_back(&joint); }
void Simulation::Remove(Joint& joint) { std::erase(joints, &joint); }

void Simulation::Remove(std::unique_ptr<PhysicalShape> shape) {
    std::erase(shapes, shape.get());
    shape->Leave();
    shape->DropFixtures();
    pairs.DropAbsent();
}

void Simulation::TakeOut(const PhysicalBody& body) {
    for (PhysicalShape* shape : shapes) {
        if (shape->body == &body) shape->Leave();
    }
    pairs.DropAbsent();
}

PhysicalBody* Simulation::BodyOn(const Node& node) const {
    const auto place = bodiesByNode.find(&node);
    return place == bodiesByNode.end() ? nullptr : place->second;
}

PhysicalBody* Simulation::BodyAbove(const Node& node) const {
    for (const Node* above = &node; above; above = above->Parent()) {
        if (PhysicalBody* body = BodyOn(*above)) return body;
    }
    return nullptr;
}

bool Simulation::MayTouch(const PhysicalShape& a, const PhysicalShape& b) const {
    if (a.body && a.body == b.body) return false;
    if (ignoredLayers[static_cast<size_t>(a.layer)] >> b.layer & 1) return false;
    const std::pair<uint64_t, uint64_t> key = std::minmax({a.owner.InstanceId(), b.owner.InstanceId()});
    if (std::binary_search(ignoredPairs.begin(), ignoredPairs.end(), key)) return false;
    if (!a.body || !b.body) return true;
    for (b2JointEdge* edge = a.body->solver->GetJointList(); edge; edge = edge->next) {
        if (edge->other == b.body->solver && !edge->joint->GetCollideConnected()) return false;
    }
    return true;
}

}  // namespace Engine
