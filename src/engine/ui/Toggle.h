#pragma once

#include "engine/ui/Selectable.h"

namespace Engine {

class ToggleGroup;

// Is on or off: shows one of two nodes, and slides a knob to the right or left.
class Toggle final : public Selectable, public IPointerClickHandler, public ISubmitHandler {
public:
    // Raised by the player and by code alike, before the setting call returns.
    Event<bool> OnValueChanged;

    bool IsOn() const { return isOn; }
    void SetOn(bool value);
    void SetOnSilently(bool value);
    ToggleGroup* Group() const { return group.Get(); }
    void SetGroup(ToggleGroup* value);

    void OnPointerClick(PointerEventData& data) override;
    void OnSubmit() override;
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class ToggleGroup;
    void Set(bool value, bool isTold);
    void ShowValue(bool isAtOnce);

    bool isOn = false;
    Ref<ToggleGroup> group;
    Ref<Node> shownOn;
    Ref<Node> shownOff;
    Ref<RectTransform> knob;
    float knobTravel = 0;  // from the middle
};

// At most one of its toggles is on.
class ToggleGroup final : public Component {
public:
    // Otherwise the player cannot switch the last one off.
    bool AllowsNone() const { return allowsNone; }
    void SetAllowsNone(bool value) { allowsNone = value; }
    // The one that is on; nothing when there is none.
    Toggle* Active() const;
    // Switches all others off.
    void TellOn(Toggle& toggle);

    void Fields(FieldVisitor& visit) override { FIELDS(allowsNone); }

private:
    friend class Toggle;
    bool allowsNone = false;
    std::vector<Toggle*> toggles;
};

}  // namespace Engine
