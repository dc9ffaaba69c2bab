#pragma once

#include "liveops/season_league/LiveOpsProposeController.h"

namespace Trazzle {

// The event that strings the aiming modes together on a map.
// PROVISIONAL: it never begins.
class BoltwingProposeController final : public LiveOpsProposeController {};

}  // namespace Trazzle
