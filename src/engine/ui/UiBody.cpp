#include "engine/ui/UiBody.h"

#include "engine/render/MeshShape.h"

namespace Engine {

static const ComponentClass<UiBody> uiBody("UiBody");

void UiBody::Paint(const CanvasPen& pen) {
    if (!mesh || tint.a <= 0) return;
    Matrix turn = (turned ? *turned : Owner()).World();
    turn.origin = {};
    // Its material has chosen the colours of the corners already.
    DrawState state = pen.state;
    state.material = nullptr;
    MeshShape::Of(*mesh, SharedMaterial(), {turn, distance, pen.list.PixelSize()})
        .Draw(pen.list, pen.key, state, Owner().Position(), tint.a * pen.alpha);
}

void UiBody::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    FIELDS(mesh, turned, distance);
}

}  // namespace Engine
