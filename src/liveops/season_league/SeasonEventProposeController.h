#pragma once

#include "liveops/season_league/LiveOpsProposeController.h"

namespace Trazzle {

// The season event with its pass and its reward tracks.
// PROVISIONAL: it never begins.
class SeasonEventProposeController final : public LiveOpsProposeController {
public:
    bool ShouldCollectPoints() const { return false; }
    float PointsPerLevelEnd() const { return 0; }
};

}  // namespace Trazzle
