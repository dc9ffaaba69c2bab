#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "game/Shortcuts.h"
#include "game/content/AbTestData.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/LevelFinisherExtension.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

// What follows a level, for a player whom no event calls.
class LevelFinishersTest : OwnLevels, public LevelPlayTest {
protected:
    LevelFinishersTest() : OwnLevels({{"draw_001"}, {"draw_002"}, {"draw_003"}, {"draw_006", "draw_007"}}), LevelPlayTest(1) {
        Trazzle::Level::OnLevelStateChanged.Add(
            [this](LevelState state) { finishes += state == LevelState::Finished; });
    }

    static bool IsOpen(ScreenType type) { return UiScreenManager::Instance()->IsScreenActive(type); }
    static void End(LevelResult result) { LevelsManager::Instance()->CompleteLevel(result); }
    static void CloseResult() {
        ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
        Play(1);
        UiScreenManager::Instance()->HideScreen(ScreenType::Result);
        Play(0.7);
    }
    void ExpectMenu() {
        EXPECT_TRUE(WaitFor([] { return IsOpen(ScreenType::MainMenu); }));
        EXPECT_EQ(finishes, 1);
    }
    void ExpectLevel(int number) {
        EXPECT_TRUE(WaitFor(
            [number] {
                return Context() && Context()->Index() == number - 1 && Level().CurrentState() == LevelState::Playing;
            },
            5));
        EXPECT_FALSE(IsOpen(ScreenType::Result) || IsOpen(ScreenType::MainMenu));
        EXPECT_EQ(finishes, 1);
    }

    int finishes = 0;
};

TEST_F(LevelFinishersTest, WhoLeavesIsInTheMenu) {
    End(LevelResult::Leave);
    ExpectMenu();
}

TEST_F(LevelFinishersTest, WhoBeginsAgainIsInTheSameLevel) {
    End(LevelResult::Reload);
    ExpectLevel(1);
}

TEST_F(LevelFinishersTest, ASkippedLevelHasAResult) {
    End(LevelResult::IngameSkip);
    CloseResult();
    ExpectMenu();
}

TEST_F(LevelFinishersTest, TheNextLevelFollowsWhereTheMenuIsNotWanted) {
    RemoteValues().menuReturnType = MenuReturnType::Default;
    End(LevelResult::Complete);
    CloseResult();
    ExpectLevel(2);
}

TEST_F(LevelFinishersTest, ALostLevelThatIsSkippedCountsAsDone) {
    End(LevelResult::Lose);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
    LevelProgressObserver::TriggerLevelSkip();
    CloseResult();
    EXPECT_EQ(finishes, 0) << "the result of a done level comes first";
    CloseResult();
    ExpectMenu();
}

TEST_F(LevelFinishersTest, ALostPartOfALevelThatIsSkippedLeadsToTheNextPart) {
    LoadLevel(6);
    ASSERT_FALSE(Context()->IsEndOfLevel());
    End(LevelResult::Lose);
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }));
    LevelProgressObserver::TriggerLevelSkip();
    CloseResult();
    ExpectLevel(2);
}

TEST_F(LevelFinishersTest, SkippingGoesOnWithWhatThePlayerHasReached) {
    LoadLevel(3);
    SkipLevelFinisher finisher;
    finisher.FinishLevel({&Level(), &Trazzle::Level::FinishPlayLevel});
    ExpectLevel(1);
}

}  // namespace
