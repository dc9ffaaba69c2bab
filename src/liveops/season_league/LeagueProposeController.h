#pragma once

#include "liveops/season_league/LiveOpsProposeController.h"

namespace Trazzle {

// The league against other players.
// PROVISIONAL: it never begins.
class LeagueProposeController final : public LiveOpsProposeController {
public:
    bool IsSkullsCollectAvailable() const { return false; }
};

}  // namespace Trazzle
