#include <csignal>
#include <iostream>
#include <set>

#include "CampaignPlay.h"
#include "OwnLevels.h"
#include "engine/ui/UiText.h"
#include "game/ICommonStatisticsService.h"
#include "game/ILevelControllerService.h"
#include "game/IProposalService.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "levels/controllers/LevelTimerController.h"
#include "levels/modes/BirdHuntEnemy.h"
#include "levels/modes/LevelBirdHuntSettings.h"
#include "levels/progress/LevelProgress.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "meta/hunt/BirdHuntController.h"
#include "screens/popups/ExitGamePopup.h"

using namespace Trazzle;
using Engine::Vector2;

namespace {

// The hunt between two levels, from its offer to the level after it.
struct BirdHuntPlayTest : OwnLevels, CampaignPlay {
    using CampaignPlay::Begin;
    using CampaignPlay::Frames;

    static BirdHuntController& Hunts() { return Proposals().BirdHuntController(); }
    static float Coins() { return Currencies().GetEarnedCurrency(CurrencyType::Simple); }
    // Each bandit drops the same.
    static void DropOnly(EnemyBonusType type, float reward) {
        IngameData::Settings().levelBirdHuntSettings->enemyBonusList = {{type, 1, reward}};
    }

    // For a player who has come so far.
    static void OpenOffer() {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, Hunts().MinLevelForPropose());
        ASSERT_NO_FATAL_FAILURE(WinLevel());
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::BonusLevelPropose); }, 10));
        Play(1);
    }
    static void BeginHunt() {
        ASSERT_NO_FATAL_FAILURE(OpenOffer());
        ASSERT_TRUE(Press("Free"));
        ASSERT_TRUE(WaitForState(LevelState::Playing));
    }
    static bool IsHunting() { return Level().CurrentState() == LevelState::Playing; }

    // Those in the picture that nobody has hit.
    static std::vector<BirdHuntEnemy*> Flying() {
        const Engine::Rect view = IngameCamera::Instance()->Camera()->View();
        std::vector<BirdHuntEnemy*> bandits = Engine::Scene::FindAll<BirdHuntEnemy>();
        std::erase_if(bandits, [&view](const BirdHuntEnemy* bandit) {
            return bandit->IsHitted() || !view.Contains(bandit->CurrentPosition());
        });
        return bandits;
    }
    static void Hit(int count) {
        for (; count > 0; --count) {
            ASSERT_TRUE(WaitFor([] { return !Flying().empty(); }, 5));
            Flying().front()->MarkHitted();
        }
    }

    struct Hunter {
        double look;   // seconds before each line
        float ahead;   // of a bandit, in seconds of its flight
        float beside;  // how far two of three lines end beside that place
    };
    // Draws to the nearest one, again and again. Returns how many he has hit.
    static int Hunt(const Hunter& hunter) {
        int lines = 0, hits = 0;
        std::set<const BirdHuntEnemy*> fallen;
        const auto count = [&](float) {
            for (const BirdHuntEnemy* bandit : Engine::Scene::FindAll<BirdHuntEnemy>()) {
                if (!bandit->IsHitted()) fallen.erase(bandit);
                if (bandit->IsHitted()) hits += fallen.insert(bandit).second;
            }
        };
        Engine::Listening listening;
        listening.To(SceneActorLifecycle::OnUpdate, count);
        const float before = Coins();
        const Vector2 bow(0, -42);
        for (; IsHunting(); Play(hunter.look)) {
            const auto bandits = Flying();
            if (bandits.empty()) continue;
            const BirdHuntEnemy& nearest = **std::ranges::min_element(bandits, {}, [&bow](const BirdHuntEnemy* bandit) {
                return (bandit->CurrentPosition() - bow).Length();
            });
            const Vector2 beside(hunter.beside * static_cast<float>(lines++ % 3 - 1), 0);
            const Vector2 way = nearest.Ragdoll2D()->RootBody()->Velocity() * hunter.ahead;
            Draw({bow, nearest.CurrentPosition() + way + beside});
        }
        std::cout << lines << " lines, " << hits << " hits, " << Coins() - before << " coins\n";
        return hits;
    }
};

// One aims at where they are, the other ahead, and in haste.
constexpr BirdHuntPlayTest::Hunter beginner{1, 0, 8}, expert{0.1, 0.6f, 0};

}  // namespace

TEST_F(BirdHuntPlayTest, ABeginnerHitsOftenInHisFirstHunt) {
    ASSERT_NO_FATAL_FAILURE(BeginHunt());
    EXPECT_GE(Hunt(beginner), 7);
}

TEST_F(BirdHuntPlayTest, AnExpertHitsMoreInAFastOne) {
    Hunts().SetShowsCount(10);
    ASSERT_NO_FATAL_FAILURE(BeginHunt());
    EXPECT_GE(Hunt(expert), 12);
}

TEST_F(BirdHuntPlayTest, WhatIsHitIsPaidOnceAndTheRoadGoesOnWhereItWas) {
    DropOnly(EnemyBonusType::SoftCurrency, 5);
    ASSERT_FALSE(Hunts().IsAvailable(GameMode::Draw));
    ASSERT_NO_FATAL_FAILURE(OpenOffer());
    const float before = Coins(), ofLevel = Progress()->TotalCurrencyPerLevelEnd(CurrencyType::Simple);
    ASSERT_TRUE(Press("Free"));
    ASSERT_TRUE(WaitForState(LevelState::Playing));
    ASSERT_NO_FATAL_FAILURE(Hit(3));
    ASSERT_TRUE(WaitFor(&IsResultOpen, 40)) << "the others get away";
    EXPECT_EQ(Coins() - before, 15);
    EXPECT_EQ(Progress()->TotalCurrencyPerLevelEnd(CurrencyType::Simple), ofLevel + 15);
    EXPECT_EQ(Progress()->CurrencyPerLevelEnd(CurrencyType::Simple), 0) << "paid again";
    EXPECT_TRUE(CanPress("Multiply")) << "a video makes more of it";
    EXPECT_TRUE(WaitFor(&GoOn, 60));
    EXPECT_EQ(Context()->LevelId(), TitleOf(2));
    EXPECT_FALSE(Hunts().IsAvailable(GameMode::Draw));
}

TEST_F(BirdHuntPlayTest, WhoRefusesSeesTheResultOfHisLevel) {
    ASSERT_NO_FATAL_FAILURE(OpenOffer());
    Play(2);
    EXPECT_TRUE(Hunts().IsAvailable(GameMode::Draw)) << "a game that ends here has lost him the hunt";
    ASSERT_TRUE(Press("Close"));
    ASSERT_TRUE(WaitFor(&IsResultOpen, 5));
    EXPECT_FALSE(Hunts().IsAvailable(GameMode::Draw));
    EXPECT_TRUE(Engine::Scene::FindAll<BirdHuntEnemy>().empty());
    EXPECT_TRUE(WaitFor(&GoOn, 60));
    EXPECT_EQ(Context()->LevelId(), TitleOf(2));
}

TEST_F(BirdHuntPlayTest, ItsTimeRunsDownAndNobodyCanLoseIt) {
    DropOnly(EnemyBonusType::Time, 2);
    ASSERT_NO_FATAL_FAILURE(BeginHunt());
    const auto shown = [] { return Engine::Scene::Find("Seconds")->Get<Engine::UiText>()->Text(); };
    EXPECT_EQ(shown(), "15");
    Play(4);
    EXPECT_EQ(shown(), "11");
    Hit(1);
    Frames(1);
    EXPECT_EQ(shown(), "13");
    const Vector2 hero = Controllers().Target().GetShooters().front()->CurrentPosition();
    Draw({hero, hero + Vector2(0, 60), hero + Vector2(20, 60), hero});  // back to himself
    EXPECT_TRUE(IsHunting());
    for (const char* button : {"Pause", "Reload", "Skip"}) EXPECT_FALSE(CanPress(button)) << button;
    const std::string left = shown();
    Ui::ExitGamePopup::ShowScreen();
    Play(3);
    EXPECT_EQ(shown(), left) << "it runs out while he is asked";
    ASSERT_TRUE(Press("Stay"));
    Play(8);
    EXPECT_TRUE(IsHunting());
    ASSERT_TRUE(WaitFor(&IsResultOpen, 10));
    EXPECT_EQ(Progress()->LevelResultState(), LevelResult::ProposalEnd);
}

// Every ten levels or so, as the remote values say.
TEST_F(BirdHuntPlayTest, ComesAgainAfterSomeLevels) {
    std::vector<int> hunts;
    for (int level = 1; level <= 40; ++level) {
        Statistics().SetLevelsFinishedCount(GameMode::Draw, level - 1);
        UnloadLevel();
        LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
        const bool isDue = Hunts().IsAvailable(GameMode::Draw);
        Level().FinishPlayLevel();
        if (!isDue) continue;
        Hunts().MarkProposed(GameMode::Draw);
        hunts.push_back(level);
    }
    EXPECT_EQ(hunts, (std::vector{12, 22, 32}));
}

// The first run ends in the middle of the hunt.
TEST(BirdHuntKillTest, WhatWasHitIsKeptWhenTheGameIsKilled) {
    const OwnLevels levels;
    char pattern[] = "/tmp/trazzle-test-XXXXXX";
    const std::string folder = mkdtemp(pattern);
    int pipe[2];
    ASSERT_EQ(::pipe(pipe), 0);
    const auto tell = [&pipe] {
        const float coins = BirdHuntPlayTest::Coins();
        if (write(pipe[1], &coins, sizeof coins) != sizeof coins) _exit(3);
    };
    const auto hear = [&pipe] {
        float coins = -1;
        return read(pipe[0], &coins, sizeof coins) == sizeof coins ? coins : -1;
    };
    const auto end = [](pid_t game) {
        ::kill(game, SIGKILL);
        waitpid(game, nullptr, 0);
    };
    const pid_t hunt = BirdHuntPlayTest::Begin(folder, [&tell] {
        BirdHuntPlayTest::DropOnly(EnemyBonusType::SoftCurrency, 5);
        BirdHuntPlayTest::BeginHunt();
        tell();
        BirdHuntPlayTest::Hit(3);
        BirdHuntPlayTest::Frames(2);
        tell();
        pause();
    });
    const float before = hear(), won = hear();
    end(hunt);
    EXPECT_EQ(won - before, 15);
    const pid_t next = BirdHuntPlayTest::Begin(folder, [&tell] {
        tell();
        EXPECT_FALSE(BirdHuntPlayTest::Hunts().IsAvailable(GameMode::Draw)) << "it pays again";
        pause();
    });
    EXPECT_EQ(hear(), won);
    end(next);
    std::filesystem::remove_all(folder);
}
