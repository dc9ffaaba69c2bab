#pragma once

#include "liveops/season_league/LiveOpsEventController.h"

namespace Trazzle {

// Base of the large events, each with a button on the menu.
// PROVISIONAL: none ever begins.
class LiveOpsProposeController : public LiveOpsEventController {};

}  // namespace Trazzle
