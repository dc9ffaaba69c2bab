#include "engine/ui/DraggedRow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollRect.h"

namespace Engine {

float DraggedRow::PointOf(Vector2 finger) const {
    const Canvas* canvas = Canvas::Of(Owner());
    return canvas ? Along(Owner().ToLocal(canvas->ScreenToWorld(finger)).XY(), Way()) : 0;
}

void DraggedRow::TakeHold(Vector2 finger) {
    isHeld = true;
    fingerStart = PointOf(finger);
    rowStart = Offset();
}

void DraggedRow::OnDrag(PointerEventData& data) {
    if (!isHeld) return;
    const float wanted = rowStart + Dragged(data);
    const float back = Overstretch(wanted);
    SetOffset(wanted + back -
              ScrollRect::Rubber(back, Along(RectTransform::Of(Owner()).Size(), Way()), RubberFactor()));
}

void DraggedRow::OnEndDrag(PointerEventData& data) {
    if (std::exchange(isHeld, false)) LetGo(data);
}

}  // namespace Engine
