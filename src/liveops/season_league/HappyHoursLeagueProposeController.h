#pragma once

#include "app/content/IngameData.h"
#include "liveops/season_league/HappyHoursVisualSettings.h"
#include "liveops/season_league/LiveOpsEventController.h"

namespace Trazzle {

// The hours in which the league gives more.
// PROVISIONAL: it never begins.
class HappyHoursLeagueProposeController final : public LiveOpsEventController {
public:
    const HappyHoursVisualSettings* VisualSettings() const {
        return IngameData::Settings().league.happyHoursVisualSettings.Get();
    }
    float GetPlayerMultipliedSkulls(float value) const { return value; }
};

}  // namespace Trazzle
