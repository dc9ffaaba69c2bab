#include "engine/physics/PhysicalShape.h"

#include <box2d/box2d.h>

#include "engine/physics/Simulation.h"

namespace Engine {

namespace {

// The solver merges corners that are nearer than this, in units, and knows no smaller areas.
constexpr float shortestEdge = 0.1f;
constexpr float smallestArea = 0.01f;

bool IsNear(Vector2 a, Vector2 b) { return (a - b).SquaredLength() < 1e-8f; }

b2AABB Theirs(const Bounds& bounds) {
    b2AABB box;
    box.lowerBound = {bounds.min.x, bounds.min.y};
    box.upperBound = {bounds.max.x, bounds.max.y};
    return box;
}

float AreaOf(const ConvexPart& part) {
    if (part.count == 1) return Pi * part.radius * part.radius;
    float area = 0;
    for (size_t i = 2; i < part.count; ++i)
        area += Cross(part.corners[i - 1] - part.corners[0], part.corners[i] - part.corners[0]) / 2;
    return std::abs(area);
}

// Hands a filled part to the solver, as a disc or a polygon in the frame of its body.
template <class Use>
void WithSolverShape(const ConvexPart& part, const Pose& place, const Use& use) {
    if (part.count == 1) {
        b2CircleShape disc;
        disc.m_p = Metres(place.ToWorld(part.corners[0]));
        disc.m_radius = part.radius * MetresPerUnit;
        use(disc);
    } else {
        b2Vec2 corners[ConvexPart::MaxCorners];
        for (size_t i = 0; i < part.count; ++i) corners[i] = Metres(place.ToWorld(part.corners[i]));
        b2PolygonShape polygon;
        polygon.Set(corners, static_cast<int32>(part.count));
        use(polygon);
    }
}

}  // namespace

// Pools lend their colliders in any order. What counts is when each came into this play.
static uint64_t NextOrder() {
    static uint64_t latest = 0;
    return ++latest;
}

PhysicalShape::PhysicalShape(Collider& owner)
    : owner(owner), order(NextOrder()), layer(owner.Owner().Layer() & 31) {
    Simulation::Get().Add(*this);
}

bool PhysicalShape::IsFixed() const { return !body || body->owner.Type() == BodyType::Static; }

void PhysicalShape::Follow(bool isStepping) {
    const Node& node = owner.Owner();
    if (layer != (node.Layer() & 31)) {
        layer = node.Layer() & 31;
        Refilter();
    }
    const uint32_t version = node.WorldVersion();
    if (version == seenVersion && !isStale) return;
    Attach(Simulation::Get().BodyAbove(node));
    if (body && !body->owner.IsSimulated()) return;
    const Pose newPose = PoseOf(node);
    if (!newPose.IsFinite()) return;
    seenVersion = version;

    const Vector2 newRight = newPose.TurnedBack(node.World().right.XY());
    const Vector2 newUp = newPose.TurnedBack(node.World().up.XY());
    const bool isOnBody = !body || &body->owner.Owner() == &node;
    const Pose newPlace = isOnBody ? Pose() : body->SolverPose().ToLocal(newPose);
    const bool isReshaped = isStale || !IsNear(newRight, right) || !IsNear(newUp, up);
    const bool isReplaced = !newPlace.IsNear(place);
    if (isReplaced) place = newPlace;
    if (isReshaped) {
        right = newRight;
        up = newUp;
        Reshape();
    }
    if (isReshaped || isReplaced) BuildFixtures();
    Put(newPose, isStepping);
    isStale = false;
}

void PhysicalShape::Attach(PhysicalBody* newBody) {
    if (newBody == body) return;
    DropFixtures();
    body = newBody;
    if (body) body->isMassStale = true;
    isStale = true;
}

void PhysicalShape::Reshape() {
    static std::vector<Vector2> corners;
    parts.clear();
    hasChanged = true;
    owner.Outline(corners);
    if (corners.empty()) return;
    for (Vector2& corner : corners) {
        const Vector2 local = corner + owner.Offset();
        corner = right * local.x + up * local.y;
    }
    if (owner.IsLine()) {
        for (size_t i = 0, last = 0; i < corners.size(); ++i) {
            if (Distance(corners[last], corners[i]) < shortestEdge) continue;
            parts.push_back(ConvexPart::Of(std::array{corners[last], corners[i]}));
            last = i;
        }
    } else if (corners.size() == 1) {
        parts.push_back(ConvexPart::Of(corners, owner.RadiusAround() * std::max(right.Length(), up.Length())));
    } else {
        CutIntoParts(corners, parts);
    }
}

void PhysicalShape::BuildFixtures() {
    DropFixtures();
    if (owner.IsTrigger()) return;
    b2Body* carrier = body ? body->solver : wall;
    if (!carrier) {
        const b2BodyDef still;
        carrier = wall = Simulation::Get().world->CreateBody(&still);
    }
    if (owner.IsLine()) {
        AddOutline(*carrier);
    } else {
        for (const ConvexPart& part : parts) {
            if (AreaOf(part) < smallestArea) continue;
            WithSolverShape(part, place, [&](const b2Shape& shape) { AddFixture(*carrier, shape); });
        }
    }
    if (body) body->isMassStale = true;
}

void PhysicalShape::AddFixture(b2Body& carrier, const b2Shape& shape) {
    const PhysicsMaterial& surface = owner.Material() ? *owner.Material()
                                     : body           ? body->owner.Material()
                                                      : PhysicsMaterial();
    b2FixtureDef definition;
    definition.shape = &shape;
    definition.friction = surface.friction;
    definition.restitution = surface.bounciness;
    definition.userData.pointer = reinterpret_cast<uintptr_t>(this);
    fixtures.push_back(carrier.CreateFixture(&definition));
}

// The solver's chains know their neighbouring edges, so that nothing catches on an inner corner, but stop things on one
// side only. So there is one for each side. At an open end the line turns back on itself.
void PhysicalShape::AddOutline(b2Body& carrier) {
    if (parts.empty()) return;
    std::vector<b2Vec2> line{Metres(place.ToWorld(parts[0].corners[0]))};
    for (const ConvexPart& edge : parts) line.push_back(Metres(place.ToWorld(edge.corners[1])));
    const bool isClosed = parts.size() > 2 && Distance(parts[0].corners[0], parts.back().corners[1]) < shortestEdge;
    if (isClosed) line.pop_back();
    const auto count = static_cast<int32>(line.size());
    for (int side = 0; side < 2; ++side) {
        b2ChainShape chain;
        if (isClosed) {
            chain.CreateLoop(line.data(), count);
        } else {
            chain.CreateChain(line.data(), count, line[1], line[line.size() - 2]);
        }
        AddFixture(carrier, chain);
        std::reverse(line.begin(), line.end());
    }
}

void PhysicalShape::DropFixtures() {
    if (body && !fixtures.empty()) body->isMassStale = true;
    for (b2Fixture* fixture : fixtures) fixture->GetBody()->DestroyFixture(fixture);
    fixtures.clear();
    if (wall) wall->GetWorld()->DestroyBody(std::exchange(wall, nullptr));
}

void PhysicalShape::Put(const Pose& newPose, bool isStepping) {
    if (wall) MoveWall(newPose);
    hasMoved = hasMoved || (IsThere() && !newPose.IsNear(pose));
    hasChanged = true;
    // What code moves, jumps; only the solver's ways can cross something.
    if (!isStepping) before = newPose;
    pose = newPose;

    Bounds reach;
    reach.Include(pose.position);
    partBounds.clear();
    for (const ConvexPart& part : parts) {
        partBounds.push_back(part.BoundsAt(pose));
        reach.Include(partBounds.back());
        for (size_t i = 0; i < WayCount(); ++i) reach.Include(part.BoundsAt(Way(i).from));
    }
    const b2AABB box = Theirs(reach.Grown(2 * Skin));
    if (IsThere()) {
        tree->MoveProxy(proxy, box, {0, 0});
    } else {
        tree = owner.IsTrigger() ? &Simulation::Get().triggers : &Simulation::Get().solids;
        proxy = tree->CreateProxy(box, this);
    }
}

void PhysicalShape::MoveWall(const Pose& newPose) {
    const b2Vec2 position = Metres(newPose.position);
    const float angle = newPose.Angle();
    if (wall->GetPosition() == position && wall->GetAngle() == angle) return;
    for (b2ContactEdge* edge = wall->GetContactList(); edge; edge = edge->next) edge->other->SetAwake(true);
    wall->SetTransform(position, angle);
}

size_t PhysicalShape::WayCount() const { return body ? body->bounces.size() + 1 : 1; }

Motion PhysicalShape::Way(size_t index) const {
    const auto corner = [this](size_t bounce) { return body->bounces[bounce] * place; };
    return {index == 0 ? before : corner(index - 1), index + 1 == WayCount() ? pose : corner(index)};
}

const b2AABB& PhysicalShape::Reach() const { return tree->GetFatAABB(proxy); }

// Whatever rested on it falls. The solver itself does not know that of bodies that slept from the start.
void PhysicalShape::WakeNeighbours() const {
    for (const ShapeTree* each : {&Simulation::Get().solids, &Simulation::Get().triggers}) {
        each->ForEach(Reach(), [this](const PhysicalShape& neighbour) {
            if (neighbour.body && neighbour.body != body && neighbour.body->solver)
                neighbour.body->solver->SetAwake(true);
        });
    }
}

void PhysicalShape::Leave() {
    if (!IsThere()) return;
    if (!owner.IsTrigger()) WakeNeighbours();
    std::exchange(tree, nullptr)->DestroyProxy(proxy);
    seenVersion = 0;
}

void PhysicalShape::Refilter() {
    hasChanged = true;
    for (b2Fixture* fixture : fixtures) fixture->Refilter();
}

void PhysicalShape::AddMass(b2MassData& total) const {
    for (const ConvexPart& part : parts) {
        if (AreaOf(part) < smallestArea) continue;
        WithSolverShape(part, place, [&](const b2Shape& shape) {
            b2MassData mass;
            shape.ComputeMass(&mass, 1);
            total.mass += mass.mass;
            total.center += mass.mass * mass.center;
            total.I += mass.I;
        });
    }
}

}  // namespace Engine
