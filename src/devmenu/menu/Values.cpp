/*
 * Connects a tumbler, a slider and a text field with their models. Init casts the general model to
 * the kind the view can show and does nothing for another kind; it then fills the controls and
 * subscribes to them. What the user does goes to the model through SetValue, while the setters of
 * a model with a bound view pass changes on to the control.
 */
#include "devmenu/menu/Values.h"

#include "devmenu/controls/ParseNumber.h"
#include "engine/base/Format.h"

namespace UaMenu::V2 {

using Engine::NumberText;

static const Engine::ComponentClass<TumblerView> tumbler("TumblerView");
static const Engine::ComponentClass<SliderView> slider("SliderView");
static const Engine::ComponentClass<InputView> input("InputView");

// Tumbler

void TumblerView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<TumblerModel*>(&widget);
    if (!model) return;
    ShowLabel(model->Label());
    SetState(model->Value());
    // The click leaves the indicators alone and asks the model for the opposite value, since the
    // view keeps no state of its own. The lambda holds a bare pointer, so it must not run once the
    // model is gone.
    button->OnClick.Add(model, [model] { model->SetValue(!model->Value()); });
}

void TumblerView::SetState(bool isOn) {
    onIndicator->SetActive(isOn);
    offIndicator->SetActive(!isOn);
}

void TumblerView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(onIndicator, offIndicator, button);
}

// Slider

void SliderView::Init(WidgetModel& widget) {
    auto* model = dynamic_cast<SliderModel*>(&widget);
    if (!model) return;
    ShowLabel(model->Label());
    // Limits come before the value, so that 50 in a slider from 0 to 100 is set against that range
    // and not against the one from the blueprint.
    slider->SetMin(model->Min());
    slider->SetMax(model->Max());
    slider->SetValue(model->Value());
    slider->SetWholeNumbers(model->WholeNumbers());
    ShowNumber();
    // Subscribed after the control is filled, so that the steps above don't write back into the
    // model.
    slider->OnValueChanged.Add(model, [this, model](float value) {
        ShowNumber();
        // Setting the slider from the model can raise this event, too. The values are then about
        // equal, and the check ends the round trip; a drag from 0.2 to 0.5 passes.
        if (!Engine::Approximately(model->Value(), value)) model->SetValue(value);
    });
}

// Reads the control, not the model, and shows at most three decimals: 0.12345 gives 0.123, and 2
// gives 2.
void SliderView::ShowNumber() { ShowText(currentValue, Engine::Format("{0:0.###}", slider->Value())); }

void SliderView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(currentValue, slider);
}

void SliderModel::SetMin(float value) {
    min = value;
    // Without a view the number is just kept, and Init hands it to the control later.
    if (SliderView* view = BoundView()) view->Control().SetMin(min);
}

void SliderModel::SetMax(float value) {
    max = value;
    if (SliderView* view = BoundView()) view->Control().SetMax(max);
}

void SliderModel::SetWholeNumbers(bool value) {
    wholeNumbers = value;
    if (SliderView* view = BoundView()) view->Control().SetWholeNumbers(wholeNumbers);
}

void SliderModel::Fields(Engine::FieldVisitor& visit) {
    LabelledModel::Fields(visit);
    // Saved numbers come in through the setters, so that a bound slider follows. The limits are
    // listed ahead of the value that belongs between them.
    Member(visit, "Min", min, [this](float saved) { SetMin(saved); });
    Member(visit, "Max", max, [this](float saved) { SetMax(saved); });
    Member(visit, "Value", Value(), [this](float saved) { SetValue(saved); });
    Member(visit, "WholeNumbers", wholeNumbers, [this](bool saved) { SetWholeNumbers(saved); });
}

// Input

namespace {

std::string TextOf(const std::string& value) { return value; }
std::string TextOf(int value) { return std::to_string(value); }
// std::to_string would write 0.5 as 0.500000.
std::string TextOf(float value) { return NumberText(value); }

template <class T>
std::optional<T> Read(const std::string& text) {
    if constexpr (std::is_same_v<T, std::string>) {
        // Any text is valid, the empty one included, whereas the number types may give nothing.
        return text;
    } else {
        return DevMenu::ParseNumber<T>(text);
    }
}

// Writing a float as text and reading it back can shift it slightly, so floats count as the same
// when they are about equal.
template <class T>
bool IsTypedAgain(const T& value, const T& typed) {
    if constexpr (std::is_same_v<T, float>) {
        return Engine::Approximately(value, typed);
    } else {
        return value == typed;
    }
}

}  // namespace

void InputView::Init(WidgetModel& widget) {
    // Stops at the first type that fits. A model is of one type at most, so the order makes no
    // difference.
    TryInit<std::string>(widget) || TryInit<int>(widget) || TryInit<float>(widget);
}

template <class T>
bool InputView::TryInit(WidgetModel& widget) {
    using ContentType = Engine::InputField::ContentType;
    auto* model = dynamic_cast<InputModelOf<T>*>(&widget);
    if (!model) return false;
    ShowLabel(model->Label());
    ShowPlaceholder(model->Placeholder());
    // The field itself restricts typing for int alone. A float field accepts any text, and Read
    // sorts out what is no number.
    inputField->SetContentType(std::is_same_v<T, int> ? ContentType::Integer : ContentType::Standard);
    ShowValue(model->Value());
    inputField->OnEditEnded.Add(model, [model](const std::string& text) {
        const std::optional<T> typed = Read<T>(text);
        // With 5 in the model, typing 5 again does nothing, and typing 7 sets 7.
        if (typed && !IsTypedAgain(model->Value(), *typed)) model->SetValue(*typed);
    });
    return true;
}

template <class T>
void InputView::ShowValue(const T& value) {
    inputField->SetText(TextOf(value));
}
template void InputView::ShowValue(const std::string& value);
template void InputView::ShowValue(const int& value);
template void InputView::ShowValue(const float& value);

void InputView::Fields(Engine::FieldVisitor& visit) {
    WidgetView::Fields(visit);
    FIELDS(inputField, placeholder);
}

}  // namespace UaMenu::V2
