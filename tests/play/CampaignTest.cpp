#include "Attempts.h"
#include "BonusLevelPlay.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/ILevelEnvironment.h"
#include "game/player/PlayerData.h"
#include "game/player/PlayerStatisticService.h"
#include "levels/controllers/LevelStageController.h"
#include "levels/progress/LevelContext.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class CampaignTest : public BonusLevelPlay {
protected:
    CampaignTest() : BonusLevelPlay(1) {}

    // False when there is no such button.
    static bool Press(const std::string& name) {
        for (const auto* button : Engine::Scene::FindAll<Engine::Button>()) {
            const Engine::Node& node = button->Owner();
            if (node.Name() != name) continue;
            const Engine::Vector2 place = Engine::Canvas::Of(node)->WorldToScreen(node.Position());
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Began, place);
            Frames(3);
            Engine::Input::FeedTouch(0, Engine::TouchPhase::Ended, place);
            Frames(3);
            return true;
        }
        return false;
    }
    // Closes advertisements, takes what is free, and presses whatever leads to the next level. True when that one is
    // there.
    static bool GoOn() {
        if (Level().CurrentState() == LevelState::Playing) return true;
        Play(1);
        if (GameManager::Instance()->IsGamePaused()) {
            Press("Close");
        } else if (IsOpen(ScreenType::SpinReward)) {
            Press("Apply");
        } else if (IsOpen(ScreenType::SpinRoulette)) {
            Press("Free") || Press("Close");
        } else if (IsOpen(ScreenType::Roulette)) {
            Press("Open") || Press("Next");
        } else if (IsResultOpen()) {
            Press("Next") || Press("Skip");
        } else {
            Press("Play");
        }
        return false;
    }
    static void Solve(const std::string& title) {
        const auto* solution =
            std::ranges::find_if(solutions, [&](const Attempt& each) { return TitleOf(each.level) == title; });
        ASSERT_NE(solution, std::end(solutions)) << "nobody knows how";
        for (const Path& path : solution->Paths()) Draw(path);
    }
    static void Defeat(const std::string& title) {
        const auto* fight = std::ranges::find_if(fights, [&](const Fight& each) { return each.level == title; });
        ASSERT_NE(fight, std::end(fights)) << "nobody knows how";
        for (const char* drawings : fight->stages) {
            ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10)) << "the boss does not come";
            Play(1);
            const int stage = LevelStageController::CurrentStageIndex();
            for (const Path& path : Attempt{0, "", drawings}.Paths()) Draw(path);
            EXPECT_TRUE(WaitFor([stage] {
                return Level().CurrentState() == LevelState::AllTargetsHitted ||
                       LevelStageController::CurrentStageIndex() > stage;
            }));
        }
    }
    static void TakeRewards() {
        for (int stage = 0; stage < BonusLevelController::StagesCount; ++stage) {
            ASSERT_TRUE(WaitForStage(stage));
            ASSERT_TRUE(WaitForSlowMotion());
            DrawThrough(PlacesInTheAir());
        }
    }
    static bool IsOpen(ScreenType type) { return UiScreenManager::Instance()->IsScreenActive(type); }
    static bool IsResultOpen() { return IsOpen(ScreenType::Result); }
};

// From the first level to the last and on to the first one again, by touch alone.
TEST_F(CampaignTest, ThePlayerGetsThroughTheWholeGame) {
    const auto& order = GameServices::Instance()->LevelOrderService();
    const int count = order.FindLevelsCount(GameMode::Draw);
    for (int index = 0; index < count; ++index) {
        const std::string title = order.FindDataWithoutOverflowCheck(GameMode::Draw, index)->NameId;
        SCOPED_TRACE(title);
        ASSERT_TRUE(WaitForState(LevelState::Playing)) << Engine::NameOf(Level().CurrentState());
        Play(0.5);
        const LevelContext& context = *GameServices::Instance()->LevelEnvironment().Context();
        context.IsBonusLevel() ? TakeRewards() : context.IsBossLevel() ? Defeat(title) : Solve(title);
        ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
        WaitFor([] { return IsResultOpen() || Level().CurrentState() != LevelState::EndPlaying; }, 5);
        if (!IsResultOpen()) continue;  // straight to the second half of the level
        EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
    }
    EXPECT_TRUE(WaitForState(LevelState::Playing));
    PlayerData& player = GameServices::Instance()->PlayerStatisticService().PlayerData();
    EXPECT_EQ(player.GetModeCurrentIndex(GameMode::Draw), count);
}

}  // namespace
