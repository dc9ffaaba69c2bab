#pragma once

#include "engine/render/DrawList.h"

namespace Engine {

// Large pictures take most of the time when software paints, and much of them is never seen: their empty corners, and
// what lies behind something opaque. This gives other triangles for them, which leave that out.
class VisibleParts {
public:
    // For a list whose items are drawn in this order. The covers lie over all of it; what it covers itself is added.
    void Find(const DrawList& list, std::span<const uint32_t> order, std::vector<PixelArea>& covers);

    struct Part {
        uint32_t firstIndex, indexCount;
    };
    // Nothing for an item that stays as it is.
    const Part* Of(uint32_t item) const;
    // They point into the list's vertices with these behind them.
    std::span<const uint32_t> Indices(const Part& part) const {
        return std::span(indices).subspan(part.firstIndex, part.indexCount);
    }
    std::span<const Vertex> Vertices() const { return vertices; }

private:
    struct Corner {
        Vertex vertex;
        Vector2 pixel;
    };
    using Polygon = std::vector<Corner>;

    // False for most things, which are left alone.
    static bool MayBeLarge(const DrawList& list, const DrawList::Item& item);
    void Trim(const DrawList& list, uint32_t index, std::span<const PixelArea> covers);
    // True when it has become smaller.
    bool TrimQuad(const DrawList& list, const DrawList::Item& item, uint32_t quad, std::span<const PixelArea> covers);
    template <class Value>
    static Polygon Split(Polygon& polygon, Value valueOf);
    static bool CutCorners(const Sprite& sprite, Polygon& polygon);
    // Leaves only the cells of a picture where something is.
    bool KeepCells(const Sprite& sprite, const Polygon& quad);
    void CutOut(const PixelArea& cover);
    void AddPolygon(const DrawList& list, const Polygon& polygon);
    static void AddCover(const DrawList& list, const DrawList::Item& item, uint32_t quad,
                         std::vector<PixelArea>& covers);

    std::vector<Part> parts;
    std::vector<uint32_t> places;  // of each item's part, counted from 1
    std::vector<uint32_t> indices;
    std::vector<Vertex> vertices;
    std::vector<Polygon> remaining;  // of the quad in work
};

}  // namespace Engine
