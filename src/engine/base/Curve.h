#pragma once

#include <vector>

#include "engine/base/Fields.h"

namespace Engine {

struct Keyframe {
    static constexpr const char* Tag = "Keyframe";

    float time = 0;
    float value = 0;
    float inSlope = 0;
    float outSlope = 0;

    void Fields(FieldVisitor& visit) {
        FIELDS(time, value);
        visit("inTangent", inSlope);
        visit("outTangent", outSlope);
    }
    bool operator==(const Keyframe&) const = default;
};

// A value over time: cubic between the keys, constant outside them.
class Curve {
public:
    static constexpr const char* Tag = "AnimationCurve";

    Curve() = default;
    explicit Curve(std::vector<Keyframe> keys) : keys(std::move(keys)) {}
    static Curve Linear(float fromTime, float fromValue, float toTime, float toValue);
    // Starts and ends level: 3t^2 - 2t^3 between the two points.
    static Curve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);
    static Curve Constant(float value) { return Curve({{0, value, 0, 0}}); }

    // 0 without keys.
    float Evaluate(float time) const;
    // The time of the last key.
    float Duration() const { return keys.empty() ? 0 : keys.back().time; }
    bool IsEmpty() const { return keys.empty(); }
    const std::vector<Keyframe>& Keys() const { return keys; }
    // Keeps the keys in order of time.
    void Add(Keyframe key);
    // Makes the slope at a key run on smoothly. Weight -1 and 1 lean to the neighbour before and after.
    void SmoothTangents(size_t index, float weight = 0);

    void Fields(FieldVisitor& visit) { FIELDS(keys); }
    bool operator==(const Curve&) const = default;

private:
    std::vector<Keyframe> keys;
};

}  // namespace Engine
