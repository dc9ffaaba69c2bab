#include "engine/ui/Slider.h"

#include "engine/ui/Canvas.h"

namespace Engine {

static const ComponentClass<Slider> slider("Slider");

void Slider::SetValue(float number) {
    if (hasWholeNumbers) number = std::round(number);
    number = std::max(min, std::min(number, max));
    if (number == value || std::isnan(number)) return;
    value = number;
    ShowValue();
    OnValueChanged.Raise(value);
}

void Slider::SetMin(float number) {
    min = number;
    ShowValue();
    SetValue(value);
}

void Slider::SetMax(float number) {
    max = number;
    ShowValue();
    SetValue(value);
}

void Slider::SetWholeNumbers(bool isWhole) {
    hasWholeNumbers = isWhole;
    SetValue(value);
}

void Slider::ShowValue() {
    const float share = max > min ? Clamp01((value - min) / (max - min)) : 0;
    if (fill) fill->SetAnchorMax({share, fill->AnchorMax().y});
    if (handle) handle->SetAnchors({share, handle->AnchorMin().y}, {share, handle->AnchorMax().y});
}

void Slider::Follow(const PointerEventData& data) {
    const Canvas* canvas = Canvas::Of(Owner());
    const RectTransform* track = handle ? handle->ParentRect() : &RectTransform::Of(Owner());
    if (!canvas || !track || !IsInteractable()) return;
    const float x = track->Owner().ToLocal(canvas->ScreenToWorld(data.position)).x;
    const Rect area = track->LocalRect();
    if (area.width > 0) SetValue(min + (max - min) * Clamp01((x - area.x) / area.width));
}

void Slider::OnPointerDown(PointerEventData& data) {
    Selectable::OnPointerDown(data);
    Follow(data);
}

void Slider::OnDrag(PointerEventData& data) { Follow(data); }

void Slider::OnEnabled() {
    Selectable::OnEnabled();
    ShowValue();
}

void Slider::Fields(FieldVisitor& visit) {
    Selectable::Fields(visit);
    FIELDS(min, max);
    visit("wholeNumbers", hasWholeNumbers);
    FIELDS(value, fill, handle);
}

}  // namespace Engine
