#pragma once

#include "app/content/IngameData.h"
#include "liveops/season_league/HappyHoursVisualSettings.h"
#include "liveops/season_league/LiveOpsEventController.h"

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
