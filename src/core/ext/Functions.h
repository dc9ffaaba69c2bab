#pragma once

#include <array>
#include <vector>

#include "engine/base/Math.h"

namespace Modules {

// Bezier curves. Sampled ones leave out the start and end with the end point.
struct Bezier {
    using Point = Engine::Vector3;

    static Point GetLinearPoint(Point start, Point end, float t) { return start + (end - start) * t; }
    static Point GetQuadraticPoint(Point start, Point end, Point pivot, float t);
    static Point GetCubicPoint(Point start, Point end, Point pivot1, Point pivot2, float t);

    static std::vector<Point> GetLinearCurve(Point start, Point end, int pointsCount);
    static std::vector<Point> GetQuadraticCurve(Point start, Point end, Point pivot, int pointsCount);
    // Bent to the right of the way for a positive curviness: by so many halves of the distance.
    static std::vector<Point> GetQuadraticCurve(Point start, Point end, float curviness, int pointsCount);
    static std::vector<Point> GetCubicCurve(Point start, Point end, Point pivot1, Point pivot2, int points);
};

// The real roots of a x^3 + b x^2 + c x + d = 0; a is not 0.
struct CubicFunction {
    static std::vector<float> Solutions(float a, float b, float c, float d);
};

// The roots of x^4 + b x^3 + c x^2 + d x + e = 0. One that is not real is not a number.
struct QuadraticFunction {
    static std::array<float, 4> Solutions(float a, float b, float c, float d, float e);
};

}  // namespace Modules
