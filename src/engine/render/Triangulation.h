#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Math.h"

namespace Engine {

// Cuts the area inside an outline into triangles. Keeps its working memory, so that an outline that is cut anew every
// frame costs no allocation.
class Triangulation {
public:
    // Three places in the outline for each triangle, counter-clockwise, valid until the next call. The outline may run
    // either way, be concave, and hold repeated or collinear points; where it crosses itself it is covered roughly.
    std::span<const uint16_t> Cut(std::span<const Vector2> outline);

private:
    // Keeps the places of the points that matter, counter-clockwise.
    void TakeCorners();
    // For outlines that run once to the right and once back, as a liquid's surface does. False for all others.
    bool CutMonotone();
    void CutEars();
    bool IsEar(size_t corner) const;
    Vector2 At(size_t corner) const { return outline[corners[corner]]; }
    void Emit(size_t a, size_t b, size_t c);

    std::span<const Vector2> outline;
    std::vector<uint16_t> corners;
    std::vector<uint16_t> sweep;  // corners from left to right
    std::vector<uint16_t> stack;
    std::vector<uint16_t> before;  // neighbours among the corners that are left
    std::vector<uint16_t> after;
    std::vector<uint16_t> triangles;
};

}  // namespace Engine
