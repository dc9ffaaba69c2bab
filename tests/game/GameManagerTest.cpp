#include "EngineTest.h"
#include "game/GameManager.h"
#include "presentation/time/TimeUtility.h"

using namespace Trazzle;

class PauseTest : public EngineTest {
protected:
    PauseTest() : game(Engine::Node::Create("game").Add<GameManager>()) {
        GameManager::OnGamePausedChange.Add([this](bool isPaused) { changes += isPaused ? "paused " : "resumed "; });
    }
    GameManager& game;
    const Engine::Key menu = Engine::Key::Fresh();
    const Engine::Key video = Engine::Key::Fresh();
    std::string changes;
};

TEST_F(PauseTest, LastsUntilTheLastSenderLetsGo) {
    game.SetGamePaused(true, menu);
    game.SetGamePaused(true, video);
    game.SetGamePaused(false, menu);
    EXPECT_TRUE(game.IsGamePaused());
    EXPECT_EQ(Engine::Clock::TimeScale(), 0);
    game.SetGamePaused(false, video);
    EXPECT_EQ(changes, "paused resumed ");
    EXPECT_EQ(Engine::Clock::TimeScale(), 1);
}

TEST_F(PauseTest, ASenderCountsOnce) {
    game.SetGamePaused(true, menu);
    game.SetGamePaused(true, menu);
    game.SetGamePaused(false, video);
    EXPECT_TRUE(game.IsGamePaused());
    game.SetGamePaused(false, menu);
    EXPECT_FALSE(game.IsGamePaused());
}

TEST_F(PauseTest, SlowMotionGoesOnWhereItWas) {
    Engine::Clock::SetTimeScale(0.3f);
    game.SetGamePaused(true, menu);
    game.SetGamePaused(false, menu);
    EXPECT_FLOAT_EQ(Engine::Clock::TimeScale(), 0.3f);
}

// A level may end, or a new one begin, behind an advertisement or the pause screen.
TEST_F(PauseTest, StandsStillWhateverSlowMotionDoes) {
    TimeUtility::PlaySlowmoSequence({{.timeScaleEndValue = 0.2f, .duration = 0.5f}}, &game);
    Play(0.2);
    EXPECT_LT(Engine::Clock::TimeScale(), 1);
    game.SetGamePaused(true, menu);
    Play(0.2);
    EXPECT_EQ(Engine::Clock::TimeScale(), 0) << "the sequence waits";
    TimeUtility::Clear();
    EXPECT_EQ(Engine::Clock::TimeScale(), 0);
    TimeUtility::PlaySlowmoSequence({{.timeScaleEndValue = 0.2f, .duration = 0.5f}}, &game);
    Play(0.2);
    game.SetGamePaused(false, menu);
    EXPECT_EQ(Engine::Clock::TimeScale(), 1) << "of the old slow motion nothing is left, and the new one has not begun";
}
