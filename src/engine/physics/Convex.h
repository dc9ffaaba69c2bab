#pragma once

#include <array>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// The plane geometry behind colliders and casts, in world units. For the files of this folder only.

// A place and a turn.
struct Pose {
    Vector2 position;
    float sine = 0;
    float cosine = 1;

    static Pose At(Vector2 position, float radians) { return {position, std::sin(radians), std::cos(radians)}; }
    float Angle() const { return std::atan2(sine, cosine); }
    Vector2 Turned(Vector2 v) const { return {cosine * v.x - sine * v.y, sine * v.x + cosine * v.y}; }
    Vector2 TurnedBack(Vector2 v) const { return {cosine * v.x + sine * v.y, cosine * v.y - sine * v.x}; }
    Vector2 ToWorld(Vector2 local) const { return position + Turned(local); }
    Vector2 ToLocal(Vector2 world) const { return TurnedBack(world - position); }
    // A pose given in the frame of this one, and the way back.
    Pose operator*(const Pose& inner) const {
        return {ToWorld(inner.position), sine * inner.cosine + cosine * inner.sine,
                cosine * inner.cosine - sine * inner.sine};
    }
    Pose ToLocal(const Pose& world) const {
        return {ToLocal(world.position), cosine * world.sine - sine * world.cosine,
                cosine * world.cosine + sine * world.sine};
    }
    // Equal but for rounding.
    bool IsNear(const Pose& other) const {
        return (position - other.position).SquaredLength() < 1e-6f && std::abs(sine - other.sine) < 1e-5f &&
               std::abs(cosine - other.cosine) < 1e-5f;
    }
    // What went wrong in a formula must not reach the solver.
    bool IsFinite() const { return std::isfinite(position.x + position.y + sine); }
    bool operator==(const Pose&) const = default;
};

// The way of something during a step.
struct Motion {
    Pose from;
    Pose to;
};

struct Bounds {
    Vector2 min{1e30f, 1e30f};
    Vector2 max{-1e30f, -1e30f};

    bool IsEmpty() const { return min.x > max.x; }
    bool Touches(const Bounds& o) const {
        return min.x <= o.max.x && o.min.x <= max.x && min.y <= o.max.y && o.min.y <= max.y;
    }
    void Include(Vector2 p) {
        min = {std::min(min.x, p.x), std::min(min.y, p.y)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y)};
    }
    void Include(const Bounds& o) {
        Include(o.min);
        Include(o.max);
    }
    Bounds Grown(float by) const { return {min - Vector2(by, by), max + Vector2(by, by)}; }
    Bounds Moved(Vector2 by) const { return {min + by, max + by}; }
};

// Up to eight corners of a convex area, and a radius around them: a disc has one corner, a line two.
struct ConvexPart {
    static constexpr size_t MaxCorners = 8;

    std::array<Vector2, MaxCorners> corners;
    size_t count = 0;
    float radius = 0;

    static ConvexPart Of(std::span<const Vector2> corners, float radius = 0);
    Bounds BoundsAt(const Pose& pose) const;
};

// Parts of the solver rest this far apart; those that are nearer count as touching.
constexpr float Skin = 0.1f;

// Corners and lines are thickened by the skin, discs are not.
bool Touches(const ConvexPart& a, const Pose& aPose, const ConvexPart& b, const Pose& bPose, float skin);
// From 0 to 1: how much of both ways is done when they first touch. Nothing when they never do.
std::optional<float> FirstTouch(const ConvexPart& a, const Motion& aWay, const ConvexPart& b, const Motion& bWay,
                                float skin);
// The point of the first part that is nearest to the second.
Vector2 NearestPoint(const ConvexPart& a, const Pose& aPose, const ConvexPart& b, const Pose& bPose);

// Cuts a filled outline, which may be concave and run either way, into convex parts. Parts without an area are left
// out.
void CutIntoParts(std::span<const Vector2> outline, std::vector<ConvexPart>& parts);

}  // namespace Engine
