#include "PlayTest.h"
#include "engine/render/Graphics.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"

using namespace Trazzle;
using Engine::TouchPhase;
using Engine::Vector2;

// A level with a button over the lower half of its screen.
class TouchTest : public PlayTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(WaitForLaunch());
        auto& screens = *Ui::UiScreenManager::Instance();
        screens.HideAll(true);
        AnimatorScreen* screen = screens.ShowScreen(ScreenType::Ingame);
        ASSERT_TRUE(screen);
        Engine::Node& button = Engine::Node::Create("button", &screen->Owner());
        auto& place = button.Add<Engine::RectTransform>();
        place.SetAnchors({0, 0}, {1, 0.5f});
        place.SetSizeDelta({});
        button.Add<Engine::UiImage>();
        button.Add<Engine::Button>();
        Play(1);

        TouchManager::OnBeganTouchAnywhere.Add([this] { heard += "anywhere "; });
        TouchManager::OnEndTouchAnywhere.Add([this] { heard += "nowhere "; });
        TouchManager::OnFirstTouch.Add([this](Vector2) { heard += "first "; });
        TouchManager::OnBegan.Add([this](Vector2) { heard += "began "; });
        TouchManager::OnMove.Add([this](Vector2) { heard += "moved "; });
        TouchManager::OnEnded.Add([this](bool isSuccess, Vector2) { heard += isSuccess ? "ended " : "lost "; });
    }

    void Touch(TouchPhase phase, Vector2 place) {
        Engine::Input::FeedTouch(0, phase, place);
        Frames(1);
    }

    const Vector2 sky{270, 700};
    const Vector2 button{270, 300};
    std::string heard;
};

TEST_F(TouchTest, ADrawingBeginsWhereTheFingerComesDown) {
    Touch(TouchPhase::Began, sky);
    Touch(TouchPhase::Moved, sky + Vector2(10, 0));
    Touch(TouchPhase::Ended, sky + Vector2(10, 0));
    EXPECT_EQ(heard, "first began anywhere moved ended nowhere ");
}

TEST_F(TouchTest, AButtonKeepsItsTouchForItself) {
    Touch(TouchPhase::Began, button);
    Touch(TouchPhase::Ended, button);
    EXPECT_EQ(heard, "anywhere nowhere ");
}

TEST_F(TouchTest, ADrawingThatEndsOverAButtonIsLost) {
    Touch(TouchPhase::Began, sky);
    Touch(TouchPhase::Moved, button);
    Touch(TouchPhase::Ended, button);
    EXPECT_EQ(heard, "first began anywhere lost nowhere ");
}

TEST_F(TouchTest, LosingTheFocusEndsTheTouch) {
    Touch(TouchPhase::Began, sky);
    Engine::Input::FeedFocusLoss();
    Frames(1);
    EXPECT_EQ(heard, "first began anywhere lost nowhere ");
}

TEST_F(TouchTest, OnAnotherScreenNothingIsDrawn) {
    Ui::UiScreenManager::Instance()->ShowScreen(ScreenType::MainMenu);
    Play(1);
    Touch(TouchPhase::Began, sky);
    Touch(TouchPhase::Ended, sky);
    EXPECT_EQ(heard, "anywhere nowhere ");
}

TEST_F(TouchTest, ADrawingGoesOnAfterThePollingWasOff) {
    Touch(TouchPhase::Began, sky);
    TouchManager::Instance()->SetEnabled(false);
    Touch(TouchPhase::Moved, sky + Vector2(10, 0));
    TouchManager::Instance()->SetEnabled(true);
    Touch(TouchPhase::Moved, sky + Vector2(20, 0));
    EXPECT_EQ(heard, "first began anywhere moved ");
}
