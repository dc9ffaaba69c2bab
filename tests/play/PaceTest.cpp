#include "Attempts.h"
#include "LevelPlayTest.h"
#include "OwnLevels.h"
#include "engine/animation/Tweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "game/ILevelControllerService.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/shooters/Shooter.h"
#include "levels/targets/shooters/ShootersInputLevelController.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/level/RewardFlight.h"

using namespace Trazzle;
using Ui::UiScreenManager;

namespace {

struct Player {
    const char* name;
    double secondsToReact;
    double most;  // from the last hit to the next drawing
};
void PrintTo(const Player& player, std::ostream* out) { *out << player.name; }

// The way from a won level to the next drawing, by the game's clock.
class PaceTest : OwnLevels, public LevelPlayTest, public testing::WithParamInterface<Player> {
protected:
    PaceTest() : OwnLevels({{"draw_001"}, {"draw_002"}}), LevelPlayTest(1) {}

    static bool IsOpen(ScreenType type) { return UiScreenManager::Instance()->IsScreenActive(type); }
    static bool IsCounting() {
        return std::ranges::any_of(Engine::Scene::FindAll<Ui::RewardFlight>(),
                                   [](auto* flight) { return Engine::Tweens::IsRunning(flight); });
    }
    static void Tap(Engine::Vector2 place) {
        for (const Engine::TouchPhase phase : {Engine::TouchPhase::Began, Engine::TouchPhase::Ended}) {
            Engine::Input::FeedTouch(0, phase, place);
            Frames(1);
        }
    }
    // Again and again, until it helps.
    template <class Condition>
    static bool Press(const std::string& name, Condition hasHelped) {
        for (int tries = 0; tries < 300 && !hasHelped(); ++tries) {
            const auto buttons = Engine::Scene::FindAll<Engine::Button>();
            const auto button =
                std::ranges::find_if(buttons, [&](const auto* each) { return each->Owner().Name() == name; });
            if (button == buttons.end()) {
                Frames(1);
            } else {
                const Engine::Node& node = (*button)->Owner();
                Tap(Engine::Canvas::Of(node)->WorldToScreen(node.Position()));
            }
        }
        return hasHelped();
    }
};

TEST_P(PaceTest, TheNextDrawingBeginsSoon) {
    bool isDrawing = false;
    ShootersInputLevelController::OnStartDraw.Add([&](Shooter*, Engine::Vector2) { isDrawing = true; });
    std::string steps;
    double last = 0;
    const auto note = [&](const char* step) {
        steps += Engine::Format("{0} {1:F2}, ", step, Engine::Clock::UnscaledTime() - last);
        last = Engine::Clock::UnscaledTime();
    };

    for (const DrawnLine& stroke : Attempts::Solution("draw_001").Strokes()) Draw(stroke);
    ASSERT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    const double hit = last = Engine::Clock::UnscaledTime();
    ASSERT_TRUE(WaitFor([] { return IsOpen(ScreenType::Result); }, 10));
    note("result");
    const double pause = GetParam().secondsToReact;
    if (pause > 0) {
        WaitFor([] { return !IsCounting(); });
        note("counted");
    }
    Play(pause);
    ASSERT_TRUE(Press("Next", [] { return IsOpen(ScreenType::MainMenu); }));
    note("menu");
    Play(pause);
    isDrawing = false;
    ASSERT_TRUE(Press("Play", [] { return !IsOpen(ScreenType::MainMenu); }));
    note("left");
    const Engine::Vector2 hand = Attempts::Solution("draw_002").Strokes().front().points.front();
    const auto* camera = IngameCamera::Instance()->Camera();
    for (int tries = 0; tries < 300 && !isDrawing; ++tries) Tap(camera->WorldToScreen({hand.x, hand.y, 0}).XY());
    note("drawing");
    EXPECT_TRUE(isDrawing);
    EXPECT_LE(Engine::Clock::UnscaledTime() - hit, GetParam().most) << steps;
}

class StagePaceTest : OwnLevels, public LevelPlayTest {
protected:
    StagePaceTest() : OwnLevels({{"draw_006", "draw_007"}, {Attempts::All().fights.front().level}}), LevelPlayTest(6) {}

    // Seconds until the first hero can be taken hold of.
    static double WaitForDrawing() {
        bool isDrawing = false;
        ShootersInputLevelController::OnStartDraw.Add([&](Shooter*, Engine::Vector2) { isDrawing = true; });
        const double begin = Engine::Clock::UnscaledTime();
        while (!isDrawing && Engine::Clock::UnscaledTime() < begin + 10) {
            const auto& shooters = GameServices::Instance()->LevelControllerService().Target().GetShooters();
            if (shooters.empty() || !shooters.front()) {
                Frames(1);
                continue;
            }
            const Engine::Vector2 hand = shooters.front()->Owner().Position().XY() + Engine::Vector2(0, 12);
            Touch(Engine::TouchPhase::Began, hand);
            Touch(Engine::TouchPhase::Ended, hand);
        }
        return Engine::Clock::UnscaledTime() - begin;
    }
};

TEST_F(StagePaceTest, TheSecondHalfOfALevelComesSoon) {
    for (const DrawnLine& stroke : Attempts::Solution("draw_006").Strokes()) Draw(stroke);
    ASSERT_TRUE(WaitForState(LevelState::AllTargetsHitted));
    EXPECT_LE(WaitForDrawing(), 2.2);
}

TEST_F(StagePaceTest, ABossIsSoonBack) {
    const Fight& fight = Attempts::All().fights.front();
    LoadOrderedLevel(fight.level);
    ASSERT_TRUE(WaitFor([] { return TouchManager::Instance()->IsEnabled(); }, 10));
    Play(0.5);
    for (const DrawnLine& stroke : Attempt::Read(fight.stages[0])) Draw(stroke);
    ASSERT_TRUE(WaitForState(LevelState::StageChanging));
    EXPECT_LE(WaitForDrawing(), 3);
}

constexpr Player players[] = {{"without haste", 0.25, 4}, {"in haste", 0, 3}};
INSTANTIATE_TEST_SUITE_P(Players, PaceTest, testing::ValuesIn(players));

}  // namespace
