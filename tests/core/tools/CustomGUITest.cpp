#include "EngineTest.h"
#include "core/tools/CustomGUI.h"
#include "engine/input/Input.h"
#include "engine/storage/JsonReader.h"

using namespace Engine;
using Modules::General::CustomGUI;

namespace {

class CustomGUITest : public EngineTest {
protected:
    CustomGUITest() {
        JsonReader::Read(R"({"shouldStopTouches":true,"clicksRectMaxRelativePosition":{"x":0.1,"y":0.1}})", gui);
    }
    static void Touch(int fingers, TouchPhase phase, Vector2 position = {1, 1}) {
        for (int finger = 0; finger < fingers; ++finger) Input::FeedTouch(finger, phase, position);
        Frames(1);
    }
    static void Tap(Vector2 position, double pause) {
        Touch(1, TouchPhase::Began, position);
        Touch(1, TouchPhase::Ended, position);
        Play(pause);
    }
    CustomGUI& gui = Node::Create().Add<CustomGUI>();
};

}  // namespace

TEST_F(CustomGUITest, IsSwitchedByABurstOfTapsInItsCorner) {
    struct {
        int taps;
        Vector2 position;
        double pause;
        bool isSwitched;
    } cases[] = {
        {4, {1, 1}, 0.1, false}, {5, {1, 1}, 0.1, true},    {6, {1, 1}, 0.1, true},
        {5, {1, 1}, 0.6, false}, {5, {300, 1}, 0.1, false},
    };
    for (const auto& one : cases) {
        const bool before = CustomGUI::NeedShowDebugGui();
        for (int i = 0; i < one.taps; ++i) Tap(one.position, one.pause);
        EXPECT_EQ(CustomGUI::NeedShowDebugGui() != before, one.isSwitched) << one.taps << " taps, " << one.pause;
        Play(3);
    }
}

TEST_F(CustomGUITest, EachGestureSwitchesItOnceAndHidesTheInputFromTheGame) {
    int drawn = 0;
    CustomGUI::OnDebugGUI.Add([&drawn] { ++drawn; });
    Touch(4, TouchPhase::Began);
    Frames(9);
    EXPECT_EQ(drawn, 10);
    EXPECT_TRUE(Input::Touches().empty());
    Touch(4, TouchPhase::Ended);
    Frames(1);
    drawn = 0;
    Input::FeedKey(KeyCode::RightMouse, true);
    Frames(5);
    EXPECT_EQ(drawn, 0);
}
