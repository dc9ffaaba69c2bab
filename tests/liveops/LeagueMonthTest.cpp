#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "game/ICommonStatisticsService.h"
#include "game/IProposalService.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "liveops/league/LeagueProposeController.h"
#include "meta/rewards/Rewards.h"
#include "play/EarlyEvents.h"
#include "screens/RoadTest.h"

using namespace Trazzle;

namespace {

// What a start of the game finds.
struct Found {
    int events = 0;
    int owed = 0;  // events whose reward has not been claimed
    float coins = 0;
    LeagueType reached = LeagueType::None;
    float reward = 0;  // coins for the place in which the visit ends
};

// Somebody who looks in now and then, wins every league, and closes the game at any moment.
struct Guest : RoadTest {
    using PlayTest::Begin;

    static LeagueProposeController& League() { return Proposals().LeagueProposeController(); }
    static int Owed() {
        const std::string held = Modules::General::CustomPlayerPrefs::GetString("league_saved_reward_data_info");
        int count = 0;
        for (size_t at = held.find("liveOpsId"); at != held.npos; at = held.find("liveOpsId", at + 1)) ++count;
        return count;
    }
    static float NextReward() {
        ChestType chest = ChestType::None;
        float coins = 0;
        const LeagueLeaderBoard& board = League().LeaderBoard();
        const int place = board.CurrentPlayerPosition();
        for (const RewardRef& reward :
             League().RewardController().GetFinishedEventRewards(place, board.LeagueType(), chest)) {
            const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
            if (currency && currency->currencyType == CurrencyType::Simple) coins += currency->value;
        }
        return coins;
    }
    // He leaves every rival without a skull.
    static void Win() {
        League().AttemptStartProposal();
        League().AddSkulls(40);
        for (LeaderBoardItem* item : League().LeaderBoard().Items()) {
            if (item->ItemType() == LeaderBordItemType::Bot) item->Reset();
        }
        League().LeaderBoard().BotController().AddSkulls(0);
        League().LeaderBoard().UpdateLeaderList();
        Engine::PreferenceStore::Save();
    }
    // The game opens its menu by itself, which claims what the league owes.
    static void Visit(int pipe, int frames, bool isPlaying) {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, 40);
        Found found{League().ShowsCount(), Owed(), Currencies().GetEarnedCurrency(CurrencyType::Simple),
                    League().LeagueReachController().ReachedLeague()};
        Frames(frames);
        if (isPlaying) Win();
        if (League().IsActive()) found.reward = NextReward();
        Frames(1);
        if (write(pipe, &found, sizeof found) != sizeof found) _exit(3);
        _exit(0);  // nothing is told of the end
    }
};

}  // namespace

TEST(LeagueMonthTest, PaysEachEventOnce) {
    const EarlyEvents early;
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
    const Engine::DateTime start(2026, 3, 1, 18, 0, 0, Engine::DateTimeKind::Utc);
    Found last;
    float reward = 0;
    int visits = 0;
    for (int day = 0; day <= 32; ++day) {
        if ((day > 11 && day < 15) || day == 21) continue;  // without a look at the game
        for (const bool isPlaying : {false, true}) {
            SCOPED_TRACE(Engine::Format("day {0}, visit {1}", day, visits));
            const int shownDay = day == 8 ? 2 : day;  // the clock is turned back
            const Engine::DateTime now = start + Engine::TimeSpan::FromHours(24 * shownDay + 0.1 * visits);
            int pipe[2];
            ASSERT_EQ(::pipe(pipe), 0);
            const int frames = isPlaying ? 60 : visits / 2;
            const pid_t game = Guest::Begin(
                folder, [&] { Guest::Visit(pipe[1], frames, isPlaying); }, now);
            close(pipe[1]);
            Found found;
            ASSERT_EQ(read(pipe[0], &found, sizeof found), static_cast<ssize_t>(sizeof found));
            close(pipe[0]);
            int result = 0;
            waitpid(game, &result, 0);
            ASSERT_EQ(result, 0);

            const int paid = (found.events - found.owed) - (last.events - last.owed);
            EXPECT_TRUE(paid == 0 || paid == 1) << paid;
            if (visits > 0) {
                EXPECT_EQ(found.coins, last.coins + static_cast<float>(paid) * reward);
            }
            EXPECT_GE(found.reached, last.reached);
            if (found.reward > 0) reward = found.reward;
            last = found;
            ++visits;
        }
    }
    std::filesystem::remove_all(folder);
    EXPECT_GE(last.events, 6);
    EXPECT_LE(last.owed, 1) << "only that of the running event";
    EXPECT_EQ(last.reached, LeagueType::Gold);
}
