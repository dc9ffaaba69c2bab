#pragma once

#include "engine/ui/PointerEvents.h"
#include "engine/ui/UiImage.h"

namespace Engine {

// The triggers that a control sets on the animator of its node.
struct ControlTriggers {
    std::string normal = "Normal";
    std::string highlighted = "Highlighted";
    std::string pressed = "Pressed";
    std::string disabled = "Disabled";

    void Fields(FieldVisitor& visit);
};

// Base of all controls: can be pressed, selected and disabled, and shows it.
class Selectable : public Component,
                   public IPointerEnterHandler,
                   public IPointerExitHandler,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public ISelectHandler,
                   public IDeselectHandler {
public:
    enum class State { Normal = 0, Highlighted = 1, Pressed = 2, Disabled = 3 };
    enum class Transition {
        None = 0,
        Animation = 1,  // sets a trigger
        Press = 2       // the face goes down into its lip
    };

    // The control's own switch, together with those of the canvas groups above it.
    bool IsInteractable() const;
    void SetInteractable(bool value);
    // It takes or refuses something, and nobody may press it by accident.
    bool IsCostly() const { return isCostly; }
    void SetCostly(bool value) { isCostly = value; }
    // In unscaled time: since when it is there, and since when it can be pressed; now, as long as it cannot.
    double EnabledAt() const { return enabledAt; }
    double ReadySince() const;
    State CurrentState() const { return state; }
    // Brings the looks in line; called by itself whenever something changes.
    void Refresh();

    Transition Kind() const { return transition; }
    // For Press: the face while it is down. Its usual picture is that of the image.
    Sprite* PressedSprite() const { return pressedSprite.Get(); }
    void SetPressedSprite(Sprite* value) { pressedSprite = value; }
    const ControlTriggers& Triggers() const { return triggers; }

    void OnPointerEnter(PointerEventData& data) override;
    void OnPointerExit(PointerEventData& data) override;
    void OnPointerDown(PointerEventData& data) override;
    void OnPointerUp(PointerEventData& data) override;
    void OnSelect() override;
    void OnDeselect() override;

    // Overrides of these call them first.
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    State FindState() const;
    void Show(State former);
    void ShowPress();
    void LowerChildren();
    void RaiseChildren();

    bool isInteractable = true;
    bool isCostly = false;
    Transition transition = Transition::None;
    ControlTriggers triggers;
    // For Press: the face and its picture while it is pressed or disabled. The children go down with the face.
    Ref<UiImage> face;
    Ref<Sprite> pressedSprite;
    Ref<Sprite> disabledSprite;
    float pressDepth = 12;

    State state = State::Normal;
    double enabledAt = 0;
    double readySince = 0;
    bool isInside = false;
    bool isDown = false;
    bool hasLeft = false;
    bool isSelected = false;
    struct Lowered {
        Ref<RectTransform> child;
        Vector2 from;
    };
    std::vector<Lowered> lowered;
    Ref<Sprite> shownSprite;  // in place of the normal one
    Ref<Sprite> normalSprite;
};
ENUM_NAMES(Selectable::Transition, None, Animation, Press)

}  // namespace Engine
