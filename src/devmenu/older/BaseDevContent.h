#pragma once

#include <memory>

#include "devmenu/older/Widgets.h"
#include "engine/base/Event.h"

namespace DevMenu {

// A page of the older menu. Derived classes list their widgets in the constructor, one call after the other; nothing is
// on the screen before the manager gets the page.
class BaseDevContent : public Engine::Tracked {
public:
    static inline Engine::Event<bool> OnChangeDebugButtonVisibility;
    static inline Engine::Event<float> OnChangeMenuOpacity;

    BaseDevContent();
    ~BaseDevContent() override;

    const std::vector<std::unique_ptr<Widget>>& Widgets() const { return widgets; }
    // The component of the named widget; nothing when there is none, or none on the screen yet.
    template <class T>
    T* GetWidget(const std::string& widgetInstanceName) const {
        for (const auto& widget : widgets) {
            if (widget->InstanceName() != widgetInstanceName) continue;
            return widget->InstantiatedWidget() ? widget->InstantiatedWidget()->template Get<T>() : nullptr;
        }
        return nullptr;
    }

    template <class... Args>
    using Handler = Engine::Action<Args...>;
    using Self = BaseDevContent&;

    // Each gives the page back, so that one call can follow the other.
    Self AddButtonWidget(const std::string& label, const std::string& text, const Handler<>& onClick);
    Self AddColorWidget(const std::string& label, Engine::Color current, const Handler<Engine::Color>& onChange);
    Self AddDropdownWidget(const std::string& label, const Texts& options, const Handler<int>& onChange, int selected,
                           const std::string& instanceName = "");
    Self AddRadiobuttonsWidget(const std::string& label, const Texts& options, const Handler<int>& onChange,
                               int selected);
    Self AddColorSchemeWidget(const Handler<Engine::Color, int>& onChange = nullptr);
    Self AddStaticCameraPresetsWidget();
    Self AddInputWidget(const std::string& label, const Handler<const std::string&>& setValue);
    Self AddInputWidget(const std::string& label, const std::string& defaultText,
                        const Handler<const std::string&>& setValue);
    Self AddInputIntWidget(const std::string& label, const Handler<int>& setValue);
    Self AddInputIntWidget(const std::string& label, int defaultValue, const Handler<int>& setValue);
    Self AddInputFloatWidget(const std::string& label, const Handler<float>& setValue);
    Self AddInputFloatWidget(const std::string& label, float defaultValue, const Handler<float>& setValue);
    Self AddSwitchWidget(const std::string& label, const Texts& items, int current,
                         const Handler<const std::string&>& onValueChange);
    Self AddSwitchWidget(const std::string& label, const Texts& items, int current, const Handler<int>& onIndexChange);
    Self AddSwitchWidget(const std::string& label, const Texts& items, int current,
                         const Handler<int, const std::string&>& onChange);
    Self AddTumblerWidget(const std::string& label, bool isOn, const Handler<bool>& onChange);
    Self AddSeparator(const std::string& label);
    Self AddSlider(const std::string& label, float value, float min, float max, const Handler<float>& onChange);

protected:
    virtual void DevMenuSettings_OnOutlineColorChanged();
    virtual void ChangeMenuOpacity(float value) { OnChangeMenuOpacity.Raise(value); }
    virtual void DevCanvas_OnDevContentEnable(bool) {}

private:
    template <class T, class... Args>
    Self Append(Args&&... args) {
        widgets.push_back(std::make_unique<T>(std::forward<Args>(args)...));
        return *this;
    }
    template <class T>
    Self AddNumber(const std::string& label, const std::string& defaultText, const Handler<T>& setValue);

    std::vector<std::unique_ptr<Widget>> widgets;
};

// A page that begins with what most games want.
class OptionalDevContent : public BaseDevContent {
public:
    OptionalDevContent(const Texts& backgrounds, int currentIndex, Engine::Color currentColor);

protected:
    virtual void OnUnlockAll() = 0;
    virtual void OnChangeUIUX(bool isOn) = 0;
    virtual void OnChangeBackground(const std::string& name) = 0;
    virtual void OnChangeBackgroundColor(Engine::Color color) = 0;
};

struct DevMenuManager {
    // Puts the widgets on the screen. The page has to live as long as the menu.
    static void Initialize(const BaseDevContent& content);
    static void HideDevMenu();
};

}  // namespace DevMenu
