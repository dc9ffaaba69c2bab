#pragma once

#include "core/init/ScriptableSingleton.h"
#include "devmenu/older/Widgets.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"

namespace DevMenu {

class UIButtonWidget;
class UIColorSchemesWidget;
class UIColorWidget;
class UIDropdownWidget;
class UIInputWidget;
class UIRadioButtonsWidget;
class UISeparatorWidget;
class UISliderWidget;
class UISwitchWidget;
class UITumblerWidget;
class UICameraUtilsWidget;

// How the texts of the older menu are outlined.
class DevMenuSettings final : public Modules::General::ScriptableSingleton<DevMenuSettings> {
public:
    static constexpr const char* SettingsFolder = "devmenu/";
    static inline Engine::Event<> OnOutlineColorChanged;

    Engine::Color outlineColor{255, 189, 0, 1};
    Engine::Vector2 outlineDistance{2, -3};

    static void UpdateOutlineColor() { OnOutlineColorChanged.Raise(); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(outlineColor, outlineDistance); }
};

// Opens the menu, and can be pulled out of the way.
class DraggableButton final : public Engine::Component, public Engine::IDragHandler, public Engine::IEndDragHandler {
public:
    Engine::Event<> OnClick;

    void ShowImage();
    void HideImage();

    void OnCreated() override;
    void OnDrag(Engine::PointerEventData& data) override;
    void OnEndDrag(Engine::PointerEventData& data) override;

private:
    void Button_OnClick() { OnClick.Raise(); }

    Engine::Color imageStartColor;
    bool isDragged = false;
};

// The panel with the column of widgets.
class DevMenu final : public Engine::Component {
public:
    Engine::Event<> OnClose;

    // Throws for an empty one, and for a kind that it doesn't know.
    void Add(Widget* widget);
    void SetOpacity(float value);

    void OnCreated() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    template <class Description, class Shown>
    bool TryAdd(Widget& widget, const Engine::Ref<Shown>& blueprint);
    void ButtonClose_OnClick() { OnClose.Raise(); }

    Engine::Ref<Engine::Button> buttonClose;
    Engine::Ref<Engine::Node> widgetsParent;
    Engine::Ref<Engine::UiImage> menuOpacityImage;
    Engine::Ref<UIButtonWidget> buttonWidgetBlueprint;
    Engine::Ref<UISwitchWidget> switchWidgetBlueprint;
    Engine::Ref<UIColorWidget> colorWidgetBlueprint;
    Engine::Ref<UIInputWidget> inputWidgetBlueprint;
    Engine::Ref<UITumblerWidget> tumblerWidgetBlueprint;
    Engine::Ref<UISeparatorWidget> separatorWidgetBlueprint;
    Engine::Ref<UISliderWidget> sliderWidgetBlueprint;
    Engine::Ref<UICameraUtilsWidget> cameraUtilsWidgetBlueprint;
    Engine::Ref<UIColorSchemesWidget> colorSchemesWidgetBlueprint;
    Engine::Ref<UIDropdownWidget> dropdownWidgetBlueprint;
    Engine::Ref<UIRadioButtonsWidget> radiobuttonsWidgetBlueprint;
};

// The older menu: a button and the panel that it opens. Four fingers that leave together open it, too, or F1.
class DevCanvas final : public Engine::Component {
public:
    static inline Engine::Event<bool> OnDevContentEnable;

    // Made when it is first asked for.
    static DevCanvas& Instance();

    class DevMenu& DevMenu() const {
        return *devMenu;
    }
    void ChangeDevMenuVisibility(bool isVisible);
    void ShowDevMenuIfHidden();

    void OnCreated() override;
    void OnLateUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(buttonDevMenu, devMenu, eventSystemBlueprint); }

private:
    void Open() { ChangeDevMenuVisibility(true); }
    void Close() { ChangeDevMenuVisibility(false); }
    void ShowButton(bool isShown) { isShown ? buttonDevMenu->ShowImage() : buttonDevMenu->HideImage(); }

    static inline Engine::Ref<DevCanvas> instance;

    Engine::Ref<DraggableButton> buttonDevMenu;
    Engine::Ref<class DevMenu> devMenu;
    Engine::Ref<Engine::Node> eventSystemBlueprint;
};

}  // namespace DevMenu
