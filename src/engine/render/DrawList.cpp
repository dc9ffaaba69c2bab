/*
 * Collects what one camera is to paint: items with a sort key and a state, whose vertices and
 * indices lie one after the other in two shared arrays. Begin sets the view and projection that
 * the pixel calculations rely on and empties the list; the Add methods then append to it. Between
 * BeginMask and EndMask, new items carry the number of the open mask. Cover notes a shape that
 * fills the picture, and DropCovered later removes the items hidden behind it.
 */
#include "engine/render/DrawList.h"

#include <algorithm>

#include "engine/render/Graphics.h"

namespace Engine {

uint32_t Vertex::Pack(Color color) {
    // Rounds to the nearest step: 0.5 becomes 128. Red ends up in the lowest byte and alpha in the
    // highest.
    const auto byte = [](float channel) { return static_cast<uint32_t>(Clamp01(channel) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

bool DrawState::operator==(const DrawState& other) const {
    if (texture != other.texture || mask != other.mask || isSolid != other.isSolid || clip != other.clip) return false;
    if (material == other.material) return true;
    const Material& plain = Material::Default();
    // No material means the default one, and two separate materials that look alike are equal too.
    return (material ? *material : plain).LooksLike(other.material ? *other.material : plain);
}

float DrawList::PixelSize() const { return view.height / PixelCount().y; }

Vector2 DrawList::PixelCount() const {
    // Without a camera, one unit of the view is one pixel.
    if (!eye) return view.Size();
    return {static_cast<float>(Graphics::Width()), static_cast<float>(Graphics::Height())};
}

Vector2 DrawList::PixelOf(Vector3 point) const {
    const auto& m = projection;
    // Kept above zero, so that points at or behind the camera neither divide by zero nor change
    // sides.
    const float divisor = std::max(m[3] * point.x + m[7] * point.y + m[11] * point.z + m[15], 1e-6f);
    const Vector2 place((m[0] * point.x + m[4] * point.y + m[8] * point.z + m[12]) / divisor,
                        (m[1] * point.x + m[5] * point.y + m[9] * point.z + m[13]) / divisor);
    return (place + Vector2(1, 1)) / 2 * PixelCount();
}

bool DrawList::IsStraight() const {
    const auto& m = projection;
    // True if z moves no point in the picture and nothing shrinks with distance. A turn around z
    // is still allowed.
    return m[3] == 0 && m[7] == 0 && m[11] == 0 && m[8] == 0 && m[9] == 0;
}

// The corners may lie anywhere, as seen by a camera that is turned.
PixelArea DrawList::PixelsOf(const Rect& area) const {
    const Vector2 size = PixelCount();
    Vector2 low = size, high;
    for (const Vector2 corner : {area.Min(), {area.Max().x, area.y}, area.Max(), {area.x, area.Max().y}}) {
        const Vector2 point = PixelOf(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    // Rounded, so that two areas which share an edge also share its pixel border and leave no gap.
    const auto pixel = [](float place, float most) { return RoundToInt(Clamp(place, 0, most)); };
    const int x = pixel(low.x, size.x), y = pixel(low.y, size.y);
    return {x, y, pixel(high.x, size.x) - x, pixel(high.y, size.y) - y};
}

DrawList::Mesh DrawList::Add(const SortKey& key, const DrawState& state, size_t vertexCount, size_t indexCount) {
    const size_t firstVertex = vertices.size();
    const size_t firstIndex = indices.size();
    vertices.resize(firstVertex + vertexCount);
    indices.resize(firstIndex + indexCount);
    items.push_back({key, state, static_cast<uint32_t>(firstVertex), static_cast<uint32_t>(vertexCount),
                     static_cast<uint32_t>(firstIndex), static_cast<uint32_t>(indexCount), openMask});
    if (std::isnan(key.depth)) items.back().key.depth = 0;  // it would spoil the order of all others
    // These spans last until the next Add, which may move both arrays. Indices count from the
    // item's own first vertex, as in AddQuad.
    return {{&vertices[firstVertex], vertexCount}, {&indices[firstIndex], indexCount}};
}

DrawList::Mesh DrawList::AddStretched(const SortKey& key, const DrawState& state, size_t vertexCount, size_t indexCount,
                                      float texturePixel) {
    const Mesh mesh = Add(key, state, vertexCount, indexCount);
    items.back().texturePixel = texturePixel;
    return mesh;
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

void DrawList::Cover(const SortKey& key, const std::array<Vector3, 4>& corners) {
    // A mask hides nothing, and of several covers the one with the greatest key hides the most.
    if (openMask || (isCovered && key < coverKey)) return;
    std::array<Vector2, 4> places;
    std::ranges::transform(corners, places.begin(), [this](Vector3 corner) { return PixelOf(corner); });
    // The corners may run either way round; the first turn tells on which side of the edges the
    // inside lies.
    const float side = Cross(places[1] - places[0], places[2] - places[1]) < 0 ? -1.0f : 1.0f;
    const Vector2 first(0.5f, 0.5f), last = PixelCount() - first;  // the middles of the outermost pixels
    for (size_t i = 0; i < 4; ++i) {
        const Vector2 from = places[i], way = places[(i + 1) % 4] - from;
        for (const Vector2 pixel : {first, {last.x, first.y}, last, {first.x, last.y}}) {
            if (Cross(way, pixel - from) * side < 0) return;
        }
    }
    isCovered = true;
    coverKey = key;
    // Cover has to be called before its shape is added: items up to here with the same key count
    // as older, and the shape itself would be dropped with them.
    coverPlace = items.size();
}

bool DrawList::DropCovered() {
    if (!isCovered) return false;
    size_t place = 0;
    std::erase_if(items, [&](const Item& item) {
        const bool isOlder = place++ < coverPlace;
        // Items that belong to a mask stay, because others may depend on their marks.
        return item.marks == 0 && (item.key < coverKey || (item.key == coverKey && isOlder));
    });
    return true;
}

bool DrawList::NeedsMarks() const {
    return std::ranges::any_of(items, [](const Item& item) {
        return item.marks != 0 || item.state.mask != 0 || item.state.isSolid ||
               (item.state.material && item.state.material->Program().copies > 0);
    });
}

// Numbers begin at 1, as 0 stands for no mask. The result goes into the state of the items to be
// limited by it.
int DrawList::BeginMask() { return openMask = ++masks; }

void DrawList::EndMask() { openMask = 0; }

void DrawList::Begin(const Camera* newEye, const Rect& newView, const std::array<float, 16>& newProjection) {
    eye = newEye;
    view = newView;
    projection = newProjection;
    static uint32_t latest = 0;
    // Counted across all lists, so that two of them do not get the same number.
    version = ++latest;
    Clear();
}

void DrawList::Clear() {
    items.clear();
    vertices.clear();
    indices.clear();
    masks = 0;
    openMask = 0;
    // The key and place of the old cover may stay, since they are read only while this is true.
    isCovered = false;
}

}  // namespace Engine
