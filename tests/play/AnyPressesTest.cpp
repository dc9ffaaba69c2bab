#include "app/services/GameServices.h"
#include "app/services/LevelEnvironment.h"
#include "app/shell/TouchManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "levels/flow/LevelsManager.h"
#include "levels/progress/LevelContext.h"
#include "play/PlayTest.h"
#include "publisher/GameCtrl.h"
#include "screens/core/UiScreenManager.h"

using namespace Engine;
using namespace Trazzle;

namespace {

class AnyPressesTest : public PlayTest {
protected:
    void SetUp() override {
        Qe::GameTest::isSkipPlaqueAd = true;
        Qe::GameTest::isSkipVideoAd = true;
        ASSERT_TRUE(WaitForLaunch());
    }

    static int Random(int count) { return Engine::Random::Shared().Range(0, count); }

    // The middles of all buttons that a player sees, in the window.
    static std::vector<Vector2> Places() {
        std::vector<Vector2> places;
        for (const Button* button : Scene::FindAll<Button>()) {
            const Canvas* canvas = Canvas::Of(button->Owner());
            if (!canvas || !button->IsInteractable() || button->Name() == "Leave") continue;
            const Vector2 middle = RectTransform::Of(button->Owner()).WorldRect().Center();
            places.push_back(canvas->WorldToScreen({middle.x, middle.y, 0}));
        }
        return places;
    }
    // Up to three fingers come down in one frame, and go up a little later; or it is the back key.
    static void Press() {
        if (Random(12) == 0) {
            Input::FeedKey(KeyCode::Escape, true);
            Frames(3);
            Input::FeedKey(KeyCode::Escape, false);
        }
        const std::vector<Vector2> places = Places();
        if (places.empty()) return Frames(1);
        const int fingers = 1 + Random(3);
        std::vector<Vector2> pressed;
        for (int i = 0; i < fingers; ++i)
            pressed.push_back(places[static_cast<size_t>(Random(static_cast<int>(places.size())))]);
        for (int i = 0; i < fingers; ++i) Input::FeedTouch(i, TouchPhase::Began, pressed[static_cast<size_t>(i)]);
        Frames(1 + Random(3));
        for (int i = 0; i < fingers; ++i) Input::FeedTouch(i, TouchPhase::Ended, pressed[static_cast<size_t>(i)]);
        Frames(1 + Random(Random(2) ? 3 : 40));
    }
    static std::string OpenScreens() {
        std::string names;
        for (const ScreenType type : ValuesOf<ScreenType>()) {
            if (Ui::UiScreenManager::Instance()->IsScreenActive(type)) names += NameOf(type) + " ";
        }
        return names;
    }
    static bool IsMenu() {
        const LevelContext* context = GameServices::Instance()->LevelEnvironment().Context();
        return context && context->SceneMode() == GameMode::MenuScene;
    }
};

}  // namespace

// Whatever is pressed, and however quickly: the player can go on, in the menu or in a level.
TEST_F(AnyPressesTest, LeaveAWayOn) {
    for (int round = 0; round < 6; ++round) {
        for (int i = 0; i < 12; ++i) Press();
        Play(2);
        const std::string open = OpenScreens();
        SCOPED_TRACE("round " + std::to_string(round) + ": " + open);
        const bool hasMenu = open.find("MainMenu") != std::string::npos;
        ASSERT_TRUE(EventSystem::Current()) << "the input is locked";
        ASSERT_FALSE(Places().empty());
        ASSERT_NE(hasMenu, open.find("Ingame") != std::string::npos);
        ASSERT_EQ(hasMenu, IsMenu());
        ASSERT_TRUE(Clock::TimeScale() > 0 || open.find("Result") != std::string::npos) << "the game stands still";
    }
}
