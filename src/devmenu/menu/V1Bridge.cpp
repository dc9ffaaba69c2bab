/*
 * Makes the widgets for pages: each call creates a model, fills it and hands it to the menu, which
 * looks up the view by the model's type. The model is complete before it is handed over, because
 * the view reads its start state from it. Handlers are put in after the start value, so setting
 * that value finds no handler to call.
 */
#include "devmenu/menu/V1Bridge.h"

namespace UaMenu::V2 {

namespace {

// Common start of the labelled widgets. Model must be constructible without arguments and have
// SetLabel.
template <class Model>
std::shared_ptr<Model> Make(const std::string& label) {
    auto model = std::make_shared<Model>();
    model->SetLabel(label);
    return model;
}

}  // namespace

std::shared_ptr<ButtonModel> V1Bridge::AddButtonWidget(const std::string& label, const std::string& text,
                                                       const Handler<>& callback, int tabIndex) {
    auto model = Make<ButtonModel>(label);
    model->SetButton(text);
    model->onClick = callback;
    // Null when the menu could not add the widget, so a page that keeps the model has to check it.
    // The same holds for the other calls here.
    return devContent->AddWidget(model, tabIndex);
}

std::shared_ptr<ColorModel> V1Bridge::AddColorWidget(const std::string& label, Engine::Color currentColor,
                                                     const Handler<Engine::Color>& onChange, int tabIndex) {
    auto model = Make<ColorModel>(label);
    model->SetValue(currentColor);
    model->onChange = onChange;
    return devContent->AddWidget(model, tabIndex);
}

// The options go in ahead of the index, so that the index is set against the list it refers to.
// The model is not in the menu yet: the callers add their kind of handler first.
std::shared_ptr<DropdownModel> V1Bridge::MakeSwitch(const std::string& label, const Options& items, int currentIndex) {
    auto model = Make<DropdownModel>(label);
    model->SetOptions(items);
    model->SetValue(currentIndex);
    return model;
}

std::shared_ptr<DropdownModel> V1Bridge::AddDropdownWidget(const std::string& label, const Options& options,
                                                           const Handler<int>& onChange, int selected, int tabIndex) {
    auto model = MakeSwitch(label, options, selected);
    // Of the model's handlers, just the one for the index is filled; the switches below fill the
    // one for the text or the one for both.
    model->onIndexChange = onChange;
    return devContent->AddWidget(model, tabIndex);
}

std::shared_ptr<DropdownModel> V1Bridge::AddSwitchWidget(const std::string& label, const Options& items,
                                                         int currentIndex,
                                                         const Handler<const std::string&>& onValueChange,
                                                         int tabIndex) {
    auto model = MakeSwitch(label, items, currentIndex);
    model->onValueChange = onValueChange;
    return devContent->AddWidget(model, tabIndex);
}

std::shared_ptr<DropdownModel> V1Bridge::AddSwitchWidget(const std::string& label, const Options& items,
                                                         int currentIndex,
                                                         const Handler<int, const std::string&>& onChange,
                                                         int tabIndex) {
    auto model = MakeSwitch(label, items, currentIndex);
    model->onChange = onChange;
    return devContent->AddWidget(model, tabIndex);
}

std::shared_ptr<ColorSchemeModel> V1Bridge::AddColorSchemeWidget(int tabIndex) {
    // Takes no label, so it does without Make.
    return devContent->AddWidget(std::make_shared<ColorSchemeModel>(), tabIndex);
}

// No start value is asked for, so the field begins with the value a new model has.
template <class T>
std::shared_ptr<InputModelOf<T>> V1Bridge::AddInput(const std::string& label, const Handler<T>& setValue,
                                                    int tabIndex) {
    auto model = Make<InputModelOf<T>>(label);
    model->onChange = setValue;
    return devContent->AddWidget(model, tabIndex);
}
// The body of the template is visible in this file alone, so the versions used by the inline
// methods of the header must be made here, or linking fails. A further type needs a line here, and
// a matching TextOf, Read and ShowValue in Values.cpp.
template std::shared_ptr<InputModel> V1Bridge::AddInput(const std::string&, const Handler<std::string>&, int);
template std::shared_ptr<IntInputModel> V1Bridge::AddInput(const std::string&, const Handler<int>&, int);
template std::shared_ptr<FloatInputModel> V1Bridge::AddInput(const std::string&, const Handler<float>&, int);

std::shared_ptr<TumblerModel> V1Bridge::AddTumblerWidget(const std::string& label, bool isOn,
                                                         const Handler<bool>& onChange, int tabIndex) {
    auto model = Make<TumblerModel>(label);
    model->SetValue(isOn);
    model->onChange = onChange;
    return devContent->AddWidget(model, tabIndex);
}

std::shared_ptr<SeparatorModel> V1Bridge::AddSeparator(const std::string& label, int tabIndex) {
    return devContent->AddWidget(Make<SeparatorModel>(label), tabIndex);
}

std::shared_ptr<SliderModel> V1Bridge::AddSlider(const std::string& label, float value, float minValue, float maxValue,
                                                 const Handler<float>& onChange, int tabIndex) {
    auto model = Make<SliderModel>(label);
    model->SetValue(value);
    // While no view is bound, the limits are merely stored and leave the value alone, so their
    // order doesn't matter here. The slider control gets them later, in SliderView::Init, ahead of
    // the value.
    model->SetMax(maxValue);
    model->SetMin(minValue);
    model->onChange = onChange;
    return devContent->AddWidget(model, tabIndex);
}

}  // namespace UaMenu::V2
