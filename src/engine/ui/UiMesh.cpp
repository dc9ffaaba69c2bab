#include "engine/ui/UiMesh.h"

namespace Engine {

static const ComponentClass<UiMesh> uiMesh("UiMesh");

void UiMesh::SetMesh(std::vector<Corner> newCorners, std::vector<uint16_t> newIndices) {
    corners = std::move(newCorners);
    indices = std::move(newIndices);
    area = {};
    if (corners.empty()) return;
    area = {corners[0].place.x, corners[0].place.y, 0, 0};
    for (const Corner& corner : corners) area = area.Around({corner.place.x, corner.place.y, 0, 0});
}

void UiMesh::Paint(const CanvasPen& pen) {
    if (indices.empty() || tint.a <= 0) return;
    const Matrix& world = Owner().World();
    const DrawList::Mesh mesh = pen.list.Add(pen.key, pen.state, corners.size(), indices.size());
    for (size_t i = 0; i < corners.size(); ++i) {
        const Color color = corners[i].color * tint;
        mesh.vertices[i] = {
            world.Point(Vector3(corners[i].place)), {}, Vertex::Pack(color.WithAlpha(color.a * pen.alpha)), {}};
    }
    std::copy(indices.begin(), indices.end(), mesh.indices.begin());
}

}  // namespace Engine
