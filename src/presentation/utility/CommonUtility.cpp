/*
 * Helpers without state of their own for nodes, time texts, indices in paths, angles and plane
 * geometry. The geometric ones build on each other: a ray against a rectangle becomes a segment
 * against a rectangle, and that becomes four tests of segment against segment. Where there may be
 * no answer, as with parallel lines or an equation without real roots, the result is an empty
 * optional that the caller must check. Most of the geometry looks at x and y alone.
 */
#include "presentation/utility/CommonUtility.h"

#include <array>
#include <limits>

#include "core/ext/ValueExtensions.h"
#include "engine/base/Format.h"

namespace Trazzle {

using Engine::Vector2;
using Engine::Vector3;

namespace {

// The corners of a rectangle with y growing upwards, so the B corners have the smallest y and the
// T corners the largest.
struct Corners {
    Vector2 BL, BR, TL, TR;

    explicit Corners(const Engine::Rect& rect)
        : BL(rect.Min()), BR(rect.Max().x, rect.y), TL(rect.x, rect.Max().y), TR(rect.Max()) {}
};

// Zero but for a few of the smallest steps.
bool IsApproximatelyZero(float value) { return std::abs(value) < 8 * std::numeric_limits<float>::denorm_min(); }

// From -180 to 180, which is why callers fold negative results by adding 360.
float AngleDegree(Vector2 v) { return std::atan2(v.y, v.x) * Engine::RadiansToDegrees; }

// Nothing is left of a span that is over.
Engine::TimeSpan Left(Engine::TimeSpan span) { return std::max(span, Engine::TimeSpan()); }
int Whole(double total) { return static_cast<int>(total); }

}  // namespace

void CommonUtility::SetObjectActive(const Engine::Ref<Engine::Node>& go, bool active) {
    // A missing node is passed over, and a node already in the wanted state is not touched.
    if (go && go->IsActiveSelf() != active) go->SetActive(active);
}

void CommonUtility::SetObjectsActive(const std::vector<Engine::Ref<Engine::Node>>& go, bool active) {
    for (const Engine::Ref<Engine::Node>& node : go) SetObjectActive(node, active);
}

// Runs from the node up to its root, as in "Button<Panel<Canvas".
std::string CommonUtility::HierarchyPath(const Engine::Ref<Engine::Node>& go) {
    if (!go) return "null";
    std::string path = go->Name();
    for (const Engine::Node* above = go->Parent(); above; above = above->Parent()) path += "<" + above->Name();
    return path;
}

// The callback is taken by value, so the waiting routine holds its own copy after the caller has
// returned.
Engine::Routine CommonUtility::CallInEndOfFrame(Engine::Action<> callback) {
    co_await Engine::EndOfFrame();
    callback();
}

std::vector<Vector2> CommonUtility::ToVector2Array(const std::vector<Vector3>& array) {
    std::vector<Vector2> flat;
    flat.reserve(array.size());
    for (const Vector3& v : array) flat.push_back(v.XY());
    return flat;
}

std::vector<Vector3> CommonUtility::ToVector3Array(const std::vector<Vector2>& array) {
    return {array.begin(), array.end()};
}

// Minutes are not wrapped at the hour: 1:05:07 gives 65 and 7. A negative span counts as zero,
// here and in the three below.
std::string CommonUtility::ToTotalMMSS(Engine::TimeSpan timeSpan, std::string_view mask) {
    const Engine::TimeSpan left = Left(timeSpan);
    return Engine::Format(mask, Whole(left.TotalMinutes()), left.Seconds());
}

// Hours run on past a day, so a day and two hours give 26.
std::string CommonUtility::ToTotalHHMMSS(Engine::TimeSpan timeSpan, std::string_view mask) {
    const Engine::TimeSpan left = Left(timeSpan);
    return Engine::Format(mask, Whole(left.TotalHours()), left.Minutes(), left.Seconds());
}

// Seconds are cut off, not rounded: 59 seconds still give 0 and 0.
std::string CommonUtility::ToTotalHHMM(Engine::TimeSpan timeSpan, std::string_view mask) {
    const Engine::TimeSpan left = Left(timeSpan);
    return Engine::Format(mask, Whole(left.TotalHours()), left.Minutes());
}

std::string CommonUtility::ToTotalDDHHMM(Engine::TimeSpan timeSpan, std::string_view mask) {
    const Engine::TimeSpan left = Left(timeSpan);
    return Engine::Format(mask, Whole(left.TotalDays()), left.Hours(), left.Minutes());
}

int CommonUtility::FirstElementIndex(const std::string& path, int defaultValue) {
    return ElementIndex(path, path.find('['), path.find(']'), defaultValue);
}

// For "units[3].slots[7]" this gives 7, and FirstElementIndex gives 3.
int CommonUtility::LastElementIndex(const std::string& path, int defaultValue) {
    return ElementIndex(path, path.rfind('['), path.rfind(']'), defaultValue);
}

// A missing opening bracket stands before the text.
int CommonUtility::ElementIndex(const std::string& path, size_t open, size_t close, int defaultValue) {
    const size_t start = open == std::string::npos ? 0 : open + 1;
    if (close == std::string::npos || close < start) return 0;
    // Both brackets stay outside: in "a[12]" start is 2 and close is 4, which leaves "12".
    return Modules::General::StringExtension::ParseInt(path.substr(start, close - start), defaultValue);
}

// The size is the transform's own times the given scale, laid out from its first world corner, so
// a rotation of the transform does not show in the result.
Engine::Rect CommonUtility::GetWorldRect(const Engine::RectTransform& rt, Vector2 scale) {
    const Vector2 corner = rt.WorldCorners()[0].XY();
    const Vector2 size = rt.Size() * scale;
    return {corner.x, corner.y, size.x, size.y};
}

Engine::Rect CommonUtility::CalculateGameZoneRect(const Engine::Camera& camera, float gameZoneSizeMultiplier) {
    // Half the height, as w is half the width: a camera size of 5, a multiplier of 1 and an aspect
    // of 2 give a zone 20 wide and 10 high around the camera.
    const float h = camera.Size() * gameZoneSizeMultiplier;
    const float w = h * camera.Aspect();
    const Vector3 center = camera.Owner().Position();
    return {center.x - w, center.y - h, 2 * w, 2 * h};
}

Vector2 CommonUtility::Rotate(Vector2 point, Vector2 anchor, float angle) {
    return anchor + Engine::Rotated(point - anchor, angle);
}

float CommonUtility::NormalizeAngle(float angle) {
    if (angle >= 0 && angle < 360) return angle;
    // Truncation drops whole turns and keeps the sign: 750 leaves 30, and -30 stays -30 until the
    // next line makes it 330.
    const float rest = angle - 360 * std::trunc(angle / 360);
    return rest < 0 ? rest + 360 : rest;
}

// Goes upwards from min to max, both included, and may pass 0. Between 350 and 20, max becomes
// 380; a target of 10 becomes 370 and is inside, while 30 becomes 390 and is not.
bool CommonUtility::IsAngleBetweenAngles(float targetAngle, float minAngle, float maxAngle) {
    const float min = NormalizeAngle(minAngle);
    float max = NormalizeAngle(maxAngle);
    float target = NormalizeAngle(targetAngle);
    if (max < min) max += 360;
    if (target < min) target += 360;
    return target <= max;
}

float CommonUtility::PositiveAngleDegree(Vector2 v) {
    const float angle = AngleDegree(v);
    return angle < 0 ? angle + 360 : angle;
}

bool CommonUtility::IsLeftPoint(Vector2 targetPoint, Vector2 firstPoint, Vector2 secondPoint) {
    // The turn from the line to the target, counter-clockwise. With a line from (0, 0) to (1, 0),
    // the target (0, 1) gives 90 and is left, and (0, -1) gives -90, folded to 270, and is not.
    const float angle = AngleDegree(targetPoint - firstPoint) - AngleDegree(secondPoint - firstPoint);
    return (angle < 0 ? angle + 360 : angle) <= 180;
}

// The extents are half sizes, and a position exactly on the border is still inside.
bool CommonUtility::IsOutOfBounds(const Engine::Node& checkTransform, Vector3 center, Vector3 extents,
                                  bool shouldCheckZ) {
    const Vector3 offset = checkTransform.Position() - center;
    return std::abs(offset.x) > extents.x || std::abs(offset.y) > extents.y ||
           (shouldCheckZ && std::abs(offset.z) > extents.z);
}

// The plain mean of the positions. The pointers must not be null; an empty list skips the division
// by zero.
Vector3 CommonUtility::CalculateCentralPoint(const std::vector<Engine::Component*>& components) {
    Vector3 sum;
    for (const Engine::Component* component : components) sum += component->Owner().Position();
    return components.empty() ? sum : sum / static_cast<float>(components.size());
}

float CommonUtility::CalculateDistanceFromPointToSegment(Vector2 point, Vector2 leftSegmentPoint,
                                                         Vector2 rightSegmentPoint) {
    const Vector2 d = rightSegmentPoint - leftSegmentPoint;
    // Ends that coincide have no direction to project on, so the distance to either will do.
    if (IsApproximatelyZero(d.x) && IsApproximatelyZero(d.y)) return Distance(point, leftSegmentPoint);
    // The clamp keeps the foot of the perpendicular on the segment: from (0, 0) to (10, 0), the
    // point (13, 4) gives 1.3, held at 1, and so a distance of 5.
    const float t = Engine::Clamp01(Dot(point - leftSegmentPoint, d) / Dot(d, d));
    return Distance(point, leftSegmentPoint + t * d);
}

Vector3 CommonUtility::NearestPointOnSegment(Vector3 start, Vector3 end, Vector3 pnt) {
    const Vector3 u = (end - start).Normalized();
    // As u has length 1, the dot product is the distance along the segment, and the clamp stops it
    // at either end.
    return start + u * Engine::Clamp(Dot(pnt - start, u), 0, (end - start).Length());
}

// A point inside the rectangle is moved to an edge as well. At equal distances the earlier
// candidate wins, in the order bottom, top, left, right.
Vector3 CommonUtility::NearestPointOnRect(const Rect& rect, Vector3 point) {
    const Corners c(rect);
    const Vector3 candidates[] = {
        NearestPointOnSegment(c.BL, c.BR, point),
        NearestPointOnSegment(c.TL, c.TR, point),
        NearestPointOnSegment(c.BL, c.TL, point),
        NearestPointOnSegment(c.BR, c.TR, point),
    };
    const Vector3* nearest = nullptr;
    float least = std::numeric_limits<float>::infinity();
    for (const Vector3& candidate : candidates) {
        const float distance = Distance(point, candidate);
        if (!(distance < least)) continue;  // nor one that is no number
        least = distance;
        nearest = &candidate;
    }
    // Stays null if no distance was finite, for example when a coordinate of the point is not a
    // number; then the point itself goes back.
    if (nearest) return *nearest;
    Modules::General::CustomDebug::LogFormat(
        "No closest point found for rect = {0}. point = {1}",
        Engine::Format("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", rect.x, rect.y, rect.width, rect.height),
        Engine::Format("({0:F2}, {1:F2}, {2:F2})", point.x, point.y, point.z));
    return point;
}

Vector2 CommonUtility::PointOnExtents(Vector2 extents, Vector2 directionVector) {
    const Vector2 n = directionVector.Normalized();
    const float k = extents.x * n.y / n.x;
    return std::abs(k) < extents.y ? Vector2(extents.x, k) : Vector2(extents.y * n.x / n.y, extents.y);
}

std::optional<Vector2> CommonUtility::LineSegmentsIntersection(Vector2 p1, Vector2 p2, Vector2 p3, Vector2 p4) {
    const Vector2 s = p2 - p1;
    const Vector2 e = p4 - p3;
    const float den = Cross(s, e);
    // Parallel segments give no point, even where they overlap.
    if (den == 0) return std::nullopt;
    const float u = Cross(p3 - p1, s) / den;
    const float t = Cross(p3 - p1, e) / den;
    // Here t runs along the first segment and u along the second, ends included. For (0, 0) to (4,
    // 0) and (1, -1) to (1, 1), den is 8, t 0.25 and u 0.5, so they meet at (1, 0).
    if (u > 1 || u < 0 || t > 1 || t < 0) return std::nullopt;
    return p1 + t * s;
}

// Gives the crossing nearest to linePoint1. From (-5, 1) to (5, 1) across a 2 by 2 square at the
// origin, the edges lie 5 and 7 away, so the result is (0, 1). A segment wholly inside crosses
// nothing.
std::optional<Vector3> CommonUtility::LineRectIntersection(Vector3 linePoint1, Vector3 linePoint2, const Rect& rect) {
    const Corners c(rect);
    const std::pair<Vector2, Vector2> edges[] = {{c.BL, c.BR}, {c.BL, c.TL}, {c.TR, c.BR}, {c.TR, c.TL}};
    std::optional<float> nearest;
    for (const auto& [from, to] : edges) {
        const auto crossing = LineSegmentsIntersection(linePoint1.XY(), linePoint2.XY(), from, to);
        if (!crossing) continue;
        const float distance = Distance(linePoint1, Vector3(*crossing));
        nearest = nearest ? std::min(*nearest, distance) : distance;
    }
    if (!nearest) return std::nullopt;
    return linePoint1 + (linePoint2 - linePoint1).Normalized() * *nearest;
}

std::optional<Vector3> CommonUtility::LineRectIntersectionByDirection(Vector3 linePoint1, Vector3 lineDirection,
                                                                      const Rect& rect) {
    // The diagonal is long enough to reach an edge from a start within the rectangle.
    return LineRectIntersection(linePoint1, linePoint1 + lineDirection.Normalized() * rect.Size().Length(), rect);
}

std::optional<Vector3> CommonUtility::LineLineIntersection(Vector3 linePoint1, Vector3 lineVec1, Vector3 linePoint2,
                                                           Vector3 lineVec2) {
    const Vector3 w = linePoint2 - linePoint1;
    const Vector3 c12 = Cross(lineVec1, lineVec2);
    const bool isCoplanar = std::abs(Dot(w, c12)) < 0.0001f;
    // Skew and parallel lines have no single common point. The limits are absolute, so very short
    // direction vectors count as parallel too.
    if (!isCoplanar || c12.SquaredLength() <= 0.0001f) return std::nullopt;
    // The lines are endless, so the point may also lie behind linePoint1.
    return linePoint1 + lineVec1 * (Dot(Cross(w, lineVec2), c12) / c12.SquaredLength());
}

// Crosses the lines that halve the angles at A and B, which meet in the centre of the inscribed
// circle. For (0, 0), (4, 0) and (0, 3) the slopes are 1 and -1/3, and the result is (1, 1). Only
// x and y take part; z comes from A.
Vector3 CommonUtility::CircumCirclePoint(Vector3 A, Vector3 B, Vector3 C) {
    const auto direction = [](Vector3 d) {
        return std::atan2(IsApproximatelyZero(d.y) ? std::numeric_limits<float>::denorm_min() : d.y, d.x);
    };
    const float a = std::tan((direction(B - A) + direction(C - A)) / 2);
    const float b = std::tan((direction(B - A) + direction(B - C)) / 2);
    const float x = ((B.y - b * B.x) - (A.y - a * A.x)) / (a - b);
    return {x, A.y - a * A.x + a * x, A.z};
}

std::optional<CommonUtility::Roots> CommonUtility::SolveQuadraticEquation(float a, float b, float c) {
    if (IsApproximatelyZero(a)) {
        if (IsApproximatelyZero(b)) return std::nullopt;
        // Without a square term the equation is linear, and its one root fills both places.
        return Roots{-c / b, -c / b};
    }
    const float D = b * b - 4 * a * c;
    if (D < 0) return std::nullopt;
    const float r1 = (-b - std::sqrt(D)) / (2 * a);
    const float r2 = (-b + std::sqrt(D)) / (2 * a);
    // A negative a swaps the two: -1, 0 and 4 give r1 = 2 and r2 = -2, returned as -2 and 2.
    return Roots{std::min(r1, r2), std::max(r1, r2)};
}

// The longer full side of the bounds, not half of it.
float CommonUtility::ColliderOffset(const Engine::Collider& sourceCollider) {
    const Engine::Rect bounds = sourceCollider.Bounds();
    return std::max(bounds.width, bounds.height);
}

}  // namespace Trazzle
