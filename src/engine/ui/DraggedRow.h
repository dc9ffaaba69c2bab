#pragma once

#include "engine/ui/Layout.h"
#include "engine/ui/PointerEvents.h"

namespace Engine {

// Base of views in which a finger draws a row of places past a window, one after the other. The row follows from
// wherever it is when the finger takes hold of it, also on its way, and ever less once it has left its ends. Where it
// comes to rest, and how, is up to the view.
class DraggedRow : public Component, public IBeginDragHandler, public IDragHandler, public IEndDragHandler {
public:
    void OnBeginDrag(PointerEventData& data) override { TakeHold(data.position); }
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;
    void OnDisabled() override { isHeld = false; }

protected:
    virtual Axis Way() const { return Axis::X; }
    // Where the row is, in units of this view.
    virtual float Offset() const = 0;
    virtual void SetOffset(float value) = 0;
    // What would bring the row back from there. Without ends it follows the finger freely.
    virtual float Overstretch(float) const { return 0; }
    // The smaller, the harder it is to pull the row beyond its ends.
    virtual float RubberFactor() const { return 0.55f; }
    virtual void LetGo(const PointerEventData& data) = 0;

    void TakeHold(Vector2 finger);
    bool IsHeld() const { return isHeld; }
    // The way of the finger since then.
    float Dragged(const PointerEventData& data) const { return PointOf(data.position) - fingerStart; }

private:
    float PointOf(Vector2 finger) const;

    bool isHeld = false;
    float fingerStart = 0;
    float rowStart = 0;
};

}  // namespace Engine
