/*
 * Draws a body through MeshShape, which works out the picture for a turn, while the node's
 * position is only added at the end.
 */
#include "engine/render/MeshRenderer.h"

#include "engine/render/MeshShape.h"

namespace Engine {

static const ComponentClass<MeshRenderer> meshRenderer("MeshRenderer");

const Material& MeshRenderer::PlainMaterial() const { return MeshShape::PlainMaterial(); }

void MeshRenderer::Draw(DrawList& list) {
    if (!mesh) return;
    Matrix turn = Owner().World();
    // The origin is taken out of the matrix, so that bodies in different places with an equal turn
    // can share one shape.
    const Vector3 place = std::exchange(turn.origin, Vector3());
    MeshShape::Of(*mesh, SharedMaterial(), {turn, 0, list.PixelSize()}).Draw(list, Key(), {}, place);
}

Rect MeshRenderer::Bounds() const {
    const Vector3 center = Owner().Position();
    Rect bounds(center.x, center.y, 0, 0);
    if (!mesh) return bounds;
    // One axis gives the scale for all radii, which fits nodes that are scaled evenly.
    const float scale = Owner().World().up.Length();
    for (const Mesh::Ball& ball : mesh->Balls()) {
        const Vector3 place = Owner().World().Point(ball.center);
        const float radius = ball.radius * scale;
        bounds = bounds.Around({place.x - radius, place.y - radius, radius * 2, radius * 2});
    }
    return bounds;
}

void MeshRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(mesh);
}

}  // namespace Engine
