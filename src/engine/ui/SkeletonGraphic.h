#pragma once

#include "engine/animation/skeleton/SkeletonPlayer.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// A skeleton in a canvas, with its origin at the pivot. It also plays while the game's time stands still.
class SkeletonGraphic final : public Graphic, public SkeletonPlayer {
public:
    Matrix Space() const override;
    void Paint(const CanvasPen& pen) override;
    Rect PaintedArea() const override;

    void Fields(FieldVisitor& visit) override;
    void OnCreated() override { Initialize(false); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Animate(float);
    // Units of the canvas to one unit of the skeleton.
    Matrix Enlargement() const;
};

}  // namespace Engine
