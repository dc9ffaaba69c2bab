/*
 * Crosses lines by solving their two equations, and measures signed angles between directions. The
 * segment first asks its endless line, then checks the point found.
 */
#include "presentation/utility/MathUtility.h"

namespace Trazzle::Geometry {

IntersectState MathRay::IntersectRay(const MathRay& other, Vector2& point) const {
    const float det = a * other.b - other.a * b;
    point = {};
    if (std::abs(det) < DefautEpsilon) return IntersectState::Parallel;
    // The lines (0,0)-(2,2) and (0,2)-(2,0) have c of 0 and -4 and a det of -8, which gives the
    // point (1, 1).
    point = {(other.b * c - b * other.c) / det, (a * other.c - other.a * c) / det};
    return IntersectState::Intersect;
}

IntersectState MathSegment::IntersectRay(const MathRay& other, Vector2& point) const {
    const IntersectState state = MathRay::IntersectRay(other, point);
    const auto [left, right] = std::minmax(point0.x, point1.x);
    const bool isBeside = point.x < left || point.x > right;
    return state == IntersectState::Intersect && isBeside ? IntersectState::NonIntersect : state;
}

bool MathUtility::IsCounterClockwise(const PointPair& first, const PointPair& second, float& angle) {
    const Vector2 u = first.p1 - first.p0;
    const Vector2 w = second.p1 - second.p0;
    const float lengths = std::sqrt(u.SquaredLength() * w.SquaredLength());
    // Rounding can push the quotient just past 1, where acos gives no number. A pair without
    // length counts as angle 0.
    const float unsignedAngle =
        lengths < 1e-15f ? 0 : std::acos(Engine::Clamp(Dot(u, w) / lengths, -1, 1)) * Engine::RadiansToDegrees;
    angle = Cross(u, w) < 0 ? -unsignedAngle : unsignedAngle;
    return angle > 0 && angle < 180;
}

}  // namespace Trazzle::Geometry
