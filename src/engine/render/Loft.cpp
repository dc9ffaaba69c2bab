/*
 * Builds a body ring by ring: the Add methods append corners to one list, and Close then joins
 * them by index, counting on each ring having exactly ringSize corners.
 */
#include "engine/render/Loft.h"

#include <cmath>

namespace Engine {

// Halving and doubling whole numbers drops an odd one: width 2 gives 31.1, then 31, then 30.
// Widths of 0.25 and 9 end at the limits, 12 and 64.
int Loft::RoundCorners(float width) { return static_cast<int>(Clamp(22 * std::sqrt(width), 12, 64)) / 2 * 2; }

void Loft::AddRectangle(Vector2 size, float height) {
    const Vector2 half = size / 2;
    for (const Vector2 way : {Vector2(-1, -1), Vector2(1, -1), Vector2(1, 1), Vector2(-1, 1)})
        points.push_back({half.x * way.x, height, half.y * way.y});
}

void Loft::AddCircle(Vector2 size, float height) {
    for (int i = 0; i < ringSize; ++i) {
        const Vector2 way = Rotated({0.5f, 0}, 360.0f * static_cast<float>(i) / static_cast<float>(ringSize));
        points.push_back({way.x * size.x, height, way.y * size.y});
    }
}

void Loft::Close() {
    if (points.empty()) return;
    const int rings = static_cast<int>(points.size()) / ringSize;
    // The remainder leads from the last corner of a ring back to its first.
    const auto at = [this](int ring, int i) { return static_cast<uint16_t>(ring * ringSize + i % ringSize); };
    for (int ring = 0; ring + 1 < rings; ++ring) {
        for (int i = 0; i < ringSize; ++i)
            faces.push_back({at(ring, i), at(ring + 1, i), at(ring + 1, i + 1), at(ring, i + 1)});
    }
    Face floor, lid;
    for (int i = 0; i < ringSize; ++i) {
        floor.push_back(at(0, i));
        // Walked backwards, so that the lid looks away from the floor.
        lid.push_back(at(rings - 1, ringSize - 1 - i));
    }
    faces.push_back(std::move(floor));
    faces.push_back(std::move(lid));
}

}  // namespace Engine
