#include "engine/render/StrokeRenderer.h"

namespace Engine {

void StrokeRenderer::DrawStroke(DrawList& list, std::span<const Vector2> points, float scale) const {
    DrawState state;
    state.material = SharedMaterial() ? SharedMaterial() : &PlainMaterial();
    stroke.Draw(list, Key(), state, points, Owner().Position().z, scale);
}

void StrokeRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    stroke.Fields(visit);
}

}  // namespace Engine
