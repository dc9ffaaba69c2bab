#include "EngineTest.h"
#include "MenuUser.h"
#include "devmenu/colors/ColorSchemeStorage.h"
#include "devmenu/example/TestDevContent.h"
#include "devmenu/older/DevMenu.h"
#include "devmenu/older/UiWidgets.h"
#include "engine/render/LineRenderer.h"
#include "engine/ui/Canvas.h"

using Engine::Color;
using Engine::Node;
using Engine::TouchPhase;

namespace {

class Page final : public DevMenu::OptionalDevContent {
public:
    std::vector<std::string> told;

    Page() : OptionalDevContent({"meadow", "dusk", "snow"}, 0, Color()) {
        AddDropdownWidget("List", {"a", "b"}, {this, [this](int i) { Tell("list {0}", i); }}, -1, "list");
        AddRadiobuttonsWidget("Radio", {"a", "b"}, {this, [this](int i) { Tell("radio {0}", i); }}, 0);
        AddInputIntWidget("Number", 5, {this, [this](int i) { Tell("number {0}", i); }})
            .AddInputFloatWidget("Share", {this, [this](float f) { Tell("share {0}", f); }});
        AddSlider("Slider", 0.5f, 0, 1, {this, [this](float f) { Tell("slider {0:F2}", f); }});
        AddStaticCameraPresetsWidget();
    }

private:
    template <class T>
    void Tell(const char* pattern, const T& value) {
        told.push_back(Engine::Format(pattern, value));
    }
    void OnUnlockAll() override { told.push_back("unlock"); }
    void OnChangeUIUX(bool isOn) override { Tell("ui {0}", isOn); }
    void OnChangeBackground(const std::string& name) override { told.push_back(name); }
    void OnChangeBackgroundColor(Color) override { told.push_back("color"); }
};

class OlderMenuTest : public EngineTest, public MenuUser {
protected:
    static DevMenu::DevCanvas& Canvas() { return DevMenu::DevCanvas::Instance(); }
    static bool IsOpen() { return Canvas().DevMenu().Owner().IsActiveSelf(); }
    static void Lift(int from, int to) {
        for (int finger = from; finger < to; ++finger) Engine::Input::FeedTouch(finger, TouchPhase::Ended, {10, 10});
        Frames(1);
    }
    static void Touch() {
        for (int finger = 0; finger < 4; ++finger) Engine::Input::FeedTouch(finger, TouchPhase::Began, {10, 10});
        Frames(1);
    }
};

TEST_F(OlderMenuTest, OpensWhenFourFingersLeaveTogether) {
    DevMenu::DevMenuManager::HideDevMenu();
    Touch();
    Lift(0, 3);
    Lift(3, 4);
    Frames(1);
    EXPECT_FALSE(IsOpen());
    Touch();
    Lift(0, 4);
    EXPECT_TRUE(IsOpen());
}

TEST_F(OlderMenuTest, ItsButtonCanBePulledAway) {
    DevMenu::DevMenuManager::HideDevMenu();
    Frames(1);
    Node& button = *Canvas().Owner().Find("Button");
    const auto touch = [](TouchPhase phase, Engine::Vector2 place) {
        Engine::Input::FeedTouch(0, phase, place);
        Frames(1);
    };
    const auto place = [&] { return Canvas().Get<Engine::Canvas>()->WorldToScreen(button.Position()); };
    const Engine::Vector2 start = place(), end = start + Engine::Vector2(200, 100);
    touch(TouchPhase::Began, start);
    touch(TouchPhase::Moved, start + Engine::Vector2(60, 0));
    touch(TouchPhase::Moved, end);
    touch(TouchPhase::Ended, end);
    EXPECT_NEAR(Distance(place(), end), 0, 1);
    EXPECT_FALSE(IsOpen());
    touch(TouchPhase::Began, end);
    touch(TouchPhase::Ended, end);
    EXPECT_TRUE(IsOpen());
}

TEST_F(OlderMenuTest, HasEveryKindOfWidget) {
    Page page;
    DevMenu::DevMenuManager::Initialize(page);
    Press(Key::F1);
    struct Step {
        size_t widget;
        const char* control;
        const char* typed;
        const char* told;
    };
    const Step steps[] = {
        {1, "Button", "", "unlock"},      {2, "Tumbler", "", "ui False"}, {3, "Left", "", "snow"},
        {3, "Right", "", "meadow"},       {6, "List", "", "list 0"},      {7, "Toggles", "", "radio 1"},
        {8, "Field", "12", "number 12"},  {8, "Field", "-", ""},          {9, "Field", "0.25", "share 0.25"},
        {10, "Slider", "", "slider 0.55"}};
    for (const Step& step : steps) {
        Node* control = page.Widgets()[step.widget]->InstantiatedWidget()->Find(step.control);
        if (step.widget == 7) control = control->Children()[1];
        page.told.clear();
        ASSERT_TRUE(control) << step.control;
        Use(*control, step.typed);
        const std::string told = step.told;
        EXPECT_EQ(page.told, told.empty() ? std::vector<std::string>() : std::vector{told}) << step.control;
    }
    EXPECT_TRUE(page.GetWidget<DevMenu::UIDropdownWidget>("list"));
    EXPECT_FALSE(page.GetWidget<DevMenu::UIDropdownWidget>("another"));
}

TEST_F(OlderMenuTest, ColoursWhatIsMarkedAndBack) {
    Node& node = Node::Create("line");
    auto& line = node.Add<Engine::LineRenderer>();
    line.SetColors(Engine::Gradient(Color(0, 0, 0)));
    auto& scheme = *ColorSchemeEditor::ColorSchemeStorage::Instance().schemes[0];
    auto& marker = node.Add<ColorSchemeEditor::ColorSchemeTargetMarker>();
    marker.SetTarget(&line);
    scheme.Apply(scheme.Presets()[0]);
    EXPECT_EQ(line.StartColor(), Color(0, 0, 0));  // another mark
    marker.SetId(1);
    scheme.Presets()[0].colors[0] = Color(0, 0, 1);
    scheme.Apply(scheme.Presets()[0]);
    EXPECT_EQ(line.StartColor(), scheme.Presets()[0].colors[0]);

    auto* ground = Engine::Assets::Load<Engine::Material>("materials/wall_fill");
    ground->SetColor("_Color", Color(1, 0, 0));
    auto& earth = *ColorSchemeEditor::ColorSchemeStorage::Instance().schemes[2];
    earth.RevertChanges();
    earth.Apply(earth.Presets()[0]);
    earth.Apply(earth.Presets()[1]);
    EXPECT_EQ(ground->GetColor("_Color"), earth.Presets()[1].colors[0]);
    earth.RevertChanges();
    EXPECT_EQ(ground->GetColor("_Color"), Color(1, 0, 0));
}

}  // namespace
