/*
 * Builds a page of the older menu as a list of widget descriptions and hands it to the panel. Each
 * Add call appends one description, and nothing reaches the screen until
 * DevMenuManager::Initialize passes them on in the order in which they were added. Number inputs
 * are text inputs with a parsing step in front of the handler. From construction to destruction a
 * page listens to two static events, one of which brings new outline settings to its widgets.
 */
#include "devmenu/older/BaseDevContent.h"

#include "devmenu/controls/ParseNumber.h"
#include "devmenu/older/DevMenu.h"
#include "engine/base/Format.h"

namespace DevMenu {

// Runs before the constructor of a derived page, so the opacity slider comes first on each page.
BaseDevContent::BaseDevContent() {
    // The lambda makes a virtual call when the slider moves, after construction, so an override of
    // ChangeMenuOpacity in a derived page is reached.
    AddSlider("Прозрачность меню", 0, 0, 1, {this, [this](float value) { ChangeMenuOpacity(value); }});
    DevCanvas::OnDevContentEnable.Add(this, &BaseDevContent::DevCanvas_OnDevContentEnable);
    DevMenuSettings::OnOutlineColorChanged.Add(this, &BaseDevContent::DevMenuSettings_OnOutlineColorChanged);
}

// The events are static and outlive the page, so each Add of the constructor has its Remove here,
// with the same object and method. Keep the two lists in step.
BaseDevContent::~BaseDevContent() {
    DevCanvas::OnDevContentEnable.Remove(this, &BaseDevContent::DevCanvas_OnDevContentEnable);
    DevMenuSettings::OnOutlineColorChanged.Remove(this, &BaseDevContent::DevMenuSettings_OnOutlineColorChanged);
}

void BaseDevContent::DevMenuSettings_OnOutlineColorChanged() {
    // Widgets that aren't on the screen yet are passed over, as UpdateOutlineColor returns at once
    // without a node.
    for (const auto& widget : widgets) widget->UpdateOutlineColor();
}

using Self = BaseDevContent&;

Self BaseDevContent::AddButtonWidget(const std::string& label, const std::string& text, const Handler<>& onClick) {
    return Append<ButtonWidget>(label, text, onClick);
}
Self BaseDevContent::AddColorWidget(const std::string& label, Engine::Color current,
                                    const Handler<Engine::Color>& onChange) {
    return Append<ColorWidget>(label, current, onChange);
}
Self BaseDevContent::AddDropdownWidget(const std::string& label, const Texts& options, const Handler<int>& onChange,
                                       int selected, const std::string& instanceName) {
    // The constructor takes the instance name first, while callers give it last because it may be
    // left out. GetWidget finds the widget by this name.
    return Append<DropdownWidget>(instanceName, label, options, onChange, selected);
}
Self BaseDevContent::AddRadiobuttonsWidget(const std::string& label, const Texts& options, const Handler<int>& onChange,
                                           int selected) {
    return Append<RadioButtonsWidget>(label, options, onChange, selected);
}
Self BaseDevContent::AddColorSchemeWidget(const Handler<Engine::Color, int>& onChange) {
    return Append<ColorSchemeWidget>(onChange);
}
Self BaseDevContent::AddStaticCameraPresetsWidget() { return Append<StaticCameraPresetWidget>(); }
Self BaseDevContent::AddTumblerWidget(const std::string& label, bool isOn, const Handler<bool>& onChange) {
    return Append<TumblerWidget>(label, isOn, onChange);
}
Self BaseDevContent::AddSeparator(const std::string& label) { return Append<SeparatorWidget>(label); }
Self BaseDevContent::AddSlider(const std::string& label, float value, float min, float max,
                               const Handler<float>& onChange) {
    return Append<SliderWidget>(label, value, min, max, onChange);
}

// Inputs

Self BaseDevContent::AddInputWidget(const std::string& label, const Handler<const std::string&>& setValue) {
    return Append<InputWidget>(label, "", setValue);
}
Self BaseDevContent::AddInputWidget(const std::string& label, const std::string& defaultText,
                                    const Handler<const std::string&>& setValue) {
    return Append<InputWidget>(label, defaultText, setValue);
}

template <class T>
Self BaseDevContent::AddNumber(const std::string& label, const std::string& defaultText, const Handler<T>& setValue) {
    // The handler is copied into the lambda, because the reference is gone by the time the
    // developer has typed something. When ParseNumber yields nothing, the handler isn't called.
    return Append<InputWidget>(label, defaultText, [setValue](const std::string& text) {
        if (const std::optional<T> number = ParseNumber<T>(text)) setValue(*number);
    });
}
Self BaseDevContent::AddInputIntWidget(const std::string& label, const Handler<int>& setValue) {
    return AddNumber(label, "", setValue);
}
Self BaseDevContent::AddInputIntWidget(const std::string& label, int defaultValue, const Handler<int>& setValue) {
    return AddNumber(label, std::to_string(defaultValue), setValue);
}
Self BaseDevContent::AddInputFloatWidget(const std::string& label, const Handler<float>& setValue) {
    return AddNumber(label, "", setValue);
}
Self BaseDevContent::AddInputFloatWidget(const std::string& label, float defaultValue, const Handler<float>& setValue) {
    return AddNumber(label, Engine::NumberText(defaultValue), setValue);
}

// Switches

Self BaseDevContent::AddSwitchWidget(const std::string& label, const Texts& items, int current,
                                     const Handler<const std::string&>& onValueChange) {
    Append<SwitchWidget>(label, items, current);
    // Append has just pushed a SwitchWidget, so the cast of the last element holds. The callback
    // has to be set before the page goes to the menu, as UISwitchWidget::Init copies it.
    static_cast<SwitchWidget&>(*widgets.back()).OnValueChange = onValueChange;
    return *this;
}
Self BaseDevContent::AddSwitchWidget(const std::string& label, const Texts& items, int current,
                                     const Handler<int>& onIndexChange) {
    Append<SwitchWidget>(label, items, current);
    static_cast<SwitchWidget&>(*widgets.back()).OnIndexChange = onIndexChange;
    return *this;
}
Self BaseDevContent::AddSwitchWidget(const std::string& label, const Texts& items, int current,
                                     const Handler<int, const std::string&>& onChange) {
    Append<SwitchWidget>(label, items, current);
    static_cast<SwitchWidget&>(*widgets.back()).OnChange = onChange;
    return *this;
}

OptionalDevContent::OptionalDevContent(const Texts& backgrounds, int currentIndex, Engine::Color currentColor) {
    // The handlers call pure virtual methods. They may only be stored here, not run, since the
    // derived part of the page doesn't exist yet.
    AddButtonWidget("Unlock all", "UNLOCK", {this, [this] { OnUnlockAll(); }});
    AddTumblerWidget("UI/UX", true, {this, [this](bool isOn) { OnChangeUIUX(isOn); }});
    // The handler type is written out to pick one of three AddSwitchWidget overloads that differ
    // only in it. This one reports the text of the item, not its index.
    AddSwitchWidget("Background", backgrounds, currentIndex,
                    Handler<const std::string&>(this, [this](const std::string& name) { OnChangeBackground(name); }));
    AddColorWidget("BackgroundColor", currentColor,
                   {this, [this](Engine::Color color) { OnChangeBackgroundColor(color); }});
    AddSeparator("Game settings");
}

void DevMenuManager::Initialize(const BaseDevContent& content) {
    // The menu gets bare pointers and the page keeps ownership. When Add throws for a widget, the
    // ones before it are already on the screen.
    for (const auto& widget : content.Widgets()) DevCanvas::Instance().DevMenu().Add(widget.get());
}

void DevMenuManager::HideDevMenu() { DevCanvas::Instance().ChangeDevMenuVisibility(false); }

}  // namespace DevMenu
