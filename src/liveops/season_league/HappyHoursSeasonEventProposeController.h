#pragma once

#include "liveops/season_league/LiveOpsEventController.h"

namespace Trazzle {

// The hours in which the season event gives more.
// PROVISIONAL: it never begins.
class HappyHoursSeasonEventProposeController final : public LiveOpsEventController {
public:
    float GetPlayerMultipliedPoints(float value) const { return value; }
};

}  // namespace Trazzle
