/*
 * Declares three pairs of a view, which owns the references to the controls, and a model, which
 * stands for the value. Page code works with the model; it reaches its view through BoundView,
 * which gives null while there is none, so the setters can be used before and after the widget is
 * in the menu. Init takes a model on, and ShowValue puts a value into the controls.
 */
#pragma once

#include "devmenu/menu/WidgetModel.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"

namespace UaMenu::V2 {

// On or off.
class TumblerView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    void SetState(bool isOn);
    void ShowValue(bool isOn) { SetState(isOn); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> onIndicator, offIndicator;
    Engine::Ref<Engine::Button> button;
};

class TumblerModel final : public ValueModel<TumblerView, bool> {};

// A number between two limits.
class SliderView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    // Lets the model pass on changed limits.
    Engine::Slider& Control() const { return *slider; }
    // Moves just the slider; the number beside it follows through the change handler that Init
    // installs.
    void ShowValue(float value) { slider->SetValue(value); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void ShowNumber();

    Engine::Ref<Engine::UiText> currentValue;
    Engine::Ref<Engine::Slider> slider;
};

class SliderModel final : public ValueModel<SliderView, float> {
public:
    float Min() const { return min; }
    void SetMin(float value);
    float Max() const { return max; }
    void SetMax(float value);
    bool WholeNumbers() const { return wholeNumbers; }
    void SetWholeNumbers(bool value);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    // A slider whose limits nobody sets runs from 0 to 1.
    float min = 0;
    float max = 1;
    bool wholeNumbers = false;
};

// Typed: a text, a whole number or a number. Taken when the field is left; what is no number is not taken.
class InputView final : public WidgetView {
public:
    void Init(WidgetModel& widget) override;
    // Defined in Values.cpp for std::string, int and float; other types don't link.
    template <class T>
    void ShowValue(const T& value);
    void ShowPlaceholder(const std::string& text) { ShowText(placeholder, text); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    // False when the model doesn't hold a T; the view is then untouched, and Init can try the next
    // type.
    template <class T>
    bool TryInit(WidgetModel& widget);

    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::UiText> placeholder;
};

template <class T>
class InputModelOf final : public ValueModel<InputView, T> {
public:
    const std::string& Placeholder() const { return placeholder; }
    void SetPlaceholder(std::string text) {
        placeholder = std::move(text);
        // The base class depends on T, so BoundView is found only through this->.
        if (InputView* view = this->BoundView()) view->ShowPlaceholder(placeholder);
    }

private:
    std::string placeholder;
};
using InputModel = InputModelOf<std::string>;
using IntInputModel = InputModelOf<int>;
using FloatInputModel = InputModelOf<float>;

}  // namespace UaMenu::V2
