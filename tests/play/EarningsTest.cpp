#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "engine/text/TextRenderer.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "levels/progress/LevelProgress.h"
#include "levels/progress/LevelProgressObserver.h"

using namespace Trazzle;

namespace {

// Three coins on the way to the only enemy.
class EarningsTest : OwnLevels, public LevelPlayTest {
protected:
    EarningsTest() : LevelPlayTest(1) {}

    static float Coins() { return Progress()->TotalCurrencyPerLevelEndWithoutBonus(CurrencyType::Simple); }
    static void GoToTheMenu() {
        Press("Pause");
        Rest(1);
        Press("Menu");
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
    }
    const Path overTheEnemy{{-32, -42}, {-20, -34}, {-5, -27}, {8, -27}, {20, 0}, {30, 20}};
    const Path toTheEnemy{{-32, -42}, {-20, -34}, {-5, -27}, {12, -27}, {28, -32}};
};

TEST_F(EarningsTest, CoinsOfAnAttemptThatFailedAreTakenBack) {
    Draw(overTheEnemy);
    Play(1);
    EXPECT_EQ(Coins(), 15);
    Touch(Engine::TouchPhase::Began, overTheEnemy.front());
    EXPECT_EQ(Coins(), 0);
    EXPECT_EQ(Engine::Scene::Find<Engine::TextRenderer>(), nullptr) << "nor is their amount shown any longer";
}

TEST_F(EarningsTest, AWonLevelPaysForCoinsForTheKillAndForItsEnd) {
    Draw(toTheEnemy);
    ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
    EXPECT_EQ(Coins(), 15 + 10 + 50);
}

TEST_F(EarningsTest, WhoGoesToTheMenuWhileItIsCelebratedHasWonIt) {
    const float before = Currencies().GetEarnedCurrency(CurrencyType::Simple);
    Draw(toTheEnemy);
    ASSERT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    GoToTheMenu();
    EXPECT_EQ(Currencies().GetEarnedCurrency(CurrencyType::Simple), before + 15 + 10 + 50);
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), 1);

    ASSERT_TRUE(WaitFor(&GoOn, 20));
    GoToTheMenu();
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), 1) << "the next one was only begun";
}

TEST_F(EarningsTest, AJumpToAnotherLevelWinsNone) {
    Draw(toTheEnemy);
    ASSERT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    LevelsManager& levels = *LevelsManager::Instance();
    levels.UnloadLevel();
    levels.LoadLevel(GameMode::Draw, 0);
    levels.PlayLevel();
    Play(1);
    GoToTheMenu();
    EXPECT_EQ(Player().GetModeCurrentIndex(GameMode::Draw), 0);
}

TEST_F(EarningsTest, ASkippedLevelPaysNothingButItsKills) {
    Draw(overTheEnemy);
    Play(1);
    LevelsManager::Instance()->CompleteLevel(LevelResult::IngameSkip);
    EXPECT_EQ(Coins(), 0);
}

}  // namespace
