/*
 * Checks how mouse, touch and key reports become the state that a frame sees. Feed calls only hand
 * reports in, and the next frame turns them into touches, key states and events. A test therefore
 * feeds, steps one frame and then reads, and what it reads holds until the following step.
 */
#include "EngineTest.h"
#include "engine/input/Input.h"

using namespace Engine;

namespace {

class InputTest : public EngineTest {
protected:
    // The phases of all touches in the next frame: "0 Began, 1 Moved".
    static std::string NextFrame() {
        Frames(1);
        std::string text;
        for (const Touch& touch : Input::Touches())
            text += (text.empty() ? "" : ", ") + std::to_string(touch.finger) + " " + NameOf(touch.phase);
        return text;
    }
};

TEST_F(InputTest, TheMouseIsAFingerWithAPhaseInEveryFrame) {
    Input::FeedMouse({10, 20}, false);
    EXPECT_EQ(NextFrame(), "");
    EXPECT_EQ(Input::PointerPosition(), Vector2(10, 20));
    Input::FeedMouse({10, 20}, true);
    EXPECT_EQ(NextFrame(), "0 Began");
    // Nothing was fed for this frame, but a held finger is still listed.
    EXPECT_EQ(NextFrame(), "0 Stationary");
    // One movement for the whole frame, however often the mouse reports, and all places on its way.
    for (const float x : {12.0f, 15.0f, 19.0f}) Input::FeedMouse({x, 20}, true);
    EXPECT_EQ(NextFrame(), "0 Moved");
    // From 10 to 19 in one step, not just the last 4 from 15 to 19.
    EXPECT_EQ(Input::Touches()[0].movement, Vector2(9, 0));
    // The places passed before the final one. 19 is missing here because it is the position
    // itself.
    EXPECT_EQ(Input::Touches()[0].way, (std::vector<Vector2>{{12, 20}, {15, 20}}));
    Input::FeedMouse({19, 30}, false);
    EXPECT_EQ(NextFrame(), "0 Ended");
    EXPECT_EQ(Input::Touches()[0].position, Vector2(19, 30));
    EXPECT_EQ(NextFrame(), "");
}

TEST_F(InputTest, NothingIsLostWhenTwoClicksComeWithinOneFrame) {
    // Six reports arrive before a single frame runs. Began and Ended of a finger never share a
    // frame, so the two clicks are spread over four frames, and the move to 8 shows in the
    // position of the end.
    for (int i = 0; i < 2; ++i) {
        Input::FeedMouse({5, 5}, true);
        Input::FeedMouse({8, 5}, true);
        Input::FeedMouse({8, 5}, false);
    }
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(NextFrame(), "0 Began");
        EXPECT_EQ(Input::Touches()[0].position, Vector2(5, 5));
        EXPECT_EQ(NextFrame(), "0 Ended");
        EXPECT_EQ(Input::Touches()[0].position, Vector2(8, 5));
    }
    EXPECT_EQ(NextFrame(), "");
}

TEST_F(InputTest, OnlyTheFirstFingerCountsWithoutMultiTouch) {
    Input::FeedTouch(0, TouchPhase::Began, {});
    Input::FeedTouch(1, TouchPhase::Began, {});
    EXPECT_EQ(NextFrame(), "0 Began, 1 Began");
    Input::FeedTouch(0, TouchPhase::Ended, {});
    Input::FeedTouch(1, TouchPhase::Ended, {});
    // Lets the ended touches pass, so that no finger is down when multi-touch goes off.
    NextFrame();

    Input::SetMultiTouch(false);
    Input::FeedTouch(0, TouchPhase::Began, {3, 4});
    Input::FeedTouch(1, TouchPhase::Began, {8, 8});
    EXPECT_EQ(NextFrame(), "0 Began");
    // The second finger makes no touch but is still counted.
    EXPECT_EQ(Input::FingersCount(), 2);
    EXPECT_EQ(Input::PointerPosition(), Vector2(3, 4));
    Input::FeedTouch(0, TouchPhase::Ended, {5, 4});
    EXPECT_EQ(NextFrame(), "0 Ended");
    // The second finger does not take over when the first has gone, and the pointer stays where
    // the first one ended, at 5, 4.
    Input::FeedTouch(1, TouchPhase::Moved, {9, 9});
    EXPECT_EQ(NextFrame(), "");
    EXPECT_EQ(Input::PointerPosition(), Vector2(5, 4));
}

TEST_F(InputTest, LosingTheFocusCancelsTouchesAndReleasesKeys) {
    Input::FeedMouse({7, 7}, true);
    Input::FeedKey(KeyCode::A, true);
    Frames(1);
    Input::FeedFocusLoss();
    EXPECT_EQ(NextFrame(), "0 Canceled");
    // The cancelled touch keeps its last known place, since losing the focus brings no position.
    EXPECT_EQ(Input::Touches()[0].position, Vector2(7, 7));
    EXPECT_TRUE(Input::IsUp(KeyCode::A));
    EXPECT_FALSE(Input::IsAnyKeyHeld());
    // The button is still pressed when the mouse comes back, but that is no new touch.
    Input::FeedMouse({8, 8}, false);
    // The touch has already ended by being cancelled, so this release finds nothing to end.
    EXPECT_EQ(NextFrame(), "");
}

TEST_F(InputTest, AShortTapOfAKeyIsHeldForOneFrame) {
    // Press and release come before the same frame. The release is put off by one frame, so code
    // that asks once per frame sees the key down and held first, and up in the next.
    Input::FeedKey(KeyCode::Escape, true);
    Input::FeedKey(KeyCode::Escape, false);
    Frames(1);
    EXPECT_TRUE(Input::IsDown(KeyCode::Escape) && Input::IsHeld(KeyCode::Escape) && !Input::IsUp(KeyCode::Escape));
    Frames(1);
    EXPECT_TRUE(!Input::IsDown(KeyCode::Escape) && !Input::IsHeld(KeyCode::Escape) && Input::IsUp(KeyCode::Escape));
    Frames(1);
    EXPECT_FALSE(Input::IsUp(KeyCode::Escape));
}

TEST_F(InputTest, TypingKeepsTheOrderOfTextsAndKeys) {
    std::string typed;
    Input::OnText.Add([&](const std::string& text) { typed += text; });
    Input::OnKey.Add([&](KeyCode key) { typed += "<" + NameOf(key) + ">"; });
    Input::FeedText("天");
    // Pressed twice without a release, as a held key repeats, and both presses are reported.
    for (int i = 0; i < 2; ++i) Input::FeedKey(KeyCode::Backspace, true);
    Input::FeedText("b");
    // Handlers run within a frame, not inside the Feed calls.
    EXPECT_EQ(typed, "");
    Frames(1);
    EXPECT_EQ(typed, "天<Backspace><Backspace>b");
}

}  // namespace
