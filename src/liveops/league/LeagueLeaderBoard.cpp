/*
 * Keeps the ranking of the player and his bots and chooses which bots gain skulls while he plays.
 * The rows belong to the bot controller and to playerData; items only points at them, and
 * lidersListId holds their ids in ranked order. Places are looked up in that list, so they are as
 * old as the last UpdateLeaderList. A new board replaces the bots first, then collects the rows,
 * ranks them and activates some, in that order.
 */
#include "liveops/league/LeagueLeaderBoard.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Math.h"
#include "engine/base/Random.h"
#include "liveops/league/LeagueExtensions.h"
#include "liveops/league/LeagueProposeController.h"

namespace Trazzle {

namespace {

// So many of the bots that play with the player stand near him.
constexpr float nearShare = 0.33f;
// Bounds the random draws: for 3 wanted bots there are at most 15 draws, so the loop ends even
// when too few inactive bots are left, and fewer may then be activated.
constexpr int attemptsForOne = 5;

// Whoever is drawn in vain costs an attempt; the last of the list is never drawn.
void ActivateRandom(const std::vector<LeaderBoardItem*>& rows, int count) {
    if (rows.empty()) return;
    for (int attempts = attemptsForOne * count; attempts > 0 && count > 0; --attempts) {
        const int index = Engine::Random::Shared().Range(0, static_cast<int>(rows.size()) - 1);
        LeaderBoardItem& row = *rows[static_cast<size_t>(index)];
        // The player's own row can be in the list, and a bot activated by an earlier call must not
        // be counted twice.
        if (row.IsActive() || row.ItemType() != LeaderBordItemType::Bot) continue;
        row.SetActive(true);
        --count;
    }
}

}  // namespace

// The bot controller receives this board while it is still being built. It is declared as the last
// member, so the lists and playerData already exist by then.
LeagueLeaderBoard::LeagueLeaderBoard(LeagueProposeController& league, PlayerLiveOpsLeagueData& itsRecord,
                                     BotSettings* botSettings, ITimeValidator& timeValidator)
    : controller(league), record(itsRecord), playerData(record), botController(botSettings, *this, timeValidator) {
    botController.Initialize();
    Initialize();
}

void LeagueLeaderBoard::Initialize() {
    items.clear();
    // Without bots there is no board at all: even the player's row is left out, and his place is
    // NoPosition.
    if (botController.AllBots().empty()) return;
    for (const auto& bot : botController.AllBots()) items.push_back(bot.get());
    items.push_back(&playerData);
    UpdateLeaderList();
    SetActiveBots();
}

void LeagueLeaderBoard::StartNewBoard() {
    record.SetShouldShowLeagueApplyScreen(controller.ShowsCount() == 0);
    record.SetShouldShowPreviewScreen(false);
    // Must precede GeneratedBots, which is given this league. The board keeps it for the whole
    // event, even if the reached league rises at the end.
    record.SetLeagueType(controller.LeagueReachController().ReachedLeague());
    // The pointers are dropped before their bots are replaced, so nothing can rank through
    // dangling rows meanwhile.
    items.clear();  // of the bots that go
    botController.GeneratedBots(record.LeagueType());
    Initialize();
}

void LeagueLeaderBoard::Reset() { playerData.Reset(); }

// Places

bool LeagueLeaderBoard::IsRunning() const { return controller.IsActive(); }

void LeagueLeaderBoard::UpdateLeaderList() {
    lidersListId.clear();
    if (items.empty()) return;
    std::vector<const LeaderBoardItem*> ranked(items.begin(), items.end());
    // Equal counts keep the order of items, where the player is last: with 50, 80 and the player's
    // 50, he gets place 2.
    std::ranges::stable_sort(ranked, std::ranges::greater(), &LeaderBoardItem::SkullsCount);
    for (const LeaderBoardItem* row : ranked) lidersListId.push_back(row->Id());
    controller.SetLeading(CurrentPlayerPosition() == 0);
}

int LeagueLeaderBoard::GetPosition(const std::string& id) const {
    const auto found = std::ranges::find(lidersListId, id);
    return found != lidersListId.end() ? static_cast<int>(found - lidersListId.begin()) : NoPosition;
}

bool LeagueLeaderBoard::IsChangeBoardPosition() const {
    return IsRunning() && !items.empty() && CurrentPlayerPosition() != PreviousLeaderBoardPosition();
}

bool LeagueLeaderBoard::IsChangePlayerSkullCount() const {
    return !Engine::Approximately(playerData.SkullsCount(), SkullsCountOnPreviousLeaderboardShow()) &&
           PreviousLeaderBoardPosition() > 0;
}

bool LeagueLeaderBoard::IsNextLeagueAchived(const std::string& id) {
    // Ranks first, so that the answer rests on current skulls. Places count from 0: a setting of 3
    // lets places 0 to 2 rise. An id that is not on the board has the largest int as its place and
    // fails.
    UpdateLeaderList();
    return controller.IsMechanicAvailable() && LeagueExtensions::IsNextLeagueAvailable(record.LeagueType()) &&
           GetPosition(id) < controller.Settings().CountPositionForNextLeagueAchived;
}

// Who plays while the player does: some around his place, the others anywhere.
void LeagueLeaderBoard::SetActiveBots() {
    if (items.empty()) return;
    const int count = botController.Settings().countBotsPerSession;
    // Rounded to the nearest whole number: 10 bots per session give 3 near ones and leave 7 for
    // the whole board.
    const int nearCount = static_cast<int>(std::nearbyint(static_cast<float>(count) * nearShare));
    const int place = CurrentPlayerPosition();
    const int last = static_cast<int>(items.size()) - 1;
    int above = std::min(place, nearCount);
    int below = 2 * nearCount - above;
    // Near the bottom, rows missing below are made up above. With nearCount 3 and the player last
    // at place 19 of 0 to 19, below falls from 3 to 0 and above grows from 3 to 6.
    if (place + below > last) {
        below = last - place;
        above += nearCount - below;
    }
    // Keeps the positions used below inside the ranked list, also on a board shorter than the
    // wanted neighbourhood.
    above = std::clamp(above, 0, place);
    below = std::clamp(below, 0, last - place);

    std::vector<LeaderBoardItem*> nearRows;
    const auto addAt = [&](int position) {
        const std::string& id = lidersListId[static_cast<size_t>(position)];
        // The search needs no check for failure, because the ranked ids were taken from these same
        // items.
        nearRows.push_back(*std::ranges::find(items, id, [](const LeaderBoardItem* row) { return row->Id(); }));
    };
    for (int i = 1; i <= above; ++i) addAt(place - i);
    for (int i = 1; i <= below; ++i) addAt(place + i);
    ActivateRandom(nearRows, nearCount);
    ActivateRandom(items, count - nearCount);
}

}  // namespace Trazzle
