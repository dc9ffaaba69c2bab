#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"
#include "engine/scene/Node.h"

namespace DevMenu {

// What an older menu shows is a list of such descriptions. Each has a component on the screen once the menu is made.
class Widget {
public:
    std::string Label;

    virtual ~Widget() = default;
    // By which the page finds it.
    const std::string& InstanceName() const { return instanceName; }
    Engine::Node* InstantiatedWidget() const { return instantiatedWidget.Get(); }
    void SetInstantiatedWidget(Engine::Node* value);
    // Of all its texts that have an outline.
    void UpdateOutlineColor() const;

protected:
    explicit Widget(std::string label, std::string instanceName = "")
        : Label(std::move(label)), instanceName(std::move(instanceName)) {}

private:
    std::string instanceName;
    Engine::Ref<Engine::Node> instantiatedWidget;
};

using Texts = std::vector<std::string>;

struct ButtonWidget final : Widget {
    std::string Text;
    Engine::Action<> OnClick;
    ButtonWidget(std::string label, std::string text, Engine::Action<> onClick)
        : Widget(std::move(label)), Text(std::move(text)), OnClick(std::move(onClick)) {}
};

// One of the handlers is set.
struct SwitchWidget final : Widget {
    Texts Items;
    int CurrentIndex;
    Engine::Action<const std::string&> OnValueChange;
    Engine::Action<int> OnIndexChange;
    Engine::Action<int, const std::string&> OnChange;
    SwitchWidget(std::string label, Texts items, int current)
        : Widget(std::move(label)), Items(std::move(items)), CurrentIndex(current) {}
};

struct TumblerWidget final : Widget {
    bool IsOn;
    Engine::Action<bool> OnChange;
    TumblerWidget(std::string label, bool isOn, Engine::Action<bool> onChange)
        : Widget(std::move(label)), IsOn(isOn), OnChange(std::move(onChange)) {}
};

struct SliderWidget final : Widget {
    float Value, MinValue, MaxValue;
    Engine::Action<float> OnChange;
    SliderWidget(std::string label, float value, float min, float max, Engine::Action<float> onChange)
        : Widget(std::move(label)), Value(value), MinValue(min), MaxValue(max), OnChange(std::move(onChange)) {}
};

struct DropdownWidget final : Widget {
    Texts Options;
    Engine::Action<int> OnChange;
    int SelectedIndex;
    DropdownWidget(std::string instanceName, std::string label, Texts options, Engine::Action<int> onChange,
                   int selected = -1)
        : Widget(std::move(label), std::move(instanceName)),
          Options(std::move(options)),
          OnChange(std::move(onChange)),
          SelectedIndex(selected) {}
};

struct RadioButtonsWidget final : Widget {
    Texts Options;
    Engine::Action<int> OnChange;
    int SelectedIndex;
    RadioButtonsWidget(std::string label, Texts options, Engine::Action<int> onChange, int selected)
        : Widget(std::move(label)),
          Options(std::move(options)),
          OnChange(std::move(onChange)),
          SelectedIndex(selected) {}
};

// The handler gets every text, as soon as the field is left; those of numbers only what is a number.
struct InputWidget final : Widget {
    Engine::Action<const std::string&> SetValue;
    std::string defaultValue;
    InputWidget(std::string label, std::string defaultText, Engine::Action<const std::string&> setValue)
        : Widget(std::move(label)), SetValue(std::move(setValue)), defaultValue(std::move(defaultText)) {}
};

struct ColorWidget final : Widget {
    Engine::Color CurrentColor;
    Engine::Action<Engine::Color> OnChange;
    ColorWidget(std::string label, Engine::Color color, Engine::Action<Engine::Color> onChange)
        : Widget(std::move(label)), CurrentColor(color), OnChange(std::move(onChange)) {}
};

struct SeparatorWidget final : Widget {
    explicit SeparatorWidget(std::string label) : Widget(std::move(label)) {}
};

struct StaticCameraPresetWidget final : Widget {
    StaticCameraPresetWidget() : Widget("") {}
};

struct ColorSchemeWidget final : Widget {
    Engine::Action<Engine::Color, int> OnChange;  // with the id of the scheme
    explicit ColorSchemeWidget(Engine::Action<Engine::Color, int> onChange = nullptr)
        : Widget("Color schemes"), OnChange(std::move(onChange)) {}
};

}  // namespace DevMenu
