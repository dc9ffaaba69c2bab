#pragma once

#include "engine/ui/Graphic.h"

namespace Engine {

// Shows triangles that code hands in, in its node's own space.
class UiMesh : public Graphic {
public:
    struct Corner {
        Vector2 place;
        Color color;  // multiplied with the tint
    };
    // Three indices to a triangle. Without triangles nothing shows; touches go by the rectangle all the same.
    void SetMesh(std::vector<Corner> newCorners, std::vector<uint16_t> newIndices);

    void Paint(const CanvasPen& pen) override;
    Rect PaintedArea() const override { return area; }

private:
    std::vector<Corner> corners;
    std::vector<uint16_t> indices;
    Rect area;
};

}  // namespace Engine
