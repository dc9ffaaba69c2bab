#pragma once

#include <vector>

#include "engine/base/Math.h"

namespace Trazzle {

struct LineSmoother {
    // Bends the line softly through all its points, with new points in between about so far apart.
    static std::vector<Engine::Vector3> SmoothLine(const std::vector<Engine::Vector3>& points, float segmentSize);
};

}  // namespace Trazzle
