/*
 * Adds the offset of the moment to a remembered origin in each frame, so that nothing adds up and
 * the node ends at that origin.
 */
#include "engine/animation/WobbleRun.h"

#include <algorithm>

namespace Engine {

// Out and back again at least.
size_t WobbleRun::SwingCount(float seconds, float vibrato) {
    return static_cast<size_t>(std::max(RoundToInt(seconds * vibrato), 2));
}

void WobbleRun::Begin() { origin = written = ((*node).*access.read)(); }

void WobbleRun::Show(double time, bool) {
    const Vector3 found = ((*node).*access.read)();
    // Somebody else has written in between, and their change moves the origin: written 7 and found
    // 8 turn an origin of 5 into 6.
    if (!(found == written)) origin += found - written;
    ((*node).*access.write)(origin + Offset(time));
    written = ((*node).*access.read)();
}

Vector3 WobbleRun::Offset(double time) const {
    if (time <= 0 || time >= duration) return {};
    const float swing = static_cast<float>(time / duration) * static_cast<float>(swings.size());
    const size_t to = std::min(static_cast<size_t>(swing), swings.size() - 1);
    const float part = swing - static_cast<float>(to);
    const Vector3 from = to == 0 ? Vector3() : swings[to - 1];
    // The factor is flat at both ends, so one swing joins the next without a jerk.
    const Vector3 offset = LerpUnclamped(from, swings[to], part * part * (3 - 2 * part));
    return isSnapping ? Vector3(std::round(offset.x), std::round(offset.y), std::round(offset.z)) : offset;
}

}  // namespace Engine
