/*
 * Keeps the reached league and the flag for an untold rise in the player preferences, with no copy
 * in memory, so each question reads the store. SetupNewLeague raises both, and
 * TryClaimNewReachedLeague lowers the flag.
 */
#include "liveops/league/LeagueReachController.h"

#include "core/store/CustomPlayerPrefs.h"

namespace Trazzle {

using Prefs = Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* reachedLeagueKey = "league_reached_league";
constexpr const char* wasNewLeagueReachedKey = "league_new_league_was_reached";

}  // namespace

LeagueReachController::LeagueReachController() {
    // The league key alone marks a known player; his saved flag is then left untouched.
    if (Prefs::HasKey(reachedLeagueKey)) return;
    Prefs::SetEnumValue(reachedLeagueKey, LeagueType::Wooden);
    Prefs::SetBool(wasNewLeagueReachedKey, false);
}

LeagueType LeagueReachController::ReachedLeague() const {
    return Prefs::GetEnumValue(reachedLeagueKey, LeagueType::Wooden);
}
bool LeagueReachController::WasNewLeagueReached() const { return Prefs::GetBool(wasNewLeagueReachedKey); }

bool LeagueReachController::TryClaimNewReachedLeague(LeagueType& league) {
    // Filled in even when the answer is false, so the caller can use the league either way.
    league = ReachedLeague();
    if (!WasNewLeagueReached()) return false;
    Prefs::SetBool(wasNewLeagueReachedKey, false);
    return true;
}

void LeagueReachController::SetupNewLeague(LeagueType newLeague) {
    // An equal league is refused too, so winning again in the last league, whose next is itself,
    // announces nothing.
    if (newLeague <= ReachedLeague()) return;
    Prefs::SetBool(wasNewLeagueReachedKey, true);
    Prefs::SetEnumValue(reachedLeagueKey, newLeague);
}

}  // namespace Trazzle
