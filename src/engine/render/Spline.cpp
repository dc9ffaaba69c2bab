/*
 * Keeps the points of an outline and turns them into samples that can be joined by straight lines.
 * SampleInto lays a cubic curve between neighbouring points, and the curve itself chooses its
 * number of steps. Changes to the points raise the version, by which a user can tell that earlier
 * samples are out of date.
 */
#include "engine/render/Spline.h"

namespace Engine {

namespace {

// How far a drawn line may leave the curve, in units.
constexpr float Tolerance = 0.03f;
constexpr int MostSteps = 24;

struct Bezier {
    Vector2 from, first, second, to;

    // The order of the members matters, as first starts from the one before it and so does to. The
    // tangents are added only afterwards, so the ends stay on the points.
    Bezier(const SplinePoint& a, const SplinePoint& b) : from(a.position), first(from), second(b.position), to(second) {
        if (a.mode != TangentMode::Linear) first += a.rightTangent;
        if (b.mode != TangentMode::Linear) second += b.leftTangent;
    }
    Vector2 At(float t) const {
        const float s = 1 - t;
        return from * (s * s * s) + first * (3 * s * s * t) + second * (3 * s * t * t) + to * (t * t * t);
    }
    // The bound on the error of equal steps, counting only how far the control points leave the straight line.
    int Steps() const {
        const Vector2 along = (to - from).Normalized();
        const Vector2 bends[] = {from - first * 2 + second, first - second * 2 + to};
        float bend = 0;
        // Only the way off the straight line counts, unless both ends meet and there is no such
        // line.
        for (Vector2 b : bends) bend = std::max(bend, along == Vector2() ? b.Length() : std::abs(Cross(along, b)));
        // A bend of 1 gives the root of 25, so 5 steps; a straight line gives 0 and still gets 1.
        const float steps = std::ceil(std::sqrt(0.75f * bend / Tolerance));
        // Compared before the cast, since a huge float would not fit into an int.
        return steps < MostSteps ? std::max(1, static_cast<int>(steps)) : MostSteps;
    }
};

}  // namespace

void SplinePoint::Fields(FieldVisitor& visit) { FIELDS(position, mode, leftTangent, rightTangent, height, isCorner); }

void Spline::Clear() {
    if (points.empty()) return;
    points.clear();
    ++version;
}

// An index beyond the end appends the point.
void Spline::Insert(size_t index, const SplinePoint& point) {
    points.insert(points.begin() + static_cast<std::ptrdiff_t>(std::min(index, points.size())), point);
    ++version;
}

void Spline::Remove(size_t index) {
    if (index >= points.size()) return;
    points.erase(points.begin() + static_cast<std::ptrdiff_t>(index));
    ++version;
}

void Spline::SampleInto(std::vector<Sample>& samples) const {
    samples.clear();
    for (size_t i = 0; i < points.size(); ++i) {
        const SplinePoint& point = points[i];
        samples.push_back({point.position, point.height, point.isCorner});
        if (isOpen && i + 1 == points.size()) break;
        const SplinePoint& next = points[(i + 1) % points.size()];
        const Bezier curve(point, next);
        const int steps = curve.Steps();
        // Both ends are left out: the first is already there, and the last is the next point,
        // which the outer loop adds or, in a closed outline, began with.
        for (int step = 1; step < steps; ++step) {
            const float t = static_cast<float>(step) / static_cast<float>(steps);
            samples.push_back({curve.At(t), Lerp(point.height, next.height, t), false});
        }
    }
}

void Spline::Fields(FieldVisitor& visit) {
    FIELDS(points, isOpen);
    if (visit.IsReading()) ++version;
}

}  // namespace Engine
