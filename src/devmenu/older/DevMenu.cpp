/*
 * Runs the older menu on the screen: a button that opens it, a panel that takes the widgets, and
 * the canvas that holds both. Clicks on the button and on the panel's close button reach the
 * canvas as events, and it then swaps the two and tells its listeners. Add turns a widget
 * description into a copy of the matching blueprint. The canvas is one shared object, made at the
 * first call of Instance().
 */
#include "devmenu/older/DevMenu.h"

#include <algorithm>
#include <stdexcept>

#include "devmenu/controls/CameraUtilities.h"
#include "devmenu/controls/MenuWindow.h"
#include "devmenu/older/BaseDevContent.h"
#include "devmenu/older/ColorSchemesWidget.h"
#include "devmenu/older/UiWidgets.h"
#include "engine/input/Input.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"

namespace DevMenu {

static const Engine::SettingsClass<DevMenuSettings> settings("DevMenuSettings");
static const Engine::ComponentClass<DraggableButton> draggableButton("DraggableButton");
static const Engine::ComponentClass<DevMenu> devMenuClass("DevMenu");
static const Engine::ComponentClass<DevCanvas> devCanvas("DevCanvas");

// The button

void DraggableButton::OnCreated() {
    // HideImage overwrites the tint, so the original is kept for ShowImage.
    imageStartColor = Get<Engine::UiImage>()->Tint();
    Get<Engine::Button>()->OnClick.Add(this, &DraggableButton::Button_OnClick);
}

void DraggableButton::ShowImage() { Get<Engine::UiImage>()->SetTint(imageStartColor); }
void DraggableButton::HideImage() { Get<Engine::UiImage>()->SetTint({0, 0, 0, 0}); }

// The end of a drag is no click.
void DraggableButton::OnDrag(Engine::PointerEventData& data) {
    // OnDrag comes again and again during one drag, but the handler is taken off only at the
    // first. It stays off until OnEndDrag, so a click reported in between opens nothing.
    if (!isDragged) Get<Engine::Button>()->OnClick.Remove(this, &DraggableButton::Button_OnClick);
    isDragged = true;
    if (const Engine::Canvas* canvas = Engine::Canvas::Of(Owner()))
        Owner().SetPosition(canvas->ScreenToWorld(data.position));
}

void DraggableButton::OnEndDrag(Engine::PointerEventData&) {
    // Without the check, an end with no drag before it could add the handler a second time, and
    // one click would then raise OnClick twice.
    if (isDragged) Get<Engine::Button>()->OnClick.Add(this, &DraggableButton::Button_OnClick);
    isDragged = false;
}

// The panel

void DevMenu::OnCreated() { buttonClose->OnClick.Add(this, &DevMenu::ButtonClose_OnClick); }

void DevMenu::SetOpacity(float value) {
    if (menuOpacityImage) menuOpacityImage->SetAlpha(value);
}

template <class Description, class Shown>
bool DevMenu::TryAdd(Widget& widget, const Engine::Ref<Shown>& blueprint) {
    const auto* description = dynamic_cast<Description*>(&widget);
    if (!description) return false;
    Shown& shown = Engine::Instantiate(*blueprint, widgetsParent.Get());
    // Decided at compile time: a view whose Init takes no description gets the plain call.
    if constexpr (requires { shown.Init(*description); }) {
        shown.Init(*description);
    } else {
        shown.Init();
    }
    // Comes after Init, so the outline settings go onto a view that is already filled.
    widget.SetInstantiatedWidget(&shown.Owner());
    return true;
}

void DevMenu::Add(Widget* widget) {
    // The chain stops at the first kind that fits, and a null widget ends it before it is
    // dereferenced. A new kind needs a line here, a blueprint field and its place in Fields.
    const bool isAdded =
        widget &&
        (TryAdd<ButtonWidget>(*widget, buttonWidgetBlueprint) || TryAdd<ColorWidget>(*widget, colorWidgetBlueprint) ||
         TryAdd<InputWidget>(*widget, inputWidgetBlueprint) || TryAdd<SwitchWidget>(*widget, switchWidgetBlueprint) ||
         TryAdd<TumblerWidget>(*widget, tumblerWidgetBlueprint) ||
         TryAdd<SeparatorWidget>(*widget, separatorWidgetBlueprint) ||
         TryAdd<SliderWidget>(*widget, sliderWidgetBlueprint) ||
         TryAdd<StaticCameraPresetWidget>(*widget, cameraUtilsWidgetBlueprint) ||
         TryAdd<ColorSchemeWidget>(*widget, colorSchemesWidgetBlueprint) ||
         TryAdd<DropdownWidget>(*widget, dropdownWidgetBlueprint) ||
         TryAdd<RadioButtonsWidget>(*widget, radiobuttonsWidgetBlueprint));
    if (!isAdded) throw std::logic_error("The developer menu has no such kind of widget");
}

void DevMenu::Fields(Engine::FieldVisitor& visit) {
    FIELDS(buttonClose, widgetsParent, menuOpacityImage, buttonWidgetBlueprint, switchWidgetBlueprint,
           colorWidgetBlueprint, inputWidgetBlueprint, tumblerWidgetBlueprint, separatorWidgetBlueprint,
           sliderWidgetBlueprint, cameraUtilsWidgetBlueprint, colorSchemesWidgetBlueprint, dropdownWidgetBlueprint,
           radiobuttonsWidgetBlueprint);
}

// The canvas

DevCanvas& DevCanvas::Instance() {
    if (!instance) {
        instance =
            Engine::Instantiate(Engine::Assets::Load<Engine::Template>("devmenu/DevCanvas")->Root()).Get<DevCanvas>();
        instance->Owner().KeepAlive();
    }
    return *instance;
}

void DevCanvas::OnCreated() {
    buttonDevMenu->OnClick.Add(this, &DevCanvas::Open);
    devMenu->OnClose.Add(this, &DevCanvas::Close);
    BaseDevContent::OnChangeDebugButtonVisibility.Add(this, &DevCanvas::ShowButton);
    BaseDevContent::OnChangeMenuOpacity.Add(devMenu.Get(), &DevMenu::DevMenu::SetOpacity);
    EnsureEventSystem(eventSystemBlueprint.Get(), &Owner());
}

void DevCanvas::ChangeDevMenuVisibility(bool isVisible) {
    // Exactly one of panel and button is switched on. The event comes last, so that listeners find
    // the new state, and it is raised even if nothing has changed.
    devMenu->Owner().SetActive(isVisible);
    buttonDevMenu->Owner().SetActive(!isVisible);
    OnDevContentEnable.Raise(isVisible);
}

void DevCanvas::ShowDevMenuIfHidden() {
    if (!devMenu->Owner().IsActiveSelf()) ChangeDevMenuVisibility(true);
}

void DevCanvas::OnLateUpdate() {
    const std::vector<Engine::Touch>& touches = Engine::Input::Touches();
    const auto isEnded = [](const Engine::Touch& touch) { return touch.phase == Engine::TouchPhase::Ended; };
    // Exactly four touches must end in the same frame: with a fifth finger, or one of the four
    // still moving, nothing happens. The gesture only opens the menu.
    if (touches.size() == 4 && std::ranges::all_of(touches, isEnded)) ShowDevMenuIfHidden();
    // Reads the state after the gesture, so F1 in the same frame closes what four fingers have
    // just opened.
    if (Engine::Input::IsDown(Engine::KeyCode::F1)) ChangeDevMenuVisibility(!devMenu->Owner().IsActiveSelf());
}

}  // namespace DevMenu
