#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

namespace Trazzle::Geometry {

using Engine::Vector2;

struct PointPair {
    Vector2 p0;
    Vector2 p1;

    Vector2 Point0() const { return p0; }
    Vector2 Point1() const { return p1; }
};

enum class IntersectState { None = 0, Intersect = 1, Parallel = 2, TheSame = 3, NonIntersect = 4 };
ENUM_NAMES(IntersectState, None, Intersect, Parallel, TheSame, NonIntersect)

// The endless line through two points: all points with a * x + b * y = c.
class MathRay {
public:
    static constexpr float DefautEpsilon = 0.0001f;

    MathRay(Vector2 p0, Vector2 p1) : a(p1.y - p0.y), b(p0.x - p1.x), c(a * p0.x + b * p0.y) {}

    float A() const { return a; }
    float B() const { return b; }
    float C() const { return c; }
    // Degrees from -90 to 90.
    float Angle() const { return std::atan(a / b) * Engine::RadiansToDegrees; }
    // Parallel lines, and equal ones, give the origin.
    IntersectState IntersectRay(const MathRay& other, Vector2& point) const;

private:
    float a;
    float b;
    float c;
};

// The part between the two points. The other line may cross it anywhere.
class MathSegment : public MathRay {
public:
    MathSegment(Vector2 p0, Vector2 p1) : MathRay(p0, p1), point0(p0), point1(p1) {}

    // Looks only at x: an upright segment is as good as its endless line.
    IntersectState IntersectRay(const MathRay& other, Vector2& point) const;

private:
    Vector2 point0;
    Vector2 point1;
};

struct MathUtility {
    static IntersectState RaysIntersect(const PointPair& first, const PointPair& second, Vector2& point) {
        return MathRay(first.p0, first.p1).IntersectRay(MathRay(second.p0, second.p1), point);
    }
    static bool IsRaysIntersect(const PointPair& first, const PointPair& second, Vector2& point) {
        return RaysIntersect(first, second, point) == IntersectState::Intersect;
    }
    // Whether the second direction turns to the left of the first one; the angle is from -180 to 180.
    static bool IsCounterClockwise(const PointPair& first, const PointPair& second, float& angle);

    // Degrees from 0 up to, but never, 360.
    static float PositiveAngle(const PointPair& points) { return PositiveAngle(points.p0, points.p1); }
    static float PositiveAngle(Vector2 from, Vector2 to) { return PositiveAngle(to - from); }
    static float PositiveAngle(Vector2 v) { return PositiveAngle(std::atan2(v.y, v.x) * Engine::RadiansToDegrees); }
    static float PositiveAngle(float angle) { return std::fmod(angle + 360, 360.0f); }

    static bool InRange(float minBorder, float maxBorder, float value) {
        return minBorder <= value && value <= maxBorder;
    }
};

}  // namespace Trazzle::Geometry
