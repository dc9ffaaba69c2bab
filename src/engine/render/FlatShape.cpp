/*
 * Turns convex outlines into triangles with a soft border, and makes such outlines from loose
 * points. Points gathered with AddCircle can go through FindHull, whose result has the order that
 * Fill needs. Fill appends, so several shapes share the two lists until Clear.
 */
#include "engine/render/FlatShape.h"

#include <algorithm>

namespace Engine {

void FlatShape::Clear() {
    vertices.clear();
    indices.clear();
}

void FlatShape::Fill(const Outline& outline, Color color, float pixel, float outward) {
    const size_t count = outline.size();
    if (count < 3) return;
    const size_t first = vertices.size();
    // Two rings: corner i in full colour, and its partner at count + i with alpha 0.
    vertices.resize(first + count * 2);
    const uint32_t inner = Vertex::Pack(color), outer = Vertex::Pack(color.WithAlpha(0));
    const auto add = [&](std::initializer_list<size_t> corners) {
        for (const size_t corner : corners) indices.push_back(static_cast<uint16_t>(first + corner));
    };
    for (size_t i = 0; i < count; ++i) {
        const size_t next = (i + 1) % count;
        const Vector2 before = (outline[i] - outline[(i + count - 1) % count]).Normalized();
        const Vector2 after = (outline[next] - outline[i]).Normalized();
        // Moves both edges at the corner outwards by 1: between the directions (1, 0) and (0, 1)
        // it is (1, -1). The limit of 0.5 keeps sharp corners from reaching far out.
        const Vector2 out = Vector2(before.y + after.y, -before.x - after.x) / std::max(1 + Dot(before, after), 0.5f);
        vertices[first + i] = {Vector3(outline[i] + out * (outward - pixel / 2)), {}, inner, {}};
        vertices[first + count + i] = {Vector3(outline[i] + out * (outward + pixel / 2)), {}, outer, {}};
        add({i, count + i, count + next, i, count + next, next});
        // The inside is a fan around corner 0, which fits convex outlines only.
        if (i >= 2) add({0, i - 1, i});
    }
}

void FlatShape::AddCircle(Outline& points, Vector2 center, float radius, int corners) {
    if (radius <= 0) return points.push_back(center);
    for (int i = 0; i < corners; ++i)
        points.push_back(center + Rotated({radius, 0}, 360.0f / static_cast<float>(corners) * static_cast<float>(i)));
}

void FlatShape::FindHull(Outline& points, Outline& hull) {
    hull.clear();
    if (points.empty()) return;
    std::sort(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    const auto add = [&hull](Vector2 point, size_t fixed) {
        // Not above 0 means no turn to the left, so points along a straight edge are dropped, too.
        const auto turn = [&] { return Cross(hull.back() - hull[hull.size() - 2], point - hull[hull.size() - 2]); };
        while (hull.size() > fixed && turn() <= 0) hull.pop_back();
        hull.push_back(point);
    };
    for (Vector2 point : points) add(point, 1);
    const size_t lower = hull.size();
    for (size_t i = points.size() - 1; i > 0; --i) add(points[i - 1], lower);
    // The way back ends at the first point, which is already there. A single point leaves an empty
    // hull, which Fill skips.
    hull.pop_back();
}

}  // namespace Engine
