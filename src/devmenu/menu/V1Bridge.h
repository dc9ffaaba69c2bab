/*
 * Offers derived pages one call per widget, so that they need not deal with views or with the
 * menu's registration. Construction fetches the shared menu, and the calls then work through that
 * reference. Several are mere forwards: radio buttons and the switch with an index handler end in
 * the dropdown, and the three inputs share one private template. A call that adds a widget gives
 * back its model for later changes, or null when it could not be added.
 */
#pragma once

#include "devmenu/menu/Buttons.h"
#include "devmenu/menu/Choices.h"
#include "devmenu/menu/ColorSchemeWidget.h"
#include "devmenu/menu/Compounds.h"
#include "devmenu/menu/DevContent.h"

namespace UaMenu::V2 {

// Base of pages that are written as a list of calls, in the manner of the older menu. Each call makes a widget, wires
// its handler and puts it into the tab, or into the default tab for an index below zero. The initial value tells
// nobody.
class V1Bridge : public Engine::Tracked {
protected:
    using Options = std::vector<std::string>;
    // Handler<> is called without arguments, Handler<int, const std::string&> with an index and
    // its text.
    template <class... Args>
    using Handler = Engine::Action<Args...>;

    // Asking for the menu makes it if there is none yet, so the first page brings it into being. A
    // derived constructor can add widgets at once, since this base is constructed before it.
    V1Bridge() : devContent(&DevContent::Instance()) {}

    std::shared_ptr<ButtonModel> AddButtonWidget(const std::string& label, const std::string& text,
                                                 const Handler<>& callback, int tabIndex = -1);
    std::shared_ptr<ColorModel> AddColorWidget(const std::string& label, Engine::Color currentColor,
                                               const Handler<Engine::Color>& onChange, int tabIndex = -1);
    // An index of 0 selects the first option. Here the handler comes before the index, unlike in
    // AddSwitchWidget.
    std::shared_ptr<DropdownModel> AddDropdownWidget(const std::string& label, const Options& options,
                                                     const Handler<int>& onChange, int selected = 0, int tabIndex = -1);
    std::shared_ptr<DropdownModel> AddRadiobuttonsWidget(const std::string& label, const Options& options,
                                                         const Handler<int>& onChange, int selected = 0,
                                                         int tabIndex = -1) {
        // The result is a dropdown model, so the menu gives it the same view as any other
        // dropdown.
        return AddDropdownWidget(label, options, onChange, selected, tabIndex);
    }
    std::shared_ptr<ColorSchemeModel> AddColorSchemeWidget(int tabIndex = -1);
    void AddStaticCameraPresetsWidget() {}
    std::shared_ptr<InputModel> AddInputWidget(const std::string& label, const Handler<std::string>& setValue,
                                               int tabIndex = -1) {
        return AddInput<std::string>(label, setValue, tabIndex);
    }
    std::shared_ptr<IntInputModel> AddInputIntWidget(const std::string& label, const Handler<int>& setValue,
                                                     int tabIndex = -1) {
        // Text that doesn't parse as a whole number never reaches the model, and so doesn't reach
        // the handler either.
        return AddInput<int>(label, setValue, tabIndex);
    }
    std::shared_ptr<FloatInputModel> AddInputFloatWidget(const std::string& label, const Handler<float>& setValue,
                                                         int tabIndex = -1) {
        return AddInput<float>(label, setValue, tabIndex);
    }
    // The handler gets the text, the index, or both.
    std::shared_ptr<DropdownModel> AddSwitchWidget(const std::string& label, const Options& items, int currentIndex,
                                                   const Handler<const std::string&>& onValueChange, int tabIndex = -1);
    // The overloads differ in the handler alone, so its type decides which one is called. A bare
    // nullptr fits all of them and is ambiguous.
    std::shared_ptr<DropdownModel> AddSwitchWidget(const std::string& label, const Options& items, int currentIndex,
                                                   const Handler<int>& onIndexChange, int tabIndex = -1) {
        // The index and the handler change places, because the dropdown takes them the other way
        // round.
        return AddDropdownWidget(label, items, onIndexChange, currentIndex, tabIndex);
    }
    std::shared_ptr<DropdownModel> AddSwitchWidget(const std::string& label, const Options& items, int currentIndex,
                                                   const Handler<int, const std::string&>& onChange, int tabIndex = -1);
    std::shared_ptr<TumblerModel> AddTumblerWidget(const std::string& label, bool isOn, const Handler<bool>& onChange,
                                                   int tabIndex = -1);
    std::shared_ptr<SeparatorModel> AddSeparator(const std::string& label, int tabIndex = -1);
    std::shared_ptr<SliderModel> AddSlider(const std::string& label, float value, float minValue, float maxValue,
                                           const Handler<float>& onChange, int tabIndex = -1);

    // The calls use this without a check, so they are for the time in which the menu exists.
    Engine::Ref<DevContent> devContent;

private:
    // Defined in V1Bridge.cpp and made there for std::string, int and float. Another type would
    // compile here but fail to link.
    template <class T>
    std::shared_ptr<InputModelOf<T>> AddInput(const std::string& label, const Handler<T>& setValue, int tabIndex);
    // Only makes the model; the caller still has to set a handler and add it to the menu.
    std::shared_ptr<DropdownModel> MakeSwitch(const std::string& label, const Options& items, int currentIndex);
};

}  // namespace UaMenu::V2
