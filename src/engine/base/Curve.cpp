#include "engine/base/Curve.h"

#include <algorithm>
#include <cmath>

namespace Engine {

Curve Curve::Linear(float fromTime, float fromValue, float toTime, float toValue) {
    const float slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
    return Curve({{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}});
}

Curve Curve::EaseInOut(float fromTime, float fromValue, float toTime, float toValue) {
    return Curve({{fromTime, fromValue, 0, 0}, {toTime, toValue, 0, 0}});
}

float Curve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    if (!(time > keys.front().time)) return keys.front().value;
    if (time >= keys.back().time) return keys.back().value;
    const auto after =
        std::upper_bound(keys.begin(), keys.end(), time, [](float t, const Keyframe& key) { return t < key.time; });
    const Keyframe& b = *after;
    const Keyframe& a = *std::prev(after);
    const float length = b.time - a.time;
    if (!std::isfinite(a.outSlope) || !std::isfinite(b.inSlope)) return a.value;  // a step
    const float t = (time - a.time) / length;
    const float t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.outSlope + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.inSlope;
}

void Curve::Add(Keyframe key) {
    keys.insert(std::upper_bound(keys.begin(), keys.end(), key.time,
                                 [](float t, const Keyframe& other) { return t < other.time; }),
                key);
}

void Curve::SmoothTangents(size_t index, float weight) {
    if (index >= keys.size()) return;
    Keyframe& key = keys[index];
    const auto slope = [](const Keyframe& a, const Keyframe& b) {
        return (b.value - a.value) / std::max(b.time - a.time, 1e-6f);
    };
    const bool hasBefore = index > 0, hasAfter = index + 1 < keys.size();
    const float before = hasBefore ? slope(keys[index - 1], key) : 0;
    const float after = hasAfter ? slope(key, keys[index + 1]) : 0;
    const float smooth = !hasBefore  ? after
                         : !hasAfter ? before
                                     : before * (0.5f - weight / 2) + after * (0.5f + weight / 2);
    key.inSlope = key.outSlope = smooth;
}

}  // namespace Engine
