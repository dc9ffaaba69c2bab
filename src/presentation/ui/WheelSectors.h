#pragma once

#include <vector>

#include "engine/base/Fields.h"
#include "engine/base/Math.h"

namespace Trazzle {

// How a wheel of fortune is divided. The first sector begins at its top, and the others follow clockwise.
class WheelSectors {
public:
    // White without colours; few of them repeat around the wheel.
    Engine::Color FindSegmentColor(int index) const;
    // By which the wheel turns until the middle of the sector stands at the top, in degrees.
    float AngleForSegment(int index) const;
    // So many of them fill the wheel.
    bool HasRoomFor(int count) const { return Engine::Approximately(anglesLimitForSegment * float(count), 360); }

    void Fields(Engine::FieldVisitor& visit) {
        FIELDS(alternationSegmentColors, anglesLimitForSegment, additionalRoundsForSpin);
    }

private:
    std::vector<Engine::Color> alternationSegmentColors;
    float anglesLimitForSegment = 45;  // of one sector
    int additionalRoundsForSpin = 0;   // in front of every halt
};

}  // namespace Trazzle
