#include <fstream>

#include "EngineTest.h"
#include "MenuUser.h"
#include "core/store/CustomPlayerPrefs.h"
#include "devmenu/controls/CameraUtilities.h"
#include "devmenu/example/DemoAbTestService.h"
#include "devmenu/example/TestDevContent.h"
#include "devmenu/menu/AbTestWidget.h"
#include "devmenu/menu/CameraUtilitiesWidget.h"
#include "devmenu/menu/ColorSchemeWidget.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/storage/JsonReader.h"

using namespace UaMenu::V2;
using Engine::Color;
using Engine::Node;
using Engine::Vector2;
using Engine::Vector3;

namespace {

class DevMenuTest : public EngineTest, public MenuUser {
protected:
    // The example page, as the gallery shows it.
    static Node& OpenExample() {
        UaMenu::Example::DemoAbTestService::Register();
        Node& page = Node::Create("page");
        page.Add<UaMenu::Example::TestDevContent>().SetObjectToTransform(&Node::Create("crate"));
        Frames(1);
        Menu().SetActive(true);
        Frames(2);
        return page;
    }
    static void Restart(Node& page) {
        Menu().SetActive(false);
        Menu().Owner().DestroyNow();
        page.DestroyNow();
    }
    template <class T>
    static T& Named(const std::string& label) {
        for (const auto& widget : Menu().Widgets()) {
            T* found = dynamic_cast<T*>(widget.get());
            if (found && found->Label() == label) return *found;
        }
        throw std::out_of_range(label);
    }
    template <class T>
    static std::shared_ptr<T> Add(std::shared_ptr<T> widget = std::make_shared<T>()) {
        Menu().AddWidget(widget);
        Menu().SetActive(true);
        Frames(1);
        return widget;
    }
    static void Answer(const char* button) { Use(*Menu().Question().Owner().Find(std::string("Card/") + button)); }
};

TEST_F(DevMenuTest, KeepsValuesOverARestart) {
    Node& page = OpenExample();
    Named<TumblerModel>("Some Tumbler").SetValue(true);
    Named<InputModel>("Some Text").SetValue("ёж \"1\"");
    Named<Vector3Model>("Vector 3").SetValue({1, 2.5f, -3});
    Named<TransformModel>("Transformation").SetLocalPosition({7, 8, 9});
    Named<ColorModel>("My Color").SetValue({0.25f, 0.5f, 1, 1});
    Named<RadioModel>("Some Radio").SetValue(3);
    Named<DropdownModel>("My Dropdown").SetValue(3);
    Restart(page);

    OpenExample();
    EXPECT_TRUE(Named<TumblerModel>("Some Tumbler").Value());
    EXPECT_EQ(Named<InputModel>("Some Text").Value(), "ёж \"1\"");
    EXPECT_EQ(Named<Vector3Model>("Vector 3").Value(), Vector3(1, 2.5f, -3));
    EXPECT_EQ(Named<TransformModel>("Transformation").Transform()->LocalPosition(), Vector3(7, 8, 9));
    EXPECT_EQ(Named<ColorModel>("My Color").Value(), Color(0.25f, 0.5f, 1, 1));
    EXPECT_EQ(Named<RadioModel>("Some Radio").Value(), 3);
    // Its options come after it, but the saved place is kept.
    const auto& dropdown = Named<DropdownModel>("My Dropdown");
    EXPECT_EQ(dropdown.Value(), 3);
    EXPECT_EQ(dropdown.widgetInstance->Owner().GetBelow<Engine::Dropdown>(true)->Value(), 3);
}

TEST_F(DevMenuTest, KeepsTheColoursOfSchemes) {
    Node& page = OpenExample();
    const auto editor = [] { return dynamic_cast<ColorSchemeView*>(Widget(2).widgetInstance.Get()); };
    const std::string colorId = editor()->ColorSchemes()[0]->targets[1]->GetColorId(0);
    auto& scheme = *editor()->ColorSchemes()[0];
    scheme.SetColor(*scheme.presets[0], colorId, Color(1, 0, 1));
    const auto* ground = Engine::Assets::Load<Engine::Material>("materials/wall_fill");
    EXPECT_EQ(ground->GetColor("_Color"), Color(1, 0, 1));
    Restart(page);
    OpenExample();
    EXPECT_EQ(editor()->ColorSchemes()[0]->GetColor(colorId), Color(1, 0, 1));
    EXPECT_EQ(ground->GetColor("_Color"), Color(1, 0, 1));
    EXPECT_NE(UaMenu::ColorSchemeEditor::ColorSchemeManager::Instance()->colorSchemes[0]->GetColor(colorId),
              Color(1, 0, 1));
}

TEST_F(DevMenuTest, DropsWhatItCannotUse) {
    const auto restored = [this](const std::string& saved) {
        std::ofstream(folder + "/ua_data.json") << saved;
        DevContent::SetIsSerializationEnabled(true);
        return Add<IntInputModel>()->Value();
    };
    EXPECT_EQ(restored(R"({"widget_1": {"Value": 5}})"), 5);
    EXPECT_EQ(restored(R"({"appVersion": "0.0.0", "widget_2": {"Value": 5}})"), 0);
    EXPECT_EQ(restored(R"({"widget_3": {"Label": "new", "Value": "five"}})"), 0);
    EXPECT_EQ(Widget<IntInputModel>(2).Label(), "new");  // came before the error
    EXPECT_EQ(Engine::Log::Count(Engine::LogType::Warning), 1);
    EXPECT_EQ(restored(R"({"widget_4": )"), 0);
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Error), "UA data is malformed");
}

// Whether or not saving is switched on.
TEST_F(DevMenuTest, SavesAndLoadsByHand) {
    Menu().AddSaveLoadButtons();
    const auto number = Add<IntInputModel>();
    number->SetValue(5);
    Node& buttons = Widget(0).widgetInstance->Owner();
    Use(*buttons.Find("Main"));
    number->SetValue(6);
    Use(*buttons.Find("Secondary"));
    EXPECT_EQ(number->Value(), 5);
}

TEST_F(DevMenuTest, OpensByFourFingersAndByAKey) {
    std::vector<bool> told;
    DevContent::OnActiveStateChanged.Add([&](bool isActive) { told.push_back(isActive); });
    Menu();
    Engine::Input::SetMultiTouch(false);  // as in the game
    for (int finger = 0; finger < 4; ++finger) {
        Engine::Input::FeedTouch(finger, Engine::TouchPhase::Began, {10, 10});
        Frames(1);
        EXPECT_EQ(Menu().IsActive(), finger == 3);
    }
    Frames(3);
    Engine::Input::FeedFocusLoss();
    Frames(2);
    Press(Key::F1);
    EXPECT_EQ(told, (std::vector{true, false}));
}

TEST_F(DevMenuTest, TellsOfEachChangeOnce) {
    std::vector<std::string> told;
    const auto note = [&told](const auto& value) { told.push_back(Engine::Format("{0}", value)); };
    const auto heard = [&told] { return std::exchange(told, {}); };
    using Told = std::vector<std::string>;

    auto switched = std::make_shared<SwitchModel>();
    switched->SetOptions({"a", "b", "c"});
    switched->onIndexChange = note;
    switched->onValueChange = note;
    Add(switched);
    Use(*switched->widgetInstance->Owner().Find("Left"));
    EXPECT_EQ(heard(), Told({"2", "c"}));
    Use(*switched->widgetInstance->Owner().Find("Right"));
    EXPECT_EQ(heard(), Told({"0", "a"}));

    auto dropdown = std::make_shared<DropdownModel>();
    dropdown->SetOptions({"a", "b"});
    dropdown->onIndexChange = note;
    Add(dropdown);
    dropdown->SetValue(7);
    EXPECT_EQ(heard(), Told());
    EXPECT_EQ(dropdown->Value(), 7);
    Use(1);
    EXPECT_EQ(heard(), Told({"0"}));

    auto number = std::make_shared<IntInputModel>();
    number->onChange = note;
    Add(number);
    Use(2, "12");
    Use(2, "12");
    Use(2, "-");
    EXPECT_EQ(heard(), Told({"12"}));

    auto radio = std::make_shared<RadioModel>();
    radio->SetOptions({"a", "b", "c", "d"});
    radio->onChange = note;
    Add(radio);
    Use(*radio->widgetInstance->Owner().Find("Toggles")->Children()[2]);
    EXPECT_EQ(heard(), Told({"2"}));
    radio->SetOptions({"a", "b"});
    Frames(1);
    EXPECT_EQ(radio->widgetInstance->Owner().Find("Toggles")->ChildCount(), 2u);

    auto slider = std::make_shared<SliderModel>();
    slider->SetMax(10);
    slider->SetWholeNumbers(true);
    slider->onChange = note;
    Add(slider);
    Use(4);
    EXPECT_EQ(heard(), Told({"1"}));
}

TEST_F(DevMenuTest, PullsAtTheNamesOfCoordinates) {
    const auto vector = Add<Vector3Model>();
    auto& view = dynamic_cast<Vector3View&>(*vector->widgetInstance);
    Engine::PointerEventData data;
    data.delta = {3, 50};
    view.OnYDrag(data);
    EXPECT_EQ(vector->Value(), Vector3(0, 1, 0));
    data.delta = {1, 0};  // together with what was left over
    view.OnYDrag(data);
    EXPECT_EQ(vector->Value(), Vector3(0, 2, 0));
    data.delta = {-4, 0};
    view.OnZDrag(data);
    EXPECT_EQ(vector->Value(), Vector3(0, 2, -2));
    view.DropToDefault();
    EXPECT_EQ(vector->Value(), Vector3());
}

TEST_F(DevMenuTest, AValueMayBeMissing) {
    int changes = 0;
    const NullableWidget<InputModel> name("Name", true, std::make_shared<InputModel>(), [&changes] { ++changes; });
    Menu().SetActive(true);
    EXPECT_FALSE(name.TryGetWidget());
    Use(*name.group->widgetInstance->Owner().Find("Open"));
    EXPECT_EQ(name.TryGetWidget(), name.widget.get());
    name.widget->SetValue("Robin");
    EXPECT_EQ(changes, 2);
}

TEST_F(DevMenuTest, FindsATabForEveryWidget) {
    Tabs::TabsWidget& tabs = Menu().Tabs();
    Node& only = tabs.GetTabContainer(5);
    EXPECT_EQ(&tabs.GetTabContainer(0), &only);
    EXPECT_EQ(tabs.AddTab(TabIcon::Dice), 1);
    EXPECT_EQ(tabs.AddTab("no such icon"), 2);
    tabs.SetSelectedTab(2);
    tabs.SetSelectedTab(7);
    EXPECT_EQ(tabs.SelectedTab(), 2);
    EXPECT_NE(&tabs.GetTabContainer(2), &only);
}

// The player's other data go with a change of the group, so it is asked for.
TEST_F(DevMenuTest, ChangesTheGroupOfTheRemoteTests) {
    UaMenu::Example::DemoAbTestService::Register();
    Modules::General::CustomPlayerPrefs::SetInt("saved", 1);
    const auto widget = Add<AbTestModel>();
    auto* groups = widget->widgetInstance->Owner().Find("Groups")->GetBelow<Engine::Dropdown>();
    ASSERT_EQ(groups->Options(), (std::vector<std::string>{"hardcoded", "early_mansion", "late_mansion"}));
    groups->SetValue(2);
    Frames(1);
    Answer("No");
    EXPECT_EQ(groups->Value(), 0);
    EXPECT_TRUE(Modules::General::CustomPlayerPrefs::HasKey("saved"));
    groups->SetValue(2);
    Frames(1);
    Answer("Yes");
    EXPECT_FALSE(Modules::General::CustomPlayerPrefs::HasKey("saved"));
    EXPECT_EQ(AbTest::AbTestService::Instance().LoadServiceData().GetManifestInfo().AbTestGroupName, "late_mansion");
    EXPECT_TRUE(Menu().Popup().Owner().IsActive());
}

TEST_F(DevMenuTest, MovesAnyCamera) {
    Node& eye = Node::Create("eye");
    eye.SetLocalPosition({0, 0, -10});
    auto& camera = eye.Add<Engine::Camera>();
    const auto widget = Add<CameraUtilitiesModel>();
    Node& view = widget->widgetInstance->Owner();
    EXPECT_FALSE(view.Find("Size/Slider")->IsActive());
    Use(*view.Find("Find/Button"));
    view.Find("Distance/Slider")->Get<Engine::Slider>()->SetValue(2.5f);
    EXPECT_FLOAT_EQ(eye.Position().z, -7.5f);
    view.Find("Size/Slider")->Get<Engine::Slider>()->SetValue(30);
    EXPECT_FLOAT_EQ(camera.Size(), 30);
    view.Find("Presets/List")->Get<Engine::Dropdown>()->SetValue(1);
    Use(*view.Find("Apply/Button"));
    EXPECT_FLOAT_EQ(camera.Size(), DevMenu::StaticCameraPresetsStorage::Instance().cameraPresets[1].cameraSize);
}

TEST_F(DevMenuTest, NumbersCameraPresetsOfOneName) {
    Node& eye = Node::Create("eye");
    eye.Add<Engine::Camera>();
    auto& taker = eye.Add<DevMenu::StaticCameraPresets>();
    taker.aliasEditor = "Top";
    for (int i = 0; i < 13; ++i) taker.Save();
    EXPECT_EQ(DevMenu::StaticCameraPresetsStorage::Instance().cameraPresets.back().alias, "Top 12");
}

TEST(ColorSchemeTest, KeepsEveryPresetComplete) {
    using namespace UaMenu::ColorSchemeEditor;
    ColorScheme scheme("test");
    scheme.AddPreset();
    auto target = std::make_shared<Target>();
    target->materialSet = std::make_shared<MaterialSet>();
    target->materialSet->adapters.push_back({nullptr, {"_Color", "_Amount"}});
    target->materialSet->displayParams = {"Main"};
    scheme.AddTarget(target);
    target->materialSet->RecalculateDisplayParams(scheme, *target);
    EXPECT_EQ(target->ShaderParams(), (std::vector<std::string>{"Main", "_Amount"}));
    EXPECT_EQ(scheme.GetColor(target->GetColorId("_Amount")), Color());
    EXPECT_THROW(scheme.AddTarget(target), std::invalid_argument);
    EXPECT_THROW(scheme.SetActivePreset(1), std::out_of_range);
    scheme.RemoveTarget(target);
    EXPECT_TRUE(scheme.presets[0]->colors.IsEmpty());
    Engine::JsonReader::Read(R"({"targets": [null]})", scheme);
    EXPECT_TRUE(scheme.targets.empty());
}

}  // namespace
