#include "engine/animation/skeleton/SkeletonMesh.h"

#include <algorithm>

namespace Engine {

namespace {

constexpr size_t mostPicturesInRun = 1024;

// Two triangles for each four vertices.
std::span<const uint16_t> QuadIndices(size_t quads) {
    static const std::vector<uint16_t> indices = [] {
        std::vector<uint16_t> made;
        for (int first = 0; first < static_cast<int>(mostPicturesInRun) * 4; first += 4) {
            for (int corner : {0, 1, 2, 0, 2, 3}) made.push_back(static_cast<uint16_t>(first + corner));
        }
        return made;
    }();
    return {indices.data(), quads * 6};
}

void AddPicture(std::vector<Vertex>& vertices, const Sprite& sprite, const BonePlace& place, const Matrix& space,
                uint32_t color) {
    const Sprite::Description& shape = sprite.Shape();
    const Vector2 low = (shape.offset - shape.size * shape.pivot) / shape.pixelsPerUnit;
    const Vector2 high = low + shape.area.Size() / shape.pixelsPerUnit;
    const Vector2 page(static_cast<float>(sprite.Page()->Width()), static_cast<float>(sprite.Page()->Height()));
    const float left = shape.area.x / page.x, right = (shape.area.x + shape.area.width) / page.x;
    const float top = shape.area.y / page.y, bottom = (shape.area.y + shape.area.height) / page.y;
    const auto add = [&](float x, float y, float u, float v) {
        vertices.push_back({space.Point(Vector3(place.Point({x, y}))), {u, v}, color, {}});
    };
    add(low.x, low.y, left, bottom);
    add(high.x, low.y, right, bottom);
    add(high.x, high.y, right, top);
    add(low.x, high.y, left, top);
}

}  // namespace

void SkeletonMesh::Build(Skeleton& skeleton, const Matrix& space, Color tint, std::span<const size_t> cuts) {
    vertices.clear();
    starts.clear();
    runs.clear();
    size_t part = 0;
    skeleton.EachPicture([&](size_t slot, const Sprite& sprite, const BonePlace& place, Color color) {
        const Texture* texture = sprite.Page();
        if (!texture) return;
        while (part < cuts.size() && slot >= cuts[part]) ++part;
        if (starts.empty() || starts.back().texture != texture || starts.back().part != part ||
            vertices.size() - starts.back().firstVertex == mostPicturesInRun * 4)
            starts.push_back({texture, part, vertices.size()});
        AddPicture(vertices, sprite, place, space, Vertex::Pack(color * tint));
    });
    for (size_t i = 0; i < starts.size(); ++i) {
        const size_t first = starts[i].firstVertex;
        const size_t count = (i + 1 < starts.size() ? starts[i + 1].firstVertex : vertices.size()) - first;
        runs.push_back(
            {starts[i].texture, starts[i].part, std::span(vertices).subspan(first, count), QuadIndices(count / 4)});
    }
}

Rect SkeletonMesh::Bounds() const {
    if (vertices.empty()) return {};
    Vector2 low = vertices.front().position.XY(), high = low;
    for (const Vertex& vertex : vertices) {
        low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
        high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
    }
    return Rect::FromMinMax(low, high);
}

}  // namespace Engine
