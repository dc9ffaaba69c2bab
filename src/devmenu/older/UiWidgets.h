#pragma once

#include "devmenu/menu/Buttons.h"
#include "devmenu/menu/Choices.h"
#include "devmenu/menu/Compounds.h"
#include "devmenu/menu/Values.h"
#include "devmenu/older/Widgets.h"

namespace DevMenu {

// On the screen, the older widgets are those of the current menu, told by a description what to show.
template <class Model>
class UIWidget : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(view); }

protected:
    Model& Show() const { return *model; }
    void Bind(const Widget& widget) {
        model->SetLabel(widget.Label);
        model->widgetInstance = view;
        view->Init(*model);
    }

private:
    std::shared_ptr<Model> model = std::make_shared<Model>();
    Engine::Ref<UaMenu::V2::WidgetView> view;
};

class UIButtonWidget final : public UIWidget<UaMenu::V2::ButtonModel> {
public:
    void Init(const ButtonWidget& widget);
};

class UISeparatorWidget final : public UIWidget<UaMenu::V2::SeparatorModel> {
public:
    void Init(const SeparatorWidget& widget) { Bind(widget); }
};

class UISwitchWidget final : public UIWidget<UaMenu::V2::SwitchModel> {
public:
    void Init(const SwitchWidget& widget);
};

class UITumblerWidget final : public UIWidget<UaMenu::V2::TumblerModel> {
public:
    void Init(const TumblerWidget& widget);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void ShowBackground(bool isOn) { background->SetTint(isOn ? onColor : offColor); }

    Engine::Ref<Engine::UiImage> background;
    Engine::Color onColor, offColor;
};

// Also says between which numbers it moves.
class UISliderWidget final : public UIWidget<UaMenu::V2::SliderModel> {
public:
    void Init(const SliderWidget& widget);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::UiText> minValue, maxValue, sliderValue;
};

class UIDropdownWidget final : public UIWidget<UaMenu::V2::DropdownModel> {
public:
    void Init(const DropdownWidget& widget);
    void SetOptions(const Texts& options);
};

class UIRadioButtonsWidget final : public UIWidget<UaMenu::V2::RadioModel> {
public:
    void Init(const RadioButtonsWidget& widget);
};

class UIInputWidget final : public Engine::Component {
public:
    void Init(const InputWidget& widget);
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(label, defaultValue, inputField); }

private:
    Engine::Ref<Engine::UiText> label, defaultValue;
    Engine::Ref<Engine::InputField> inputField;
};

class UIColorWidget final : public Engine::Component {
public:
    void Init(const ColorWidget& widget);
    void SetLabel(const std::string& text) { label->SetText(text); }
    void SetCurrentColor(Engine::Color value) { colorPicker->SetCurrentColor(value); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(colorPicker, label, alphaSlider); }

private:
    Engine::Ref<ColorPicker> colorPicker;
    Engine::Ref<Engine::UiText> label;
    Engine::Ref<UISliderWidget> alphaSlider;
};

}  // namespace DevMenu
