#include "devmenu/example/TestDevContent.h"

#include "devmenu/menu/AbTestWidget.h"
#include "devmenu/menu/ColorSchemeWidget.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"

namespace UaMenu::Example {

using namespace V2;
using Engine::Color;
using Engine::Log;

static const Engine::ComponentClass<TestDevContent> testDevContent("TestDevContent");
static const Engine::ComponentClass<TrailMover> trailMover("TrailMover");
static const Engine::ComponentClass<Rotator> rotator("Rotator");

namespace {

constexpr int defaultTab = -1;

std::string Text(Color c) { return Engine::Format("RGBA({0:F3}, {1:F3}, {2:F3}, {3:F3})", c.r, c.g, c.b, c.a); }

template <class Model>
std::shared_ptr<Model> Make(const char* label) {
    auto model = std::make_shared<Model>();
    model->SetLabel(label);
    return model;
}

void AddSeparator(const char* label, int tab) { DevContent::Instance().AddWidget(Make<SeparatorModel>(label), tab); }

}  // namespace

void TestDevContent::OnStart() {
    DevContent::SetIsSerializationEnabled(true);
    DevContent& menu = DevContent::Instance();
    for (const TabIcon icon : {TabIcon::Gear, TabIcon::Dice, TabIcon::Flask, TabIcon::Wrench}) menu.Tabs().AddTab(icon);
    menu.AddTransparencySlider();
    menu.AddWidget(std::make_shared<AbTestModel>());
    menu.AddWidget(std::make_shared<ColorSchemeModel>());
    AddSimpleWidgets();
    AddInputs();
    AddVectors();
    AddGroup();
    AddNullables();
}

void TestDevContent::AddSimpleWidgets() {
    DevContent& menu = DevContent::Instance();
    menu.SetDefaultTabIndex(1);
    AddSeparator("FIRST TAB", defaultTab);

    colorModel = Make<ColorModel>("My Color");
    colorModel->SetValue({0, 0, 1, 1});
    colorModel->onChange = [](Color color) { Log::Info("Color: " + Text(color)); };
    menu.AddWidget(colorModel);

    auto button = Make<ButtonModel>("Some Button");
    button->SetButton("Click Me");
    button->onClick = [] { Log::Info("Button click"); };
    menu.AddWidget(button);

    auto dropdown = Make<DropdownModel>("My Dropdown");
    dropdown->SetOptions({"Option1", "Option2", "Option3"});
    dropdown->onChange = [](int index, const std::string& option) {
        Log::Info(Engine::Format("Dropdown Field {0}: {1}", index, option));
    };
    menu.AddWidget(dropdown);
    dropdown->SetOptions({"New Option 1", "New option 2", "New Option 3", "New Option 4"});
    AddSeparator("SECOND TAB", 1);
}

void TestDevContent::AddInputs() {
    DevContent& menu = DevContent::Instance();
    menu.SetDefaultTabIndex(2);
    auto number = Make<FloatInputModel>("Some Float");
    number->SetValue(125.5f);
    number->SetPlaceholder("37.5");
    number->onChange = [](float value) { Log::Info(Engine::Format("Float field {0}", value)); };
    menu.AddWidget(number);

    auto whole = Make<IntInputModel>("Some Int");
    whole->SetValue(12);
    whole->SetPlaceholder("33");
    whole->onChange = [](int value) { Log::Info(Engine::Format("Int field {0}", value)); };
    menu.AddWidget(whole);

    auto text = Make<InputModel>("Some Text");
    text->SetValue("Default");
    text->SetPlaceholder("Enter text...");
    text->onChange = [](const std::string& value) { Log::Info("Field " + value); };
    menu.AddWidget(text);

    const std::vector<std::string> options{"Option 1", "Option 2", "OPT3", "Foooooooooo"};
    auto radio = Make<RadioModel>("Some Radio");
    radio->SetOptions(options);
    radio->SetValue(1);
    radio->onChange = [](int index) { Log::Info(Engine::Format("Radio Field {0}", index)); };
    menu.AddWidget(radio);
    AddSeparator("SECOND DIVIDER", 1);

    auto slider = Make<SliderModel>("Some Slider");
    slider->SetMin(12);
    slider->SetMax(25);
    slider->SetValue(1);
    slider->onChange = [](float value) { Log::Info(Engine::Format("Slider Field {0}", value)); };
    menu.AddWidget(slider, 1);

    auto switched = Make<SwitchModel>("Some Switch");
    switched->SetOptions(options);
    switched->SetValue(1);
    switched->onChange = [](int index, const std::string& option) {
        Log::Info(Engine::Format("Switch Field {0}: {1}", index, option));
    };
    menu.AddWidget(switched, 1);

    auto tumbler = Make<TumblerModel>("Some Tumbler");
    tumbler->onChange = [](bool isOn) { Log::Info(Engine::Format("Tumbler Field {0}", isOn)); };
    menu.AddWidget(tumbler, 1);
}

void TestDevContent::AddVectors() {
    DevContent& menu = DevContent::Instance();
    menu.SetDefaultTabIndex(3);
    auto flat = Make<Vector2Model>("Vector 2");
    flat->SetValue({0, -1});
    flat->onChange = [](Engine::Vector2 v) { Log::Info(Engine::Format("Vector2 Field ({0}, {1})", v.x, v.y)); };
    menu.AddWidget(flat);

    auto deep = Make<Vector3Model>("Vector 3");
    deep->SetValue({1, 0, 0});
    deep->onChange = [](Engine::Vector3 v) {
        Log::Info(Engine::Format("Vector3 Field ({0}, {1}, {2})", v.x, v.y, v.z));
    };
    menu.AddWidget(deep);

    auto transform = Make<TransformModel>("Transformation");
    if (objectToTransform) transform->SetTransform(*objectToTransform);
    transform->onChange = [] { Log::Info("Transform Changed"); };
    menu.AddWidget(transform);
}

// There is no fifth tab: the first one takes what is meant for it.
void TestDevContent::AddGroup() {
    DevContent& menu = DevContent::Instance();
    menu.SetDefaultTabIndex(4);
    auto group = menu.AddWidget(Make<WidgetGroupModel>("Test Group"));
    auto input = Make<InputModel>("Input in group");
    input->SetValue("I'm value");
    group->AddWidget(input);
    auto selector = Make<DropdownModel>("Selector");
    selector->SetOptions({"Opt 1", "Opt 2", "Opt 3"});
    group->AddWidget(selector);
    auto color = Make<ColorModel>("Color in group");
    color->SetDefaultColor({0, 0, 1, 1});
    group->AddWidget(color);
}

void TestDevContent::AddNullables() {
    auto input = std::make_shared<InputModel>();
    input->SetValue("Some default value");
    nullableInput = std::make_unique<NullableWidget<InputModel>>("Nullable input", false, input);
    auto color = std::make_shared<ColorModel>();
    color->SetDefaultColor({0, 1, 1, 1});
    color->SetIsCollapsed(false);
    nullableColor = std::make_unique<NullableWidget<ColorModel>>(
        "Nullable color", true, color, Engine::Action<>(this, &TestDevContent::NullableColor_OnChange));
}

void TestDevContent::NullableColor_OnChange() const {
    if (!nullableColor) return;  // its own values, while it is being made
    const ColorModel* color = nullableColor->TryGetWidget();
    Log::Info("Nullable color: " + (color ? Text(color->Value()) : "null"));
}

Engine::Routine TrailMover::Move(Engine::Ref<TrailMover> mover) {
    while (mover) {
        Engine::Random& random = Engine::Random::Shared();
        const Engine::Vector2 place =
            Engine::Rotated({mover->radius * std::sqrt(random.Range(0.0f, 1.0f)), 0}, random.Range(0.0f, 360.0f));
        mover->Owner().SetPosition(place);
        co_await Engine::Seconds(mover->delay);
    }
}

void Rotator::OnUpdate() {
    Owner().SetLocalRotation(Owner().LocalRotation() * Engine::Quaternion::Euler(speed * Engine::Clock::DeltaTime()));
}

}  // namespace UaMenu::Example

static const Engine::ComponentClass<ColorSchemeTestMain> colorSchemeTestMain("ColorSchemeTestMain");

void ColorSchemeTestMain::OnStart() {
    content = std::make_shared<TestCanvas>();
    DevMenu::DevMenuManager::Initialize(*content);
}
