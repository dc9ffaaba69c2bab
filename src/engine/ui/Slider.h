#pragma once

#include "engine/ui/Selectable.h"

namespace Engine {

// A number between two limits, set by dragging a handle from left to right.
class Slider final : public Selectable, public IDragHandler {
public:
    // Raised whenever the value becomes another one, by code as by the player.
    Event<float> OnValueChanged;

    float Value() const { return value; }
    void SetValue(float number);
    float Min() const { return min; }
    float Max() const { return max; }
    // Keeps the value within them.
    void SetMin(float number);
    void SetMax(float number);
    void SetWholeNumbers(bool isWhole);

    void OnPointerDown(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;

private:
    void Follow(const PointerEventData& data);
    void ShowValue();

    float min = 0;
    float max = 1;
    float value = 0;
    bool hasWholeNumbers = false;
    // Stretch over their parents: the fill up to the value, the handle at it.
    Ref<RectTransform> fill;
    Ref<RectTransform> handle;
};

}  // namespace Engine
