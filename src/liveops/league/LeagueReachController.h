#pragma once

#include "game/types/LeagueType.h"

namespace Trazzle {

// The highest league that the player has reached, and whether he has been told of it. Both are saved.
class LeagueReachController final {
public:
    // A new player is in the first one.
    LeagueReachController();

    LeagueType ReachedLeague() const;
    bool WasNewLeagueReached() const;

    // Gives the league; true once after each rise.
    bool TryClaimNewReachedLeague(LeagueType& league);
    // Only a higher one counts.
    void SetupNewLeague(LeagueType newLeague);
};

}  // namespace Trazzle
