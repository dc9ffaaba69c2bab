#include "engine/ui/Toggle.h"

#include "engine/animation/Tweens.h"

namespace Engine {

static const ComponentClass<Toggle> toggle("Toggle");
static const ComponentClass<ToggleGroup> toggleGroup("ToggleGroup");

static constexpr float slideTime = 0.2f;

void Toggle::SetOn(bool value) { Set(value, true); }
void Toggle::SetOnSilently(bool value) { Set(value, false); }

void Toggle::Set(bool value, bool isTold) {
    if (value == isOn) return;
    isOn = value;
    ShowValue(!IsRunning());
    if (isOn && group && IsRunning()) group->TellOn(*this);
    if (isTold) OnValueChanged.Raise(isOn);
}

void Toggle::SetGroup(ToggleGroup* value) {
    if (group) std::erase(group->toggles, this);
    group = value;
    if (!group || !IsRunning()) return;
    group->toggles.push_back(this);
    if (isOn) group->TellOn(*this);
}

void Toggle::OnPointerClick(PointerEventData&) {
    const bool isLastOne = isOn && group && !group->AllowsNone();
    if (IsInteractable() && !isLastOne) SetOn(!isOn);
}

void Toggle::OnSubmit() {
    PointerEventData none;
    OnPointerClick(none);
}

void Toggle::ShowValue(bool isAtOnce) {
    if (shownOn) shownOn->SetActive(isOn);
    if (shownOff) shownOff->SetActive(!isOn);
    if (!knob) return;
    const Vector2 place(isOn ? knobTravel : -knobTravel, knob->AnchoredPosition().y);
    Tweens::Kill(knob);
    if (isAtOnce) {
        knob->SetAnchoredPosition(place);
    } else {
        Tweens::MoveAnchored(*knob, place, slideTime).Ease(Ease::OutBack).Unscaled();
    }
}

void Toggle::OnEnabled() {
    Selectable::OnEnabled();
    ShowValue(true);
    SetGroup(group.Get());
}

void Toggle::OnDisabled() {
    Selectable::OnDisabled();
    if (group) std::erase(group->toggles, this);
}

void Toggle::Fields(FieldVisitor& visit) {
    Selectable::Fields(visit);
    FIELDS(isOn, group, shownOn, shownOff, knob, knobTravel);
}

Toggle* ToggleGroup::Active() const {
    for (Toggle* toggle : toggles) {
        if (toggle->IsOn()) return toggle;
    }
    return nullptr;
}

void ToggleGroup::TellOn(Toggle& on) {
    const std::vector<Ref<Toggle>> others(toggles.begin(), toggles.end());
    for (const Ref<Toggle>& other : others) {
        if (other && other != &on) other->SetOn(false);
    }
}

}  // namespace Engine
