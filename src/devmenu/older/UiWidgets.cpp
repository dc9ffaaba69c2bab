/*
 * Fills the views of the older menu from their widget descriptions and passes what the developer
 * does back to the callbacks. DevMenu::Add makes a view and runs its Init; then the widget is
 * given its node and outlines the texts below it. Most views set the start value before the
 * callback, so that filling a view doesn't count as a change made by the developer.
 */
#include "devmenu/older/UiWidgets.h"

#include "devmenu/older/DevMenu.h"
#include "engine/ui/TextOutline.h"

namespace DevMenu {

static const Engine::ComponentClass<UIButtonWidget> button("UIButtonWidget");
static const Engine::ComponentClass<UISeparatorWidget> separator("UISeparatorWidget");
static const Engine::ComponentClass<UISwitchWidget> switchWidget("UISwitchWidget");
static const Engine::ComponentClass<UITumblerWidget> tumbler("UITumblerWidget");
static const Engine::ComponentClass<UISliderWidget> slider("UISliderWidget");
static const Engine::ComponentClass<UIDropdownWidget> dropdown("UIDropdownWidget");
static const Engine::ComponentClass<UIRadioButtonsWidget> radio("UIRadioButtonsWidget");
static const Engine::ComponentClass<UIInputWidget> input("UIInputWidget");
static const Engine::ComponentClass<UIColorWidget> color("UIColorWidget");

void Widget::SetInstantiatedWidget(Engine::Node* value) {
    instantiatedWidget = value;
    // Needed at once, since the settings event tells only of later changes.
    UpdateOutlineColor();
}

void Widget::UpdateOutlineColor() const {
    if (!instantiatedWidget) return;
    const DevMenuSettings& settings = DevMenuSettings::Instance();
    for (const Engine::UiText* text : instantiatedWidget->GetAllBelow<Engine::UiText>(true)) {
        auto* outline = text->Get<Engine::TextOutline>();
        if (!outline) continue;
        outline->SetTint(settings.outlineColor);
        outline->SetDistance(settings.outlineDistance);
    }
}

void UIButtonWidget::Init(const ButtonWidget& widget) {
    Show().SetButton(widget.Text);
    Show().onClick = widget.OnClick;
    Bind(widget);
}

void UISwitchWidget::Init(const SwitchWidget& widget) {
    Show().SetOptions(widget.Items);
    Show().SetValue(widget.CurrentIndex);
    Show().onChange = [onChange = widget.OnChange, onValueChange = widget.OnValueChange,
                       onIndexChange = widget.OnIndexChange](int index, const std::string& item) {
        // All three are called on each change, though AddSwitchWidget sets just one, so an unset
        // Action has to accept a call. Picking item 2, "Sea", calls OnChange(2, "Sea"),
        // OnValueChange("Sea") and OnIndexChange(2). They are copies: a callback put on the
        // description after Init isn't heard.
        onChange(index, item);
        onValueChange(item);
        onIndexChange(index);
    };
    Bind(widget);
}

void UITumblerWidget::Init(const TumblerWidget& widget) {
    Show().SetValue(widget.IsOn);
    Show().onChange = [this, onChange = widget.OnChange](bool isOn) {
        ShowBackground(isOn);
        onChange(isOn);
    };
    Bind(widget);
    // The start value was set before the callback was in place, so the background needs this one
    // call of its own.
    ShowBackground(widget.IsOn);
}

void UITumblerWidget::Fields(Engine::FieldVisitor& visit) {
    UIWidget::Fields(visit);
    FIELDS(background, onColor, offColor);
}

void UISliderWidget::Init(const SliderWidget& widget) {
    const auto text = [](float value) { return Engine::Format("{0:F1}", value); };
    Show().SetMin(widget.MinValue);
    Show().SetMax(widget.MaxValue);
    Show().SetValue(widget.Value);
    Show().onChange = [this, text, onChange = widget.OnChange](float value) {
        // The text is rounded to one decimal, but the callback gets the full value: 0.84 shows as
        // 0.8 and is passed on as 0.84.
        sliderValue->SetText(text(value));
        onChange(value);
    };
    Bind(widget);
    minValue->SetText(text(widget.MinValue));
    maxValue->SetText(text(widget.MaxValue));
    sliderValue->SetText(text(widget.Value));
}

void UISliderWidget::Fields(Engine::FieldVisitor& visit) {
    UIWidget::Fields(visit);
    FIELDS(minValue, maxValue, sliderValue);
}

void UIDropdownWidget::Init(const DropdownWidget& widget) {
    SetOptions(widget.Options);
    Bind(widget);
    Show().onIndexChange = widget.OnChange;
    // Comes last here, unlike in the other views: the callback is in place by now, so a report of
    // the start choice can reach OnChange.
    Show().SetValue(widget.SelectedIndex);
}

void UIDropdownWidget::SetOptions(const Texts& options) {
    // Drops the choice first, so that an index into the old options isn't carried over to the new
    // ones.
    Show().SetValue(-1);
    Show().SetOptions(options);
}

void UIRadioButtonsWidget::Init(const RadioButtonsWidget& widget) {
    Show().SetOptions(widget.Options);
    Show().SetValue(widget.SelectedIndex);
    Show().onChange = widget.OnChange;
    Bind(widget);
}

void UIInputWidget::Init(const InputWidget& widget) {
    label->SetText(widget.Label);
    // An empty default keeps the text that the template came with.
    if (!widget.defaultValue.empty()) defaultValue->SetText(widget.defaultValue);
    inputField->OnEditEnded.Add(this, [setValue = widget.SetValue](const std::string& text) { setValue(text); });
}

void UIColorWidget::Init(const ColorWidget& widget) {
    SetLabel(widget.Label);
    SetCurrentColor(widget.CurrentColor);
    // Connected after the start colour is set, so that setting it isn't reported to the callback.
    colorPicker->OnColorChanged.Add(widget.OnChange);
    const auto changeAlpha = [this](float alpha) { colorPicker->SetAlpha(alpha); };
    // This slider belongs to no page: its description is made on the spot, and its moves go to the
    // picker.
    alphaSlider->Init(SliderWidget("Альфа канал", 1, 0, 1, {this, changeAlpha}));
}

}  // namespace DevMenu
