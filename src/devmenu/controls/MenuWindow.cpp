#include "devmenu/controls/MenuWindow.h"

#include <algorithm>

#include "engine/device/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Slider.h"

namespace DevMenu {

using namespace Engine;

static const ComponentClass<MenuKeys> menuKeys("MenuKeys");

void EnsureEventSystem(const Node* blueprint, Node* parent) {
    if (blueprint && Scene::FindAll<EventSystem>(true).empty()) Instantiate(*blueprint, parent);
}

namespace {

// Moves the column just as far as it takes.
void BringIntoView(const RectTransform& control) {
    auto* column = control.Owner().GetAbove<ScrollRect>();
    if (!column || !column->Content()) return;
    constexpr float marginAbove = 40, marginBelow = 150;  // a handle lies over the lower edge
    const Rect view = column->Viewport().LocalRect();
    const Rect shown = control.RectIn(column->Viewport());
    const float above = shown.Max().y + marginAbove - view.Max().y;
    const float below = view.y - (shown.y - marginBelow);
    const float move = above > 0 ? -above : below > 0 ? below : 0;
    column->StopMovement();
    column->Content()->SetAnchoredPosition(column->Content()->AnchoredPosition() + Vector2(0, move));
}

}  // namespace

void MenuKeys::OnEnabled() { listening.To(Input::OnKey, this, &MenuKeys::Input_OnKey); }

void MenuKeys::OnDisabled() {
    if (frame) frame->Destroy();
}

void MenuKeys::OnLateUpdate() {
    const EventSystem* system = EventSystem::Current();
    if (frame && (!system || system->SelectedNode() != frame->Parent())) frame->Destroy();
}

void MenuKeys::Input_OnKey(KeyCode key) {
    switch (key) {
        case KeyCode::Tab:
        case KeyCode::DownArrow:
            return Go(1);
        case KeyCode::UpArrow:
            return Go(-1);
        case KeyCode::RightArrow:
            return Change(1);
        case KeyCode::LeftArrow:
            return Change(-1);
        default:
            return;
    }
}

void MenuKeys::Go(int step) {
    EventSystem* system = EventSystem::Current();
    std::vector<Selectable*> controls = Owner().GetAllBelow<Selectable>();
    std::erase_if(controls, [](const Selectable* control) { return !control->IsInteractable(); });
    if (!system || controls.empty()) return;
    const auto selected = std::ranges::find(controls, system->SelectedNode(), [](auto* c) { return &c->Owner(); });
    const int count = static_cast<int>(controls.size());
    const int next = selected != controls.end() ? static_cast<int>(selected - controls.begin()) + step
                     : step > 0                 ? 0
                                                : -1;
    Node& control = controls[static_cast<size_t>((next + count) % count)]->Owner();
    BringIntoView(RectTransform::Of(control));
    system->Select(&control);
    if (frame) frame->Destroy();
    if (frameBlueprint) frame = &Instantiate(*frameBlueprint, &control);
}

void MenuKeys::Change(int step) {
    const EventSystem* system = EventSystem::Current();
    const Node* selected = system ? system->SelectedNode() : nullptr;
    if (!selected || !selected->IsBelow(Owner())) return;
    if (auto* slider = selected->Get<Slider>()) {
        slider->SetValue(slider->Value() + static_cast<float>(step) * (slider->Max() - slider->Min()) / 20);
    } else if (auto* dropdown = selected->Get<Dropdown>()) {
        const int last = static_cast<int>(dropdown->Options().size()) - 1;
        if (last >= 0) dropdown->SetValue(std::clamp(dropdown->Value() + step, 0, last));
    }
}

}  // namespace DevMenu

namespace UaMenu::V2 {

static const Engine::ComponentClass<Helpers::SafeArea> safeArea("SafeArea");
static const Engine::ComponentClass<AnchorResizeHandle> anchorResizeHandle("AnchorResizeHandle");

void Helpers::SafeArea::Refresh() {
    using Engine::Screen;
    const Engine::Rect area = Screen::SafeArea();
    auto* panel = Get<Engine::RectTransform>();
    if (!panel || area == lastSafeArea) return;
    lastSafeArea = area;
    const Engine::Vector2 screen(static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height()));
    panel->SetAnchors({area.x / screen.x, area.y / screen.y}, {area.Max().x / screen.x, area.Max().y / screen.y});
}

void AnchorResizeHandle::OnDrag(Engine::PointerEventData& data) {
    const float height = static_cast<float>(Engine::Screen::Height());
    const float edge = Engine::Clamp(data.position.y / height, 0, highestEdge);
    resized->SetAnchors({resized->AnchorMin().x, edge}, resized->AnchorMax());
}

}  // namespace UaMenu::V2
