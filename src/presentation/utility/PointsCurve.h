#pragma once

#include <span>

#include "engine/base/Curve.h"

namespace Trazzle {

// A smooth way through points, a second apart. Led through others, it keeps its room.
class PointsCurve {
public:
    // A flat one has no depth between its points.
    explicit PointsCurve(bool isFlat = false) : isFlat(isFlat) {}

    void LeadThrough(std::span<const Engine::Vector3> points);
    Engine::Vector3 At(float time) const { return {x.Evaluate(time), y.Evaluate(time), isFlat ? 0 : z.Evaluate(time)}; }

private:
    const bool isFlat;
    Engine::Curve x, y, z;
};

}  // namespace Trazzle
