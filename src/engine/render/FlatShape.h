#pragma once

#include <vector>

#include "engine/render/DrawList.h"

namespace Engine {

// Convex outlines of one colour each, in a plane: what bodies look like when they are drawn in flat tones.
struct FlatShape {
    using Outline = std::vector<Vector2>;

    // Towards the light: from above, a little from the left, before the scene.
    static inline const Vector3 Light = Vector3(-0.5f, 0.8f, -0.45f).Normalized();

    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;

    // Counter-clockwise, pushed out by a distance. The border is softened over a pixel.
    void Fill(const Outline& outline, Color color, float pixel, float outward = 0);
    void Clear();

    // The corners of a circle, or its centre alone.
    static void AddCircle(Outline& points, Vector2 center, float radius, int corners);
    // The outer border of all points, counter-clockwise. Sorts them.
    static void FindHull(Outline& points, Outline& hull);
};

}  // namespace Engine
