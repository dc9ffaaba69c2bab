#pragma once

#include "liveops/season_league/LiveOpsEventController.h"

namespace Trazzle {

// The hours in which the league gives more.
// PROVISIONAL: it never begins.
class HappyHoursLeagueProposeController final : public LiveOpsEventController {
public:
    float GetPlayerMultipliedSkulls(float value) const { return value; }
};

}  // namespace Trazzle
