/*
 * Keeps one curve for each coordinate, with the point's index as time, so At(1) gives the second
 * point.
 */
#include "presentation/utility/PointsCurve.h"

namespace Trazzle {

static void Fill(Engine::Curve& curve, std::span<const Engine::Vector3> points, float Engine::Vector3::*coordinate) {
    static const Engine::Curve none;
    curve = none;  // keeps its room
    for (size_t i = 0; i < points.size(); ++i) curve.Add({static_cast<float>(i), points[i].*coordinate});
    // A second pass, so that each key has its neighbours in place when it is smoothed.
    for (size_t i = 0; i < points.size(); ++i) curve.SmoothTangents(i);
}

void PointsCurve::LeadThrough(std::span<const Engine::Vector3> points) {
    Fill(x, points, &Engine::Vector3::x);
    Fill(y, points, &Engine::Vector3::y);
    if (!isFlat) Fill(z, points, &Engine::Vector3::z);
}

}  // namespace Trazzle
