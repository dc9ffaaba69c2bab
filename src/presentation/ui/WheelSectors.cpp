/*
 * Tells for a wheel of equal sectors which colour a sector has and how far to turn to reach it.
 */
#include "presentation/ui/WheelSectors.h"

namespace Trazzle {

Engine::Color WheelSectors::FindSegmentColor(int index) const {
    if (alternationSegmentColors.empty()) return {};
    return alternationSegmentColors[static_cast<size_t>(index) % alternationSegmentColors.size()];
}

// Sector 2 of 45 degrees with one extra round: 45 * 2.5 + 360 = 472.5.
float WheelSectors::AngleForSegment(int index) const {
    return anglesLimitForSegment * (0.5f + static_cast<float>(index)) +
           static_cast<float>(additionalRoundsForSpin) * 360;
}

}  // namespace Trazzle
