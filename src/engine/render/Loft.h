#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// The form of a simple body in space: rings of equally many corners, from the foot up, and what lies between them.
struct Loft {
    using Face = std::vector<uint16_t>;  // corners, clockwise from outside

    int ringSize = 0;
    std::vector<Vector3> points;
    std::vector<Face> faces;  // the strips from ring to ring, one ring after the other; then the floor and the lid

    // An even number that makes a circle look round. Large ones need more.
    static int RoundCorners(float width);
    // The first corner of a rectangle lies at the front on the left.
    void AddRectangle(Vector2 size, float height);
    void AddCircle(Vector2 size, float height);
    // After the last ring: makes the faces.
    void Close();
};

}  // namespace Engine
