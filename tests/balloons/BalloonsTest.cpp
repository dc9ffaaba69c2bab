#include "Balloons.h"
#include "EngineTest.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "uikit/flow/FlowSequencer.h"

using namespace Engine;

namespace {

class BalloonsTest : public EngineTest {
protected:
    BalloonsTest() { Balloons::Open(); }

    static std::string State() { return Modules::UiKit::FlowKit::FlowSequencer::Instance().CurrentState()->StateAlias; }
    static const Button* Find(const std::string& name) {
        const auto all = Scene::FindAll<Button>();
        const auto isIt = [&](const Button* each) { return each->Owner().Name() == name && each->IsInteractable(); };
        const auto found = std::ranges::find_if(all, isIt);
        return found == all.end() ? nullptr : *found;
    }
    template <class Condition>
    static bool WaitFor(Condition condition) {
        for (int i = 0; i < 300 && !condition(); ++i) Frames(1);
        return condition();
    }
    static void Press(const std::string& name, const std::string& state) {
        ASSERT_TRUE(WaitFor([&] { return Find(name); })) << name;
        Play(0.5);  // what was there before has to go first
        Touch(Find(name)->Owner());
        ASSERT_TRUE(WaitFor([&] { return State() == state; })) << name << " does not lead to " << state;
    }
    static void Touch(const Node& node) {
        const Vector2 place = Canvas::Of(node)->WorldToScreen(node.Position());
        Input::FeedTouch(0, TouchPhase::Began, place);
        Frames(2);
        Input::FeedTouch(0, TouchPhase::Ended, place);
        Frames(2);
    }
};

}  // namespace

TEST_F(BalloonsTest, LeadsFromTheMenuThroughALevelAndItsResultBackToTheMenu) {
    Press("Settings", "settings");
    Press("Okay", "main");
    Press("Play", "gameplay");
    for (int i = 0; i < 10; ++i) {
        ASSERT_TRUE(WaitFor([] { return Find("balloon"); }));
        Touch(Find("balloon")->Owner());
    }
    Press("Next", "main");
    Press("Play", "gameplay");
}
