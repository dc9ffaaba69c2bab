#pragma once

#include "game/IngameData.h"
#include "liveops/LiveOpsEventController.h"
#include "liveops/happyhours/HappyHoursVisualSettings.h"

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
