#include "engine/physics/Convex.h"

#include <box2d/b2_distance.h>
#include <box2d/b2_time_of_impact.h>

#include <algorithm>

#include "engine/render/Triangulation.h"

namespace Engine {

namespace {

struct Proxy {
    b2Vec2 corners[ConvexPart::MaxCorners];

    b2DistanceProxy Of(const ConvexPart& part, float skin) {
        for (size_t i = 0; i < part.count; ++i) corners[i] = {part.corners[i].x, part.corners[i].y};
        b2DistanceProxy proxy;
        proxy.Set(corners, static_cast<int32>(part.count), part.radius + (part.count > 1 ? skin : 0));
        return proxy;
    }
};

b2Transform Theirs(const Pose& pose) {
    b2Transform transform;
    transform.p = {pose.position.x, pose.position.y};
    transform.q.s = pose.sine;
    transform.q.c = pose.cosine;
    return transform;
}

b2Sweep Theirs(const Motion& way) {
    b2Sweep sweep;
    sweep.localCenter.SetZero();
    sweep.c0 = {way.from.position.x, way.from.position.y};
    sweep.c = {way.to.position.x, way.to.position.y};
    sweep.a0 = way.from.Angle();
    sweep.a = sweep.a0 + way.from.ToLocal(way.to).Angle();
    sweep.alpha0 = 0;
    return sweep;
}

b2DistanceOutput Measure(const ConvexPart& a, const Pose& aPose, const ConvexPart& b, const Pose& bPose, float skin) {
    Proxy aProxy, bProxy;
    b2DistanceInput input;
    input.proxyA = aProxy.Of(a, skin);
    input.proxyB = bProxy.Of(b, skin);
    input.transformA = Theirs(aPose);
    input.transformB = Theirs(bPose);
    input.useRadii = true;
    b2SimplexCache cache;
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    return output;
}

float Turn(Vector2 a, Vector2 b, Vector2 c) { return Cross(b - a, c - b); }

// Takes a triangle over that shares an edge with the part, if it stays convex. Both run counter-clockwise.
bool TakeTriangle(ConvexPart& part, const std::array<Vector2, 3>& triangle) {
    if (part.count == ConvexPart::MaxCorners) return false;
    const auto at = [&part](size_t i) { return part.corners[i % part.count]; };
    for (size_t i = 0; i < part.count; ++i) {
        for (size_t k = 0; k < 3; ++k) {
            if (at(i) != triangle[(k + 1) % 3] || at(i + 1) != triangle[k]) continue;
            const Vector2 tip = triangle[(k + 2) % 3];
            if (Turn(at(i + part.count - 1), at(i), tip) < 0 || Turn(tip, at(i + 1), at(i + 2)) < 0) return false;
            std::copy_backward(part.corners.begin() + static_cast<std::ptrdiff_t>(i) + 1,
                               part.corners.begin() + static_cast<std::ptrdiff_t>(part.count),
                               part.corners.begin() + static_cast<std::ptrdiff_t>(part.count) + 1);
            part.corners[i + 1] = tip;
            ++part.count;
            return true;
        }
    }
    return false;
}

}  // namespace

ConvexPart ConvexPart::Of(std::span<const Vector2> corners, float radius) {
    ConvexPart part;
    part.count = std::min(corners.size(), MaxCorners);
    std::copy_n(corners.begin(), part.count, part.corners.begin());
    part.radius = radius;
    return part;
}

Bounds ConvexPart::BoundsAt(const Pose& pose) const {
    Bounds bounds;
    for (size_t i = 0; i < count; ++i) bounds.Include(pose.ToWorld(corners[i]));
    return bounds.Grown(radius);
}

bool Touches(const ConvexPart& a, const Pose& aPose, const ConvexPart& b, const Pose& bPose, float skin) {
    return Measure(a, aPose, b, bPose, skin).distance < 10 * b2_epsilon;
}

std::optional<float> FirstTouch(const ConvexPart& a, const Motion& aWay, const ConvexPart& b, const Motion& bWay,
                                float skin) {
    Proxy aProxy, bProxy;
    b2TOIInput input;
    input.proxyA = aProxy.Of(a, skin);
    input.proxyB = bProxy.Of(b, skin);
    input.sweepA = Theirs(aWay);
    input.sweepB = Theirs(bWay);
    input.tMax = 1;
    b2TOIOutput output;
    b2TimeOfImpact(&output, &input);
    if (output.state == b2TOIOutput::e_separated) return std::nullopt;
    return output.t;
}

Vector2 NearestPoint(const ConvexPart& a, const Pose& aPose, const ConvexPart& b, const Pose& bPose) {
    const b2DistanceOutput output = Measure(a, aPose, b, bPose, 0);
    return {output.pointA.x, output.pointA.y};
}

void CutIntoParts(std::span<const Vector2> outline, std::vector<ConvexPart>& parts) {
    static Triangulation triangulation;
    const size_t first = parts.size();
    const std::span<const uint16_t> triangles = triangulation.Cut(outline);
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const std::array corners{outline[triangles[i]], outline[triangles[i + 1]], outline[triangles[i + 2]]};
        const auto isTaken = [&](ConvexPart& part) { return TakeTriangle(part, corners); };
        if (std::none_of(parts.begin() + static_cast<std::ptrdiff_t>(first), parts.end(), isTaken))
            parts.push_back(ConvexPart::Of(corners));
    }
}

}  // namespace Engine
