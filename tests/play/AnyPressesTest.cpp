#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "levels/flow/Level.h"
#include "levels/flow/LevelsManager.h"
#include "play/PlayTest.h"
#include "presentation/screens/UiScreenManager.h"
#include "publisher/GameCtrl.h"
#include "uikit/core/UiManager.h"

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

    // The middles of all buttons that a player sees, in the window. Rewards that are shut only shake their heads.
    static std::vector<Vector2> Places() {
        std::vector<Vector2> places;
        for (const Button* button : Scene::FindAll<Button>()) {
            const Canvas* canvas = Canvas::Of(button->Owner());
            if (!canvas || !button->IsInteractable() || button->Name() == "Leave" || button->Name() == "Shut") continue;
            const Vector2 middle = RectTransform::Of(button->Owner()).WorldRect().Center();
            const Vector2 place = canvas->WorldToScreen({middle.x, middle.y, 0});
            const std::vector<RaycastResult> hit = EventSystem::RaycastAll(place);
            if (!hit.empty() && hit.front().node->GetAbove<Button>() == button) places.push_back(place);
        }
        return places;
    }
    static void Press(int fingers, int framesDown, int framesAfter) {
        const std::vector<Vector2> places = Places();
        std::vector<Vector2> pressed;
        for (int i = 0; i < fingers && !places.empty(); ++i)
            pressed.push_back(places[static_cast<size_t>(Random(static_cast<int>(places.size())))]);
        for (const TouchPhase phase : {TouchPhase::Began, TouchPhase::Ended}) {
            for (size_t i = 0; i < pressed.size(); ++i) Input::FeedTouch(static_cast<int>(i), phase, pressed[i]);
            Frames(phase == TouchPhase::Began ? framesDown : framesAfter);
        }
    }
    static void PressWildly() {
        if (Random(12) == 0) {
            Input::FeedKey(KeyCode::Escape, true);
            Frames(3);
            Input::FeedKey(KeyCode::Escape, false);
        }
        Press(1 + Random(3), 1 + Random(3), 1 + Random(Random(2) ? 3 : 40));
    }
    static std::string OpenScreens() {
        std::string names;
        for (const ScreenType type : ValuesOf<ScreenType>()) {
            if (Ui::UiScreenManager::Instance()->IsScreenActive(type)) names += NameOf(type) + " ";
        }
        return names;
    }
    // The level waits for the player to draw, and nothing lies above it.
    static bool IsPlaying() {
        const std::string open = OpenScreens();
        const LevelState state = LevelsManager::Instance()->Level().CurrentState();
        return (open == "Ingame " || open == "Ingame TutorialLevelFinger ") && EventSystem::Current() &&
               (state == LevelState::Playing || state == LevelState::Tutorial) && Clock::TimeScale() > 0 &&
               Modules::UiKit::UiManager::Instance()->PopupManager().ActiveItems().empty();
    }
};

}  // namespace

// Whatever is pressed, and however quickly: somebody who then takes his time finds back into a level.
TEST_F(AnyPressesTest, LeaveAWayOn) {
    for (int round = 0; round < 12; ++round) {
        for (int i = 0; i < 12; ++i) PressWildly();
        const std::string open = OpenScreens();
        constexpr int patience = 2000;  // who presses at random needs up to 500
        int presses = 0;
        while (!IsPlaying() && presses++ < patience) Press(1, 3, 60);
        ASSERT_LE(presses, patience) << "in round " << round << " from " << open << "to " << OpenScreens();
    }
}
