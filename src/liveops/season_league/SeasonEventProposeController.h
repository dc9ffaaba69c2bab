#pragma once

#include "liveops/season_league/LiveOpsProposeController.h"

namespace Trazzle {

// The season event with its pass and its reward tracks.
// PROVISIONAL: it never begins.
class SeasonEventProposeController final : public LiveOpsProposeController {};

}  // namespace Trazzle
