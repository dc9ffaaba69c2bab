#include <gmock/gmock.h>

#include "EngineTest.h"
#include "engine/animation/Animator.h"
#include "engine/animation/ShowHideStates.h"
#include "engine/scene/ComponentMethods.h"
#include "engine/scene/Template.h"
#include "engine/storage/ContentReader.h"
#include "engine/ui/CanvasGroup.h"

using namespace Engine;

namespace {

std::string calls;

struct Hearer : Component {
    void Plain() { calls += "plain "; }
    void WithText(const std::string& text) { calls += text + ' '; }
    void Fields(FieldVisitor& visit) override { FIELDS(count, isLit, color, owned); }
    struct Record {
        float value = 3;
        void Fields(FieldVisitor& visit) { FIELDS(value); }
    };
    int count = 0;
    bool isLit = false;
    Color color;
    std::unique_ptr<Record> owned = std::make_unique<Record>();
};
const ComponentClass<Hearer> hearerClass("Hearer");
const ComponentMethods<Hearer> methods{{"Plain", &Hearer::Plain}, {"WithText", &Hearer::WithText}};

struct Teller : StateBehaviour {
    std::string name;
    void OnEnter(Animator&) override { calls += '+' + name + ' '; }
    void OnExit(Animator&) override {
        calls += '-' + name + ' ';
        if (onExit) onExit();
    }
    void Fields(FieldVisitor& visit) override { FIELDS(name); }
    std::function<void()> onExit;
};
const StateBehaviourClass<Teller> tellerClass("Teller");

class AnimatorTest : public EngineTest {
protected:
    AnimatorTest() { calls.clear(); }

    static AnimatorController& Read(const std::string& json, const std::string& path = "test") {
        auto& controller = static_cast<AnimatorController&>(Assets::Add(path, std::make_unique<AnimatorController>()));
        ContentReader::Read(path, json, controller);
        return controller;
    }
    Animator& Run(const std::string& json) {
        auto& animator = node.Add<Animator>();
        animator.SetController(&Read(json));
        return animator;
    }
    static void Tenths(int count) { Frames(count, 0.1); }

    Node& node = Node::Create("node");
    Node& child = Node::Create("child", &node);
    Hearer& hearer = node.Add<Hearer>();
};

}  // namespace

TEST_F(AnimatorTest, MovesFieldsOfNodesAndComponents) {
    child.SetLocalPosition({5, 5, 5});
    Run(R"({
        "states": [{"name": "Go", "clip": "go"}],
        "clips": {"go": {"tracks": [
            {"target": "child", "field": "position.x", "keys": [[0, 0], [1, 10, "Linear"]]},
            {"target": "child", "field": "rotation", "keys": [[1, 90, "Linear"]]},
            {"field": "scale", "keys": [[0.5, 2, "Linear"]]},
            {"target": ":Hearer", "field": "count", "keys": [[1, 10, "Linear"]]},
            {"target": ":Hearer", "field": "isLit", "keys": [[0.45, 1]]},
            {"target": ":Hearer", "field": "color.a", "keys": [[1, 0, "Linear"]]},
            {"target": "child", "field": "active", "keys": [[0.75, 0]]}
        ]}}})");
    Tenths(4);
    EXPECT_NEAR(child.LocalPosition().x, 4, 1e-3f);
    EXPECT_EQ(child.LocalPosition().y, 5);
    EXPECT_NEAR(child.LocalEuler().z, 36, 1e-2f);
    EXPECT_NEAR(node.LocalScale().y, 1.8f, 1e-3f);
    EXPECT_EQ(hearer.count, 4);
    EXPECT_FALSE(hearer.isLit);
    EXPECT_NEAR(hearer.color.a, 0.6f, 1e-3f);
    EXPECT_EQ(hearer.color.r, 1);
    Tenths(4);
    EXPECT_TRUE(hearer.isLit);
    EXPECT_FALSE(child.IsActive());
    EXPECT_EQ(hearer.owned->value, 3);
}

namespace {

constexpr const char* door = R"({
    "triggers": ["Open", "Close", "Slam"],
    "bools": ["Locked"],
    "states": [
        {"name": "Closed", "ignores": ["Close"], "behaviours": [{"type": "Teller", "name": "closed"}],
         "transitions": [{"to": "Opening", "when": ["Open", "!Locked"], "fade": 0.2}]},
        {"name": "Opening", "clip": "open", "behaviours": [{"type": "Teller", "name": "opening"}],
         "transitions": [{"to": "Closed", "when": ["Close"], "exitTime": 0.5}, {"to": "Open"}]},
        {"name": "Open", "clip": "wave", "speed": 2, "behaviours": [{"type": "Teller", "name": "open"}],
         "transitions": [{"to": "Closed", "when": ["Close"]}]}
    ],
    "fromAny": [{"to": "Closed", "when": ["Slam"]}],
    "clips": {
        "open": {"duration": 0.4, "tracks": [{"field": "position.x", "keys": [[0, 10]]}],
                 "events": [{"time": 0.4, "call": "Plain"}, {"time": 0, "call": "WithText", "argument": "creak"}]},
        "wave": {"loop": true, "duration": 1, "tracks": [{"field": "position.y", "keys": [[0, 0], [1, 10, "Linear"]]}],
                 "events": [{"time": 0.9, "call": "WithText", "argument": "wave"}]}
    }})";

}  // namespace

TEST_F(AnimatorTest, TakesWaysByTriggersBoolsAndTime) {
    struct Step {
        std::function<void(Animator&)> act;
        int tenths;
        const char* state;
        const char* calls;
    };
    const auto set = [](const char* name) { return [=](Animator& animator) { animator.SetTrigger(name); }; };
    Animator& animator = Run(door);
    for (const Step& step : {
             Step{[](Animator& a) { a.SetBool("Locked", true); }, 1, "Closed", "+closed "},
             Step{set("Open"), 3, "Closed", ""},  // stays set...
             Step{[](Animator& a) { a.SetBool("Locked", false); }, 1, "Opening", "-closed +opening creak "},
             Step{set("Close"), 0, "Opening", ""},
             Step{[](Animator& a) { a.ResetTrigger("Close"); }, 2, "Opening", ""},
             Step{nullptr, 1, "Open", "plain -opening +open "},
             Step{nullptr, 5, "Open", "wave "},
             Step{set("Close"), 1, "Closed", "-open +closed "},
             Step{set("Close"), 1, "Closed", ""},  // means nothing here, and is gone
             Step{set("Open"), 3, "Opening", "-closed +opening creak "},
             Step{set("Close"), 1, "Closed", "-opening +closed "},
             Step{[&](Animator& a) { a.SetTrigger("Open"), a.SetTrigger("Slam"); }, 1, "Opening",
                  "-closed +closed -closed +opening creak "},
             Step{[](Animator& a) { a.Play("Open"), a.SetTrigger("Nonsense"); }, 1, "Open", "-opening +open "},
         }) {
        calls.clear();
        if (step.act) step.act(animator);
        Tenths(step.tenths);
        EXPECT_EQ(animator.State(), step.state);
        EXPECT_EQ(calls, step.calls);
    }
    EXPECT_THAT(animator.TriggerNames(), testing::ElementsAre("Open", "Close", "Slam"));
}

TEST_F(AnimatorTest, FadesBetweenPosesAndLeavesWhatIsAtRestToOthers) {
    Animator& animator = Run(door);
    Tenths(1);
    node.SetLocalPosition({2, 3});
    Tenths(1);
    EXPECT_EQ(node.LocalPosition(), Vector3(2, 3));
    animator.SetTrigger("Open");
    Tenths(1);
    EXPECT_NEAR(node.LocalPosition().x, 6, 1e-3f);
    Tenths(1);
    EXPECT_EQ(node.LocalPosition(), Vector3(10, 3));
    animator.SetTrigger("Slam");
    Tenths(1);
    EXPECT_EQ(node.LocalPosition(), Vector3(0, 3));  // as authored
}

TEST_F(AnimatorTest, ShowsItsFirstPoseBeforeAnythingIsDrawn) {
    const std::string json =
        R"({"states": [{"name": "A", "clip": "a"}], "clips": {"a": {"tracks": [{"field": "position.x", "keys": [[0, 7]]}]}}})";
    float drawn = 0;
    Node* late = nullptr;
    FrameLoop::At(Phase::Animate).Add([&](float) {
        late = &Node::Create("late");
        late->Add<Animator>().SetController(&Read(json, "late"));
    });
    FrameLoop::At(Phase::Render).Add([&](float) { drawn = late->LocalPosition().x; });
    Frames(1);
    EXPECT_EQ(drawn, 7);
}

TEST_F(AnimatorTest, BehavioursAreItsOwnAndMayEndAnything) {
    Animator& animator = Run(door);
    Animator& other = Node::Create("other").Add<Animator>();
    other.SetController(animator.Controller());
    ASSERT_EQ(animator.Behaviours<Teller>().size(), 3u);
    ASSERT_NE(animator.FindBehaviour<Teller>(), other.FindBehaviour<Teller>());
    EXPECT_EQ(animator.FindBehaviour<ShowState>(), nullptr);

    struct Case {
        std::function<void()> act;
        const char* state;
        const char* calls;
    };
    ExpectError("state of an animator: broken");
    for (const Case& c : {Case{[&] { animator.Play("Open"); }, "Open", "-closed +open "},
                          Case{[&] { node.SetActive(false); }, "", "-closed +open "},  // played out
                          Case{[&] { throw std::runtime_error("broken"); }, "Opening", "-closed +opening "},
                          Case{[&] { animator.SetController(nullptr); }, "", "-closed "},
                          Case{[&] { node.DestroyNow(); }, "", "-closed "}}) {
        node.SetActive(true);
        animator.SetController(other.Controller());
        animator.Play("Closed");
        animator.FindBehaviour<Teller>()->onExit = c.act;
        calls.clear();
        animator.SetTrigger("Open");
        animator.Advance();
        EXPECT_EQ(calls, c.calls);
        EXPECT_EQ(animator.State(), c.state);
        if (auto* teller = animator.FindBehaviour<Teller>()) teller->onExit = nullptr;
    }
    Frames(1);
}

TEST_F(AnimatorTest, BeginsAnewWithItsNodeUnlessItKeepsItsState) {
    for (const bool keeps : {false, true}) {
        Animator& animator = Run(door);
        animator.SetKeepsState(keeps);
        animator.Play("Open");
        Tenths(2);
        node.SetActive(false);
        Tenths(3);
        node.SetActive(true);
        Frames(1);
        EXPECT_EQ(animator.State(), keeps ? "Open" : "Closed");
        animator.Destroy();
        Frames(1);
    }
}

TEST_F(AnimatorTest, SwitchesItsControllerWhileItRuns) {
    Animator& animator = Run(door);
    animator.Play("Opening");
    Tenths(1);
    EXPECT_EQ(node.LocalPosition().x, 10);
    animator.SetController(&Read(R"({"triggers": ["Go"], "states": [{"name": "Idle"}]})", "other"));
    EXPECT_EQ(node.LocalPosition().x, 0);
    Tenths(1);
    EXPECT_EQ(animator.State(), "Idle");
    EXPECT_THAT(animator.TriggerNames(), testing::ElementsAre("Go"));
}

TEST_F(AnimatorTest, RefusesContentThatCannotWork) {
    struct Case {
        const char* json;
        const char* problem;
    };
    for (
        const Case& c : {
            Case{R"({"states": []})", "no states"},
            Case{R"({"states": [{"name": "A", "transitions": [{"to": "B"}]}]})", "no state \"B\""},
            Case{R"({"states": [{"name": "A", "transitions": [{"to": "A", "when": ["Go"]}]}]})", "\"Go\""},
            Case{
                R"({"triggers": ["Stop"], "states": [{"name": "A", "transitions": [{"to": "A", "when": ["!Stop"]}]}]})",
                "\"Stop\""},
            Case{R"({"states": [{"name": "A", "clip": "a"}]})", "no clip \"a\""},
            Case{R"({"triggers": ["Go"], "states": [{"name": "A", "behaviours": [{"type": "HideState"}],
                      "transitions": [{"to": "A", "when": ["Go"]}]}]})",
                 "never ends by itself, but HideState"},
        }) {
        const int before = Log::Count(LogType::Error);
        Read(c.json);
        EXPECT_EQ(Log::Count(LogType::Error), before + 1) << c.json;
        EXPECT_THAT(Log::Last(LogType::Error), testing::HasSubstr(c.problem));
    }
    const AnimatorController& controller = Read(R"({
        "states": [{"name": "A", "clip": "a"}],
        "clips": {"a": {"tracks": [{"target": "nowhere", "field": "scale"}, {"field": "size"},
                                   {"target": ":Hearer", "field": "owned.value"}, {"target": "child", "field": "position.y"}],
                        "events": [{"call": "Plain"}, {"call": "Nothing"}]}}})");
    EXPECT_THAT(controller.ProblemsOn(node),
                testing::ElementsAre(testing::HasSubstr("nowhere"), testing::HasSubstr("size"),
                                     testing::HasSubstr("owned.value"), testing::HasSubstr("Nothing")));
}

// All authored animators find what they move and call.
TEST_F(AnimatorTest, FitsEveryTemplate) {
    for (const Assets::Entry& entry : Assets::List("", "template")) {
        if (entry.path == "kit/popup") continue;  // its body comes with those that are made from it
        const auto* source = Assets::Load<Template>(entry.path);
        ASSERT_TRUE(source) << entry.path;
        for (const Animator* animator : source->Root().GetAllBelow<Animator>(true)) {
            if (!animator->Controller()) continue;
            EXPECT_THAT(animator->Controller()->ProblemsOn(animator->Owner()), testing::IsEmpty())
                << entry.path << ": " << animator->Name() << " with " << animator->Controller()->Path();
        }
    }
}

// The controller that every screen falls back to: whoever hides a view is told of the end, whatever happens.

namespace {

class ScreenAnimatorTest : public AnimatorTest {
protected:
    ScreenAnimatorTest() {
        group = &node.Add<CanvasGroup>();
        animator = &node.Add<Animator>();
        animator->SetUnscaled(true);
        animator->SetController(Assets::Load<AnimatorController>("animators/screen"));
        auto* show = animator->FindBehaviour<ShowState>();
        auto* hide = animator->FindBehaviour<HideState>();
        show->Initialize(animator);
        hide->Initialize(animator);
        show->OnShowBegin.Add([] { calls += "show "; });
        show->OnShowEnd.Add([] { calls += "shown "; });
        hide->OnHideBegin.Add([] { calls += "hide "; });
        hide->OnHideEnd.Add([this] {
            calls += "hidden ";
            node.SetActive(false);
        });
    }
    CanvasGroup* group;
    Animator* animator;
};

}  // namespace

TEST_F(ScreenAnimatorTest, ShowsWithASpringAndHides) {
    animator->SetTrigger("Show");
    Frames(1);
    EXPECT_EQ(calls, "show ");
    float largest = 0;
    for (int i = 0; i < 15; ++i) {
        Frames(1);
        largest = std::max(largest, node.LocalScale().x);
    }
    EXPECT_GT(largest, 1.01f);
    EXPECT_EQ(node.LocalScale().x, 1);
    EXPECT_EQ(group->Alpha(), 1);
    EXPECT_EQ(calls, "show shown ");
    animator->SetTrigger("Hide");
    Play(0.2);
    EXPECT_EQ(calls, "show shown hide hidden ");
    EXPECT_FALSE(node.IsActive());
}

TEST_F(ScreenAnimatorTest, AlwaysTellsTheEndOfAHide) {
    struct Case {
        const char* name;
        std::function<void()> act;
        const char* calls;
    };
    Node& outer = Node::Create("outer");
    node.SetParent(&outer);
    const auto hide = [&] { animator->SetTrigger("Hide"); };
    for (const Case& c : {
             Case{"in the same frame as the show", hide, "show shown hide hidden "},
             Case{"during the show", [&] { Play(0.1), hide(); }, "show shown hide hidden "},
             Case{"when shown", [&] { Play(0.5), hide(); }, "show shown hide hidden "},
             Case{"twice", [&] { Play(0.5), hide(), Play(0.05), hide(); }, "show shown hide hidden "},
             Case{"at time scale 0", [&] { Clock::SetTimeScale(0), Play(0.5), hide(); }, "show shown hide hidden "},
             Case{"switched off around it", [&] { Play(0.5), hide(), Play(0.05), outer.SetActive(false); },
                  "show shown hide hidden "},
             Case{"switched off before it", [&] { Play(0.5), outer.SetActive(false), hide(); },
                  "show shown hide hidden "},
             Case{"switched off in the frame of the show", [&] { hide(), outer.SetActive(false); },
                  "show shown hide hidden "},
             Case{"never shown", [&] { animator->ResetTrigger("Show"), hide(); }, "hide hidden "},
         }) {
        SCOPED_TRACE(c.name);
        outer.SetActive(true);
        node.SetActive(true);
        Clock::SetTimeScale(1);
        Frames(1);
        calls.clear();
        animator->SetTrigger("Show");
        c.act();
        Play(0.5);
        EXPECT_EQ(calls, c.calls);
        EXPECT_FALSE(node.IsActiveSelf());
    }
    // Nothing is left over: the next show stays.
    outer.SetActive(true);
    node.SetActive(true);
    calls.clear();
    animator->SetTrigger("Show");
    Play(1);
    EXPECT_EQ(calls, "show shown ");
    EXPECT_EQ(group->Alpha(), 1);
}
