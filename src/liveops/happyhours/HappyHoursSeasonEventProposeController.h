#pragma once

#include "game/IngameData.h"
#include "liveops/LiveOpsEventController.h"
#include "liveops/happyhours/HappyHoursVisualSettings.h"

namespace Trazzle {

// The hours in which the season event gives more.
// PROVISIONAL: it never begins.
class HappyHoursSeasonEventProposeController final : public LiveOpsEventController {
public:
    const HappyHoursVisualSettings* VisualSettings() const {
        return IngameData::Settings().seasonEvent.happyHoursVisualSettings.Get();
    }
    float GetPlayerMultipliedPoints(float value) const { return value; }
};

}  // namespace Trazzle
