#pragma once

#include <compare>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Math.h"
#include "engine/render/Material.h"

namespace Engine {

struct Vertex {
    Vector3 position;  // in the world
    Vector2 uv;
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
    // A rectangle in the world outside which nothing shows; an empty one shows all.
    Rect clip;
    // 0: unmasked. Otherwise what a mask of this number covers; see DrawList::Mask.
    int mask = 0;
    // Drawn at its own place in the order, but depth-tested against itself.
    bool isSolid = false;

    bool operator==(const DrawState&) const = default;
};

// What one camera draws in one frame. Renderers add to it; it sorts, batches and draws.
class DrawList {
public:
    // The camera's view, so that renderers can skip what is outside.
    Rect View() const { return view; }

    // Room for so many vertices and indices, to be filled by the caller before the next call. Indices count from 0.
    struct Mesh {
        std::span<Vertex> vertices;
        std::span<uint16_t> indices;
    };
    Mesh Add(const SortKey& key, const DrawState& state, size_t vertices, size_t indices);
    // Two triangles with the corners lower left, lower right, upper right, upper left.
    std::span<Vertex> AddQuad(const SortKey& key, const DrawState& state);
    void Add(const SortKey& key, const DrawState& state, std::span<const Vertex> vertices, std::span<const uint16_t> indices);

    // Opens a mask: what is added between the two calls is not seen, but marks where the mask's number shows.
    int BeginMask();
    void EndMask();

private:
    friend class Graphics;

    struct Item {
        SortKey key;
        DrawState state;
        uint32_t firstVertex, vertexCount, firstIndex, indexCount;
        int marks = 0;  // the mask this item helps to mark
    };
    Rect view;
    std::vector<Item> items;
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
    int masks = 0;
    int openMask = 0;
};

}  // namespace Engine
