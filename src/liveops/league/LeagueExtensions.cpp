/*
 * Steps one league up or down by the number behind the enum, so the values must stay consecutive;
 * past either end it logs and returns None or the unchanged league instead of failing.
 */
#include "liveops/league/LeagueExtensions.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

using Modules::General::CustomDebug;

LeagueType LeagueExtensions::GetPreviousLeague(LeagueType league) {
    if (IsPreviousLeagueAvailable(league)) return static_cast<LeagueType>(static_cast<int>(league) - 1);
    CustomDebug::Log("Previous league is not available. Returned default value");
    return LeagueType::None;
}

LeagueType LeagueExtensions::GetNextLeague(LeagueType league) {
    if (IsNextLeagueAvailable(league)) return static_cast<LeagueType>(static_cast<int>(league) + 1);
    CustomDebug::Log("Next league is not available. Returned current value");
    return league;
}

}  // namespace Trazzle
