#include "AimingPlayTest.h"
#include "engine/ui/Button.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/UiImage.h"
#include "presentation/input/TouchManager.h"
#include "presentation/screens/UiScreenManager.h"
#include "screens/popups/ExitGamePopup.h"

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
        screen = screens.ShowScreen(ScreenType::Ingame);
        ASSERT_TRUE(screen);
        cover = &AddButton().Owner();
        Play(1);

        TouchManager::OnBeganTouchAnywhere.Add([this] { heard += "anywhere "; });
        TouchManager::OnEndTouchAnywhere.Add([this] { heard += "nowhere "; });
        TouchManager::OnFirstTouch.Add([this](Vector2) { heard += "first "; });
        TouchManager::OnBegan.Add([this](Vector2) { heard += "began "; });
        TouchManager::OnMove.Add([this](Vector2) { heard += "moved "; });
        TouchManager::OnEnded.Add([this](bool isSuccess, Vector2) { heard += isSuccess ? "ended " : "lost "; });
    }

    Engine::Button& AddButton() {
        Engine::Node& node = Engine::Node::Create("button", &screen->Owner());
        auto& place = node.Add<Engine::RectTransform>();
        place.SetAnchors({0, 0}, {1, 0.5f});
        place.SetSizeDelta({});
        node.Add<Engine::UiImage>();
        return node.Add<Engine::Button>();
    }
    void Touch(TouchPhase phase, Vector2 place) {
        Engine::Input::FeedTouch(0, phase, place);
        Frames(1);
    }

    void Tap(Vector2 place) {
        Touch(TouchPhase::Began, place);
        Frames(3);
        Touch(TouchPhase::Ended, place);
    }

    const Vector2 sky{270, 700};
    const Vector2 button{270, 300};
    std::string heard;
    AnimatorScreen* screen = nullptr;
    Engine::Ref<Engine::Node> cover;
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

// Nobody who taps on buys what has just appeared under his finger, or shoots into the level that opens there. But it
// is not dead for him either, and windows that only want to be closed don't hold him up.
TEST_F(TouchTest, HastyTapsNeitherPayNorShoot) {
    enum Next { Stays, Pays, Window, Below, Offer, Level };  // what lies there after the first click
    struct Case {
        Next next;
        double pause;
        int taps;
        std::string done;
    };
    std::string done;
    TouchManager::OnEnded.Add([&](bool isSuccess, Vector2) { done += isSuccess ? "shot " : ""; });
    for (const Case& each : std::vector<Case>{
             {Stays, 0.1, 4, "roll roll roll roll "},
             {Pays, 0.1, 2, "roll "},
             {Pays, 0.5, 3, "roll roll roll "},
             {Window, 0.1, 2, "roll "},
             {Window, 0.25, 4, "roll go go go "},
             {Below, 0.1, 2, "roll "},
             {Below, 0.25, 3, "roll go go "},
             {Offer, 0.25, 6, "roll "},
             {Offer, 0.25, 8, "roll pay "},
             {Offer, 1, 3, "roll pay pay "},
             {Level, 0.1, 2, "roll "},
             {Level, 0.3, 4, "roll shot shot shot "},
         }) {
        if (cover) cover->DestroyNow();
        Engine::Ref<Engine::Button> below = each.next == Below ? &AddButton() : nullptr;
        if (below) below->OnClick.Add([&] { done += "go "; });
        Play(0.1);
        Engine::Button& first = AddButton();
        cover = &first.Owner();
        first.SetCostly(each.next == Pays);
        first.OnClick.Add([&] {
            done += "roll ";
            if (each.next == Stays || each.next == Pays) return;
            cover->Destroy();
            if (each.next == Level || each.next == Below) return;
            Engine::Button& offer = AddButton();
            offer.SetCostly(each.next == Offer);
            offer.OnClick.Add([&] { done += each.next == Offer ? "pay " : "go "; });
            cover = &offer.Owner();
        });
        Play(1);
        for (int i = 0; i < each.taps; ++i) {
            Tap(button + Vector2(i % 2 * 30, 0));  // by two fingers in turn
            Play(each.pause);
        }
        EXPECT_EQ(std::exchange(done, ""), each.done) << each.next << " after " << each.pause;
        if (below) below->Owner().DestroyNow();
    }
}

// It has been there for a while, greyed, and whoever waits for it need not wait again.
TEST_F(TouchTest, ARefusalAnswersAsSoonAsItCanBePressed) {
    auto& refusal = *cover->Get<Engine::Button>();
    refusal.SetCostly(true);
    int refused = 0;
    refusal.OnClick.Add([&refused] { ++refused; });
    for (const bool isTappedBefore : {false, true}) {
        refusal.SetInteractable(false);
        Play(1);
        if (isTappedBefore) Tap(button);
        Play(0.4);
        refusal.SetInteractable(true);
        Tap(button);
        EXPECT_EQ(std::exchange(refused, 0), isTappedBefore ? 0 : 1);
    }
}

// While a window opens no tap reaches anything. Whoever taps on meanwhile does not pay, and whoever waits is heard.
TEST_F(TouchTest, HastyTapsDoNotPayAfterAPauseEither) {
    auto& offer = *cover->Get<Engine::Button>();
    offer.SetCostly(true);
    offer.OnClick.Add([this] { heard += "paid "; });
    auto& events = *Engine::EventSystem::Current();
    for (const bool tapsOn : {true, false}) {
        cover->SetActive(false);
        Play(1.5);
        Tap(button);
        Play(0.6);
        cover->SetActive(true);
        events.SetEnabled(false);
        if (tapsOn) Tap(button);
        Play(0.2);
        events.SetEnabled(true);
        Play(0.5);
        heard.clear();
        Tap(button);
        EXPECT_EQ(heard.find("paid") == std::string::npos, tapsOn);
    }
}

TEST_F(TouchTest, TheSecondHalfOfADoubleTapShootsOnlyWhenItIsHeld) {
    for (const bool isHeld : {false, true}) {
        if (!cover) cover = &AddButton().Owner();
        cover->Get<Engine::Button>()->OnClick.Add([this] { cover->Destroy(); });
        Play(1);
        Tap(button);
        Play(0.2);
        heard.clear();
        Touch(TouchPhase::Began, button);
        Play(isHeld ? 0.5 : 0.15);
        Touch(TouchPhase::Ended, button);
        EXPECT_EQ(heard.find("ended") != std::string::npos, isHeld) << heard;
    }
}

TEST_F(TouchTest, ADoubleTapThatEndsAPauseDoesNotShoot) {
    cover->Get<Engine::Button>()->OnClick.Add([this] { cover->Destroy(); });
    TouchManager::Instance()->SetEnabled(false);
    Tap(button);
    Touch(TouchPhase::Began, button);
    TouchManager::Instance()->SetEnabled(true);
    Frames(2);
    Touch(TouchPhase::Ended, button);
    EXPECT_EQ(heard, "");
}

TEST_F(TouchTest, ALineMayBeginAtOnceWhereAButtonWas) {
    cover->Get<Engine::Button>()->OnClick.Add([this] { cover->Destroy(); });
    Vector2 start;
    TouchManager::OnBegan.Add([&](Vector2 place) { start = place; });
    Touch(TouchPhase::Began, button);
    Touch(TouchPhase::Ended, button);
    Touch(TouchPhase::Began, button);
    for (const float x : {20.0f, 40.0f, 60.0f}) Touch(TouchPhase::Moved, button + Vector2(x, 0));
    Touch(TouchPhase::Ended, button + Vector2(60, 0));
    EXPECT_EQ(start, button);
}

// A finger that has just pressed one button may press the one beside it, or hit what it has missed.
TEST_F(TouchTest, TheNextButtonAnswersHoweverNearItIs) {
    cover->DestroyNow();
    std::string pressed;
    for (const bool isRight : {false, true}) {
        Engine::Button& one = AddButton();
        one.Get<Engine::RectTransform>()->SetAnchors({isRight ? 0.5f : 0.1f, 0}, {isRight ? 0.9f : 0.5f, 0.5f});
        one.SetCostly(!isRight);
        one.OnClick.Add([&pressed, isRight] { pressed += isRight ? "right " : "left "; });
    }
    Play(1);
    for (const float x : {50.0f, 60.0f, 265.0f, 275.0f}) Tap({x, button.y});
    EXPECT_EQ(pressed, "left left right ");
}

// Somebody shoots on where a button appears that takes his time or ends the game.
class ShootingOnTest : public AimingPlayTest {
protected:
    static bool IsTapHeard() {
        const Vector2 place(172, 286);  // of SKIP, and of LEAVE
        Engine::Input::FeedTouch(0, TouchPhase::Began, place);
        Frames(3);
        Engine::Input::FeedTouch(0, TouchPhase::Ended, place);
        Frames(1);
        const auto* events = Engine::EventSystem::Current();
        return events && events->HasJustClicked();
    }
    static void ShootOnDuring(const Engine::Action<>& open) {
        Load("shotgun_001");
        IsTapHeard();
        open();
        for (int i = 0; i < 4; ++i) {
            Play(0.4);
            EXPECT_FALSE(IsTapHeard()) << i;
        }
        Play(1.2);
        // A video switches the events off.
        EXPECT_TRUE(IsTapHeard() || !Engine::EventSystem::Current()) << "who has looked is heard";
    }
};

TEST_F(ShootingOnTest, DoesNotSkipALostLevel) {
    ShootOnDuring([] { LevelsManager::Instance()->CompleteLevel(LevelResult::Lose); });
}

TEST_F(ShootingOnTest, DoesNotLeaveTheGame) { ShootOnDuring(&Ui::ExitGamePopup::ShowScreen); }
