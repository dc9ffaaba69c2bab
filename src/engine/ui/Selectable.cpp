#include "engine/ui/Selectable.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/EventSystem.h"

namespace Engine {

void ControlTriggers::Fields(FieldVisitor& visit) { FIELDS(normal, highlighted, pressed, disabled); }

bool Selectable::IsInteractable() const { return isInteractable && CanvasGroup::IsInteractable(Owner()); }

void Selectable::SetInteractable(bool value) {
    if (value == isInteractable) return;
    isInteractable = value;
    Refresh();
    // Its group may have been locked all the while.
    if (transition == Transition::Press) ShowPress();
}

double Selectable::ReadySince() const { return IsInteractable() ? readySince : Clock::UnscaledTime(); }

// What happens to it

void Selectable::OnPointerEnter(PointerEventData&) {
    isInside = true;
    hasLeft = false;
    Refresh();
}

void Selectable::OnPointerExit(PointerEventData&) {
    isInside = false;
    hasLeft = true;
    Refresh();
}

void Selectable::OnPointerDown(PointerEventData&) {
    isDown = true;
    hasLeft = false;
    Refresh();
}

void Selectable::OnPointerUp(PointerEventData&) {
    isDown = false;
    Refresh();
}

void Selectable::OnSelect() {
    isSelected = true;
    Refresh();
}

void Selectable::OnDeselect() {
    isSelected = false;
    Refresh();
}

void Selectable::OnEnabled() {
    enabledAt = readySince = Clock::UnscaledTime();
    Refresh();
}

void Selectable::OnDisabled() {
    EventSystem* system = EventSystem::Current();
    if (isSelected && system) system->Select(nullptr);
    isInside = isDown = isSelected = false;
    Show(std::exchange(state, State::Normal));
}

// What it looks like

Selectable::State Selectable::FindState() const {
    if (!IsInteractable()) return State::Disabled;
    if (isDown && !hasLeft) return State::Pressed;
    return isInside || isSelected ? State::Highlighted : State::Normal;
}

void Selectable::Refresh() {
    if (!IsRunning()) return;
    const State former = std::exchange(state, FindState());
    if (former == state) return;
    if (former == State::Disabled) readySince = Clock::UnscaledTime();
    Show(former);
}

void Selectable::Show(State former) {
    if (transition == Transition::Press) ShowPress();
    auto* animator = transition == Transition::Animation && IsRunning() ? Get<Animator>() : nullptr;
    if (!animator || !animator->IsRunning()) return;
    // A trigger that was not used up would take effect later by surprise.
    const std::string* names[] = {&triggers.normal, &triggers.highlighted, &triggers.pressed, &triggers.disabled};
    animator->ResetTrigger(*names[static_cast<size_t>(former)]);
    animator->SetTrigger(*names[static_cast<size_t>(state)]);
}

void Selectable::ShowPress() {
    const bool isPressed = state == State::Pressed;
    if (face) {
        // Somebody may have given the face another picture meanwhile; that one stays.
        if (shownSprite && face->Picture() == shownSprite.Get()) face->SetPicture(normalSprite.Get());
        shownSprite = isPressed ? pressedSprite : isInteractable ? nullptr : disabledSprite;
        if (shownSprite) {
            normalSprite = face->Picture();
            face->SetPicture(shownSprite.Get());
        }
    }
    RaiseChildren();
    if (isPressed) LowerChildren();
}

void Selectable::LowerChildren() {
    for (const Node* child : Owner().Children()) {
        auto* box = child->Get<RectTransform>();
        if (!box) continue;
        lowered.push_back({box, box->AnchoredPosition()});
        box->SetAnchoredPosition(lowered.back().from - Vector2(0, pressDepth));
    }
}

void Selectable::RaiseChildren() {
    for (const Lowered& each : std::exchange(lowered, {})) {
        // One that was moved meanwhile stays where it was put.
        const Vector2 down = each.from - Vector2(0, pressDepth);
        if (each.child && each.child->AnchoredPosition() == down) each.child->SetAnchoredPosition(each.from);
    }
}

void Selectable::Fields(FieldVisitor& visit) {
    visit("interactable", isInteractable);
    visit("costly", isCostly);
    FIELDS(transition, triggers, face, pressedSprite, disabledSprite, pressDepth);
    if (visit.IsReading()) Refresh();
}

}  // namespace Engine
