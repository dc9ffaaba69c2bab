#pragma once

#include "game/types/LeagueType.h"

namespace Trazzle {

// The leagues are ordered by their values: Wooden is everybody's first, Gold the last.
struct LeagueExtensions {
    // None counts as the one before the first.
    static bool IsPreviousLeagueAvailable(LeagueType league) { return league > LeagueType::None; }
    static LeagueType GetPreviousLeague(LeagueType league);
    static bool IsNextLeagueAvailable(LeagueType league) { return league < LeagueType::Gold; }
    // The last one is followed by itself.
    static LeagueType GetNextLeague(LeagueType league);
    static bool IsLeagueHigher(LeagueType thisLeague, LeagueType otherLeague) { return thisLeague < otherLeague; }
};

}  // namespace Trazzle
