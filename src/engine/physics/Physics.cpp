#include "engine/physics/Physics.h"

#include <box2d/box2d.h>

#include <algorithm>

#include "engine/physics/Simulation.h"
#include "engine/scene/FrameLoop.h"

namespace Engine {

namespace {

void Step(float seconds) { Simulation::Get().Step(seconds); }
void TellContacts(float) { Simulation::Get().pairs.Tell(); }

// Sends a convex probe on a straight way through all shapes.
class Cast {
public:
    Cast(const ConvexPart& probe, Vector2 origin, Vector2 direction, float distance, uint32_t layers,
         std::vector<CastHit>& hits)
        : probe(probe), origin(origin), direction(direction.Normalized()), layers(layers), hits(hits) {
        Simulation& simulation = Simulation::Get();
        simulation.Sync();
        hits.clear();
        length = this->direction == Vector2() ? 0 : std::min(distance, farthest);
        start = probe.BoundsAt({origin}).Grown(tolerance);
        Bounds reach = start;
        reach.Include(start.Moved(this->direction * length));
        for (const ShapeTree* tree : {&simulation.solids, &simulation.triggers}) {
            tree->ForEach({{reach.min.x, reach.min.y}, {reach.max.x, reach.max.y}},
                          [this](const PhysicalShape& shape) { Meet(shape); });
        }
        std::sort(hits.begin(), hits.end(), [](const CastHit& a, const CastHit& b) {
            return a.distance != b.distance ? a.distance < b.distance
                                            : a.collider->InstanceId() < b.collider->InstanceId();
        });
    }

private:
    static constexpr float farthest = 1e6f;
    static constexpr float tolerance = 0.01f;

    void Meet(const PhysicalShape& shape) {
        if (!(layers >> shape.layer & 1)) return;
        float nearest = Physics::Unlimited;
        size_t nearestPart = 0;
        for (size_t i = 0; i < shape.parts.size(); ++i) {
            const float distance = DistanceTo(shape, i);
            if (distance >= nearest) continue;
            nearest = distance;
            nearestPart = i;
        }
        if (nearest == Physics::Unlimited) return;
        const Vector2 point = NearestPoint(shape.parts[nearestPart], shape.pose, probe, {origin + direction * nearest});
        hits.push_back({&shape.owner, point, nearest});
    }

    float DistanceTo(const PhysicalShape& shape, size_t part) const {
        // Only the stretch beside the part is looked at closely, so that long ways are as exact as short ones.
        const Bounds& resting = shape.partBounds[part];
        float from = 0, to = length;
        const auto clip = [&](float speed, float low, float high, float restingLow, float restingHigh) {
            if (speed == 0) return low <= restingHigh && high >= restingLow;
            const float a = (restingLow - high) / speed, b = (restingHigh - low) / speed;
            from = std::max(from, std::min(a, b));
            to = std::min(to, std::max(a, b));
            return from <= to;
        };
        if (!clip(direction.x, start.min.x, start.max.x, resting.min.x, resting.max.x)) return Physics::Unlimited;
        if (!clip(direction.y, start.min.y, start.max.y, resting.min.y, resting.max.y)) return Physics::Unlimited;
        const Motion way{{origin + direction * from}, {origin + direction * to}};
        const auto touch = FirstTouch(shape.parts[part], {shape.pose, shape.pose}, probe, way, 0);
        return touch ? Lerp(from, to, *touch) : Physics::Unlimited;
    }

    const ConvexPart& probe;
    Vector2 origin;
    Vector2 direction;
    uint32_t layers;
    std::vector<CastHit>& hits;
    float length;
    Bounds start;
};

ConvexPart Disc(float radius) { return ConvexPart::Of(std::array{Vector2()}, radius); }

}  // namespace

Vector2 Physics::Gravity() { return Units(Simulation::Get().world->GetGravity()); }
void Physics::SetGravity(Vector2 value) { Simulation::Get().world->SetGravity(Metres(value)); }
void Physics::Renew() { Simulation::Get().Renew(); }
void Physics::SyncTransforms() { Simulation::Get().Sync(); }

bool Physics::IsIgnored(int layer, int otherLayer) {
    return Simulation::Get().ignoredLayers.at(static_cast<size_t>(layer)) >> otherLayer & 1;
}

void Physics::IgnoreLayers(int layer, int otherLayer, bool isIgnored) {
    if (IsIgnored(layer, otherLayer) == isIgnored) return;
    Simulation& simulation = Simulation::Get();
    simulation.ignoredLayers.at(static_cast<size_t>(layer)) ^= 1u << otherLayer;
    if (layer != otherLayer) simulation.ignoredLayers.at(static_cast<size_t>(otherLayer)) ^= 1u << layer;
    for (PhysicalShape* shape : simulation.shapes) shape->Refilter();
}

void Physics::IgnorePair(const Collider& a, const Collider& b, bool isIgnored) {
    Simulation& simulation = Simulation::Get();
    const std::pair key = std::minmax({a.InstanceId(), b.InstanceId()});
    auto& list = simulation.ignoredPairs;
    const auto place = std::lower_bound(list.begin(), list.end(), key);
    const bool wasIgnored = place != list.end() && *place == key;
    if (wasIgnored == isIgnored) return;
    if (isIgnored) {
        list.insert(place, key);
    } else {
        list.erase(place);
    }
    for (PhysicalShape* shape : simulation.shapes) {
        if (&shape->owner == &a || &shape->owner == &b) shape->Refilter();
    }
}

void Physics::RayCast(Vector2 origin, Vector2 direction, std::vector<CastHit>& hits, float distance, uint32_t layers) {
    Cast(Disc(0), origin, direction, distance, layers, hits);
}

void Physics::CircleCast(Vector2 origin, float radius, Vector2 direction, std::vector<CastHit>& hits, float distance,
                         uint32_t layers) {
    Cast(Disc(radius), origin, direction, distance, layers, hits);
}

void Physics::BoxCast(Vector2 origin, Vector2 size, Vector2 direction, std::vector<CastHit>& hits, float distance,
                      uint32_t layers) {
    const Vector2 half = size / 2;
    const std::array corners{-half, Vector2(half.x, -half.y), half, Vector2(-half.x, half.y)};
    Cast(ConvexPart::Of(corners), origin, direction, distance, layers, hits);
}

CastHit Physics::RayCast(Vector2 origin, Vector2 direction, float distance, uint32_t layers) {
    static std::vector<CastHit> hits;
    RayCast(origin, direction, hits, distance, layers);
    const CastHit first = hits.empty() ? CastHit() : hits.front();
    hits.clear();
    return first;
}

void Physics::CircleOverlap(Vector2 center, float radius, std::vector<Ref<Collider>>& found, uint32_t layers) {
    static std::vector<CastHit> hits;
    CircleCast(center, radius, {}, hits, 0, layers);
    found.clear();
    for (const CastHit& hit : hits) found.push_back(hit.collider);
    hits.clear();
}

void Physics::Start() {
    FrameLoop::At(Phase::Simulate).Add(&Step);
    FrameLoop::At(Phase::Contacts).Add(&TellContacts);
}

void Physics::Stop() {
    FrameLoop::At(Phase::Simulate).Remove(&Step);
    FrameLoop::At(Phase::Contacts).Remove(&TellContacts);
    Simulation::End();
}

}  // namespace Engine
