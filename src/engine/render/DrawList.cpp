#include "engine/render/DrawList.h"

#include "engine/render/Graphics.h"

namespace Engine {

uint32_t Vertex::Pack(Color color) {
    const auto byte = [](float channel) { return static_cast<uint32_t>(Clamp01(channel) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

bool DrawState::operator==(const DrawState& other) const {
    if (texture != other.texture || mask != other.mask || isSolid != other.isSolid || clip != other.clip) return false;
    if (material == other.material) return true;
    const Material& plain = Material::Default();
    return (material ? *material : plain).LooksLike(other.material ? *other.material : plain);
}

float DrawList::PixelSize() const { return view.height / static_cast<float>(Graphics::Height()); }

DrawList::Mesh DrawList::Add(const SortKey& key, const DrawState& state, size_t vertexCount, size_t indexCount) {
    const size_t firstVertex = vertices.size();
    const size_t firstIndex = indices.size();
    vertices.resize(firstVertex + vertexCount);
    indices.resize(firstIndex + indexCount);
    items.push_back({key, state, static_cast<uint32_t>(firstVertex), static_cast<uint32_t>(vertexCount),
                     static_cast<uint32_t>(firstIndex), static_cast<uint32_t>(indexCount), openMask});
    if (std::isnan(key.depth)) items.back().key.depth = 0;  // it would spoil the order of all others
    return {{&vertices[firstVertex], vertexCount}, {&indices[firstIndex], indexCount}};
}

std::span<Vertex> DrawList::AddQuad(const SortKey& key, const DrawState& state) {
    constexpr uint16_t corners[] = {0, 1, 2, 0, 2, 3};
    const Mesh mesh = Add(key, state, 4, std::size(corners));
    std::copy(std::begin(corners), std::end(corners), mesh.indices.begin());
    return mesh.vertices;
}

void DrawList::Add(const SortKey& key, const DrawState& state, std::span<const Vertex> newVertices,
                   std::span<const uint16_t> newIndices) {
    const Mesh mesh = Add(key, state, newVertices.size(), newIndices.size());
    std::copy(newVertices.begin(), newVertices.end(), mesh.vertices.begin());
    std::copy(newIndices.begin(), newIndices.end(), mesh.indices.begin());
}

int DrawList::BeginMask() { return openMask = ++masks; }

void DrawList::EndMask() { openMask = 0; }

void DrawList::Begin(const Camera* newEye, const Rect& newView, const std::array<float, 16>& newProjection) {
    eye = newEye;
    view = newView;
    projection = newProjection;
    static uint32_t latest = 0;
    version = ++latest;
    items.clear();
    vertices.clear();
    indices.clear();
    masks = 0;
    openMask = 0;
}

}  // namespace Engine
