#pragma once

#include "engine/render/Mesh.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// Shows a body in a canvas, in the middle of its rectangle and turned as another node is.
class UiBody final : public Graphic {
public:
    void Paint(const CanvasPen& pen) override;
    void Fields(FieldVisitor& visit) override;

private:
    Ref<Mesh> mesh;
    Ref<Node> turned;    // its own node, unless there is another one
    float distance = 0;  // of the viewer, in units of the body; 0 shows no perspective
};

}  // namespace Engine
