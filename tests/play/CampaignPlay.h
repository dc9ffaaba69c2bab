#pragma once

#include <ranges>

#include "Attempts.h"
#include "BonusLevelPlay.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/Shortcuts.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/progress/LevelContext.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"

// A player who knows every level, and finds the way from one to the next by touch alone.
class CampaignPlay : public BonusLevelPlay {
protected:
    CampaignPlay() : BonusLevelPlay(1) { Qe::GameTest::isAdSimulated = true; }

    // A short one brings nothing.
    static void WatchVideo(double seconds) {
        ASSERT_TRUE(WaitFor([] { return Trazzle::GameManager::Instance()->IsGamePaused(); }));
        Rest(seconds);
        ASSERT_TRUE(Press("Close"));
    }
    // All its stages, until its result or what is offered before that.
    static void WinLevel() {
        for (bool isEnd = false; !isEnd;) {
            ASSERT_TRUE(WaitForState(Trazzle::LevelState::Playing)) << Engine::NameOf(Level().CurrentState());
            isEnd = Trazzle::Context()->IsEndOfLevel();
            ASSERT_NO_FATAL_FAILURE(WinStage());
        }
    }
    static void WinStage() {
        using namespace Trazzle;
        Play(0.5);
        const LevelContext& context = *Context();
        const std::string title = context.LevelId();
        SCOPED_TRACE(title);
        context.IsBonusLevel() ? TakeRewards() : context.IsBossLevel() ? Defeat(title) : Solve(title);
        ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
        WaitFor([] { return IsResultOpen() || Level().CurrentState() != LevelState::EndPlaying; }, 5);
    }
    static void Solve(const std::string& title) {
        for (const DrawnLine& stroke : Attempts::Solution(title).Strokes()) Draw(stroke);
    }
    static void Defeat(const std::string& title) {
        using namespace Trazzle;
        for (const std::string& drawings : Attempts::FightOf(title).stages) {
            ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10)) << "the boss does not come";
            Play(1);
            const int stage = LevelStageController::CurrentStageIndex();
            const auto isHit = [stage] {
                return Level().CurrentState() == LevelState::AllTargetsHitted ||
                       LevelStageController::CurrentStageIndex() > stage;
            };
            // A rocket may come in between; then he tries again.
            for (int attempt = 0; attempt < 3 && !isHit(); ++attempt) {
                for (const DrawnLine& stroke : Attempt::Read(drawings)) Draw(stroke);
                WaitFor(isHit);
            }
            EXPECT_TRUE(isHit());
        }
    }
    static void TakeRewards() {
        using namespace Trazzle;
        for (int stage = 0; stage < BonusLevelController::StagesCount; ++stage) {
            ASSERT_TRUE(WaitForStage(stage));
            ASSERT_TRUE(WaitForSlowMotion());
            DrawThrough(PlacesInTheAir());
        }
    }
};
