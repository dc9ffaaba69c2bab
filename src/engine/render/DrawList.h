#pragma once

#include <array>
#include <compare>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Math.h"
#include "engine/render/Material.h"
#include "engine/render/PixelArea.h"

namespace Engine {

class Camera;
class Sprite;

struct Vertex {
    Vector3 position;             // in the world
    Vector2 uv;                   // (0, 0) is the top left of the texture
    uint32_t color = 0xffffffff;  // red in the lowest byte, not premultiplied
    Vector2 extra;                // free for the shader

    static uint32_t Pack(Color color);
};

// Where something stands in the picture, compared in this order. Equal ones keep the order in which they were added.
struct SortKey {
    int layer = 0;
    int order = 0;
    float depth = 0;  // larger is farther away and drawn first

    std::partial_ordering operator<=>(const SortKey& o) const {
        if (layer != o.layer) return layer <=> o.layer;
        if (order != o.order) return order <=> o.order;
        return o.depth <=> depth;
    }
    bool operator==(const SortKey&) const = default;
};

// Everything that must be equal for two things to be drawn in one call.
struct DrawState {
    const Material* material = nullptr;  // nothing: the default one
    const Texture* texture = nullptr;    // nothing: plain white
    // A rectangle in the world outside which nothing shows; the default one shows all.
    Rect clip;
    // 0: unmasked. Otherwise it shows only where the mask of this number is; see DrawList::BeginMask.
    int mask = 0;
    // Drawn at its own place in the order, but depth-tested against itself: at each pixel only the nearest part shows,
    // so that translucent parts do not add up.
    bool isSolid = false;

    // Materials count by what they look like.
    bool operator==(const DrawState& other) const;
};

// What one camera draws in one frame. Renderers add to it; it is sorted and drawn in as few calls as its order allows.
class DrawList {
public:
    // Empties the list for a view and its projection, from the world to the picture, a matrix by columns.
    void Begin(const Camera* newEye, const Rect& newView, const std::array<float, 16>& newProjection);
    // The camera's view, so that renderers can skip what is outside.
    Rect View() const { return view; }
    // Nothing for what lies over all cameras.
    const Camera* Eye() const { return eye; }
    bool Sees(const Rect& bounds) const { return view.Overlaps(bounds); }
    // A new number for each camera and frame.
    uint32_t Version() const { return version; }
    // The height of a pixel in the world, over which edges are softened.
    float PixelSize() const;

    // Room for so many vertices and indices, to be filled by the caller before the next call. Indices count from 0.
    struct Mesh {
        std::span<Vertex> vertices;
        std::span<uint16_t> indices;
    };
    Mesh Add(const SortKey& key, const DrawState& state, size_t vertices, size_t indices);
    // The same for a picture whose edges keep their size while its middle is stretched. One of the texture's pixels is
    // so large in the world, where it is not.
    Mesh AddStretched(const SortKey& key, const DrawState& state, size_t vertices, size_t indices, float texturePixel);
    // Two triangles with the corners lower left, lower right, upper right, upper left.
    std::span<Vertex> AddQuad(const SortKey& key, const DrawState& state);
    void Add(const SortKey& key, const DrawState& state, std::span<const Vertex> vertices,
             std::span<const uint16_t> indices);

    // Tells that nothing can be seen through what is added next, with these corners in order around it. If it fills the
    // picture, whatever lies below its place in the order is left out, also that of the cameras before.
    void Cover(const SortKey& key, const std::array<Vector3, 4>& corners);

    // Tells which picture all of what was added last shows, four vertices for each time, in the order of AddQuad. Then
    // its empty corners need not be painted, nor what lies behind its solid part.
    void NoteSprite(const Sprite& sprite) { items.back().sprite = &sprite; }

    // Opens a mask and gives its number: what is added between the two calls is not seen itself, but marks where
    // things of that mask show. Marks that have a mask themselves count only inside that one.
    int BeginMask();
    void EndMask();

    // Whether anything in it is masked, tested against itself, or has an outline behind it.
    bool NeedsMarks() const;
    // Leaves out what is covered. True when nothing below this list can be seen either.
    bool DropCovered();
    void Clear();

private:
    friend class Batches;
    friend class Changes;
    friend class Painter;
    friend class TexturePages;
    friend class VisibleParts;

    struct Item {
        SortKey key;
        DrawState state;
        uint32_t firstVertex, vertexCount, firstIndex, indexCount;
        int marks;                       // the mask this item helps to mark
        const Sprite* sprite = nullptr;  // if that is told
        float texturePixel = 0;          // in the world, if its corners do not tell
        uint64_t looks = 0;              // for Changes: a number for its material and pictures as they are
        float spread = 0;                // and by how much it is larger than its corners, in the world
    };

    // Whether its camera looks straight ahead, so that what is upright in the world is so in the picture.
    bool IsStraight() const;
    // Of the target. Without a camera the view counts in pixels, too.
    Vector2 PixelCount() const;
    // Where a point of the world lies, from the lower left. It may be far outside.
    Vector2 PixelOf(Vector3 point) const;
    // Within the target.
    PixelArea PixelsOf(const Rect& area) const;

    const Camera* eye = nullptr;
    Rect view;
    std::array<float, 16> projection{};
    std::vector<Item> items;
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    uint32_t version = 0;
    int masks = 0;
    int openMask = 0;
    SortKey coverKey;
    size_t coverPlace = 0;  // among items of the same key
    bool isCovered = false;
};

}  // namespace Engine
