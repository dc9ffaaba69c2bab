#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "game/SceneActorLifecycle.h"
#include "game/Shortcuts.h"
#include "game/player/PlayerData.h"
#include "levels/flow/Level.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelProgressObserver.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class LevelFlowTest : OwnLevels, public PlayTest {
protected:
    LevelFlowTest() { EXPECT_TRUE(WaitForState(LevelState::Playing)); }

    static LevelState State() { return LevelsManager::Instance()->Level().CurrentState(); }
    static bool WaitForState(LevelState state) {
        return WaitFor([state] { return LevelsManager::HasFoundInstance() && State() == state; }, 10);
    }
    static bool WaitForScreen(ScreenType type) {
        return WaitFor([type] { return UiScreenManager::Instance()->IsScreenActive(type); });
    }
    static int NextIndex() { return Player().GetModeCurrentIndex(GameMode::Draw); }
};

TEST_F(LevelFlowTest, AWonLevelLeadsOverItsResultToTheMenuAndTheNextOne) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    EXPECT_EQ(State(), LevelState::EndPlaying);
    ASSERT_TRUE(WaitForScreen(ScreenType::Result));
    EXPECT_EQ(NextIndex(), 0) << "the level is still there behind its result";
    Play(1);
    UiScreenManager::Instance()->HideScreen(ScreenType::Result);
    ASSERT_TRUE(WaitForScreen(ScreenType::MainMenu));
    EXPECT_EQ(Context()->SceneMode(), GameMode::MenuScene);
    EXPECT_EQ(NextIndex(), 1);
}

TEST_F(LevelFlowTest, AWinCountsWhenThePlayerClosesTheGameOnItsResult) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    ASSERT_TRUE(WaitForScreen(ScreenType::Result));
    SceneActorLifecycle::OnQuit.Raise();
    EXPECT_EQ(NextIndex(), 1);
}

TEST_F(LevelFlowTest, ALostLevelStaysUntilThePlayerRepeatsIt) {
    LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
    ASSERT_TRUE(WaitForScreen(ScreenType::Result));
    Play(2);
    EXPECT_EQ(State(), LevelState::EndPlaying);
    LevelProgressObserver::TriggerLevelReload();
    UiScreenManager::Instance()->HideScreen(ScreenType::Result);
    ASSERT_TRUE(WaitForState(LevelState::Playing));
    EXPECT_EQ(Context()->Index(), 0);
    EXPECT_EQ(NextIndex(), 0);
}

TEST_F(LevelFlowTest, TheFirstResultCounts) {
    std::vector<LevelResult> results;
    LevelProgressObserver::OnLevelStateChanged.Add([&](LevelResult result) { results.push_back(result); });
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    LevelsManager::Instance()->CompleteLevel(LevelResult::Lose);
    LevelsManager::Instance()->CompleteLevel(LevelResult::IngameSkip);
    EXPECT_EQ(results, std::vector{LevelResult::Complete});
}

TEST_F(LevelFlowTest, TheMenuStandsInForALevelThatIsNotThere) {
    LevelsManager::Instance()->UnloadLevel();
    LevelsManager::Instance()->LoadLevel(GameMode::BoltwingLegacyAcid, 0);
    LevelsManager::Instance()->PlayLevel();
    EXPECT_EQ(Context()->SceneMode(), GameMode::MenuScene);
    EXPECT_TRUE(UiScreenManager::Instance()->IsScreenActive(ScreenType::MainMenu));
    EXPECT_EQ(State(), LevelState::Initialized);
}

// While its screens are still coming in.
TEST_F(LevelFlowTest, ALevelThatEndsAtOnceDoesNotBeginToPlay) {
    const std::pair<LevelResult, LevelState> cases[] = {{LevelResult::Leave, LevelState::Initialized},
                                                        {LevelResult::Lose, LevelState::EndPlaying}};
    for (const auto& [result, state] : cases) {
        for (const int frames : {10, 20, 30}) {
            LevelsManager::Instance()->UnloadLevel();
            LevelsManager::Instance()->LoadLevel(GameMode::Draw, 0);
            LevelsManager::Instance()->PlayLevel();
            Frames(frames);
            LevelsManager::Instance()->CompleteLevel(result);
            Play(2);
            EXPECT_EQ(State(), state) << Engine::NameOf(result) << " after " << frames;
            UiScreenManager::Instance()->HideAll(true);
        }
    }
}

class SublevelTest : OwnLevels, public LevelPlayTest {
protected:
    SublevelTest() : OwnLevels(Levels{{"draw_006", "draw_007"}}), LevelPlayTest(6) {}
};

TEST_F(SublevelTest, LeadsStraightToTheNextOne) {
    const LevelContext* first = Context();
    ASSERT_FALSE(first->IsEndOfLevel());
    LevelsManager::Instance()->CompleteLevel(LevelResult::Complete);
    ASSERT_TRUE(WaitForState(LevelState::Playing));
    EXPECT_FALSE(UiScreenManager::Instance()->IsScreenActive(ScreenType::Result));
    EXPECT_FALSE(UiScreenManager::Instance()->IsScreenActive(ScreenType::MainMenu));
}

}  // namespace
