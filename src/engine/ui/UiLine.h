#pragma once

#include "engine/render/Stroke.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// A line in a canvas through points of its node's own space.
class UiLine final : public Graphic {
public:
    UiLine() { isRaycastTarget = false; }

    const std::vector<Vector2>& Points() const { return points; }
    void SetPoints(std::vector<Vector2> value) { points = std::move(value); }
    // Widths are in units of the canvas.
    Stroke& Look() { return stroke; }

    void Paint(const CanvasPen& pen) override;
    Rect PaintedArea() const override { return stroke.BoundsAround(points); }
    void Fields(FieldVisitor& visit) override;

private:
    std::vector<Vector2> points;
    Stroke stroke;
};

}  // namespace Engine
