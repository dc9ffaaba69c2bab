#include <csignal>
#include <random>

#include "LevelPlayTest.h"
#include "SpoiledSave.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/ILevelEnvironment.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"

using namespace Trazzle;

namespace {

// What the player owns.
struct Won {
    int levels = 0;
    float coins = 0;
};

// One who wins level after level, and tells of it.
struct Winner : LevelPlayTest {
    using LevelPlayTest::Begin;
    using LevelPlayTest::Start;

    static Won Owned() {
        const IPlayerStatisticService& player = GameServices::Instance()->PlayerStatisticService();
        return {player.PlayerData().GetModeCurrentIndex(GameMode::Draw),
                player.CurrencyData().GetEarnedCurrency(CurrencyType::Simple)};
    }
    static void Tell(int pipe, Won won) {
        if (write(pipe, &won, sizeof won) != sizeof won) _exit(3);
    }
    // Gifts would blur what the levels have paid.
    static void RefuseGifts() {
        using Prefs = Modules::General::CustomPlayerPrefs;
        for (const char* gift : {"ua_roulette_allow", "ua_shop_result_allow", "ua_premium_shop_result_allow",
                                 "ua_forcemeter_allow", "ua_bird_hunt_allow", "is_roulette_free_spin_available"})
            Prefs::SetBool(gift, false);
        SwitchEventsOff();
    }
    // First what an earlier run has left, then each win as soon as it shows.
    static void Play(int pipe) {
        RefuseGifts();
        Tell(pipe, Owned());
        while (WaitFor(&GoOn, 60)) {
            LevelProgressObserver::TriggerCurrencyCollect(CurrencyType::Simple, 5);
            LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
            const ILevelEnvironment& environment = GameServices::Instance()->LevelEnvironment();
            const float pay = environment.Context()->IsEndOfLevel()
                                  ? environment.Progress()->CurrencyPerLevelEnd(CurrencyType::Simple)
                                  : 0;
            const Won before = Owned();
            Tell(pipe, {before.levels + 1, before.coins + pay});
        }
    }
};

}  // namespace

// At random moments, among them the start, a repair and the sight of "COMPLETE!". TRAZZLE_KILLS says how often.
TEST(KillsTest, WhatWasWonStaysWon) {
    const char* wanted = std::getenv("TRAZZLE_KILLS");
    const int kills = wanted ? std::atoi(wanted) : 10;
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
    std::minstd_rand random(wanted ? std::random_device()() : 1);
    const auto upTo = [&random](int most) { return static_cast<int>(random() % static_cast<unsigned>(most)); };

    Won won;
    int starts = 0, wins = 0;
    for (int kill = 0; kill < kills; ++kill) {
        SCOPED_TRACE(kill);
        const bool isRepaired = kill % 5 == 4;
        if (isRepaired) {
            ASSERT_TRUE(SpoiledSave::Make(folder + "/preferences.db"));
        }
        int pipe[2];
        ASSERT_EQ(::pipe(pipe), 0);
        const pid_t game = Winner::Begin(folder, [&pipe] { Winner::Play(pipe[1]); });
        close(pipe[1]);

        Won told;
        const auto hear = [&] { return read(pipe[0], &told, sizeof told) == sizeof told; };
        const auto take = [&] {
            EXPECT_GE(told.levels, won.levels);
            EXPECT_GE(told.coins, won.coins);
            if (told.levels == won.levels && won.levels > 0) {
                EXPECT_EQ(told.coins, won.coins);
            }
            won = told;
        };
        if (isRepaired && kill % 2) {
            usleep(static_cast<useconds_t>(upTo(60'000)));
        } else if (hear()) {
            ++starts;
            take();
            for (int level = upTo(3); level >= 0 && hear(); --level, ++wins) take();
            if (kill % 3 == 0) {
                const pid_t second = fork();
                if (second == 0) _exit(Winner::Start(folder) ? 1 : 0);
                int isRefused = 0;
                waitpid(second, &isRefused, 0);
                EXPECT_EQ(isRefused, 0) << "two games at once";
            }
            usleep(static_cast<useconds_t>(upTo(150'000)));
        }
        ::kill(game, SIGKILL);
        int status = 0;
        waitpid(game, &status, 0);
        EXPECT_TRUE(WIFSIGNALED(status)) << "the game has ended by itself";
        while (hear()) take();
        close(pipe[0]);
    }
    std::filesystem::remove_all(folder);
    EXPECT_GE(starts, kills * 3 / 4);
    EXPECT_GE(wins, starts);
    std::printf("%d kills, %d starts, %d levels won, %.0f coins\n", kills, starts, won.levels, won.coins);
}
