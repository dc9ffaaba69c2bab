#include "Attempts.h"
#include "LevelPlayTest.h"
#include "app/records/PlayerData.h"
#include "app/services/GameServices.h"
#include "app/services/PlayerStatisticService.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "screens/core/UiScreenManager.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

class CampaignTest : public LevelPlayTest {
protected:
    CampaignTest() : LevelPlayTest(1) {}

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
    // Closes advertisements, takes no gifts, and presses whatever leads to the next level. True when that one is there.
    static bool GoOn() {
        if (Level().CurrentState() == LevelState::Playing) return true;
        Play(1);
        if (GameManager::Instance()->IsGamePaused()) {
            Press("Close");
        } else if (IsResultOpen()) {
            Press("Next") || Press("Skip");
        } else {
            Press("Play");
        }
        return false;
    }
    static bool IsResultOpen() { return UiScreenManager::Instance()->IsScreenActive(ScreenType::Result); }
};

// From the first level to the last and on to the first one again, by touch alone.
TEST_F(CampaignTest, ThePlayerGetsThroughTheWholeGame) {
    for (const Attempt& solution : solutions) {
        SCOPED_TRACE(solution.level);
        ASSERT_TRUE(WaitForState(LevelState::Playing)) << Engine::NameOf(Level().CurrentState());
        Play(0.5);
        for (const Path& path : solution.Paths()) Draw(path);
        ASSERT_TRUE(WaitForState(LevelState::EndPlaying));
        WaitFor([] { return IsResultOpen() || Level().CurrentState() != LevelState::EndPlaying; }, 5);
        if (!IsResultOpen()) continue;  // straight to the second half of the level
        EXPECT_TRUE(WaitFor(&GoOn, 60)) << "nothing leads on";
    }
    EXPECT_TRUE(WaitForState(LevelState::Playing));
    PlayerData& player = GameServices::Instance()->PlayerStatisticService().PlayerData();
    EXPECT_EQ(player.GetModeCurrentIndex(GameMode::Draw), static_cast<int>(std::size(solutions)));
}

}  // namespace
