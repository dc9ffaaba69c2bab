#pragma once

#include "engine/render/VisibleParts.h"

namespace Engine {

// A draw list put in order, and joined to as few calls as give the same picture.
class Batches {
public:
    struct Batch {
        DrawState state;
        Rect bounds;  // in the world, or in the picture when the camera does not look straight ahead
        uint32_t firstIndex = 0;
        uint32_t indexCount = 0;
        uint32_t lastMember = 0;  // of its items, by their place in the order
        bool isWhite = true;      // at all corners, so that pictures show as they are
        bool isShrunk = false;    // its picture, so far that a smaller copy of it looks better
    };

    // What lies behind the covers is left out; those of the list join them.
    void Build(const DrawList& list, std::vector<PixelArea>& covers);

    std::span<const Batch> Visible() const { return Group(0); }
    // What marks the mask of a number.
    std::span<const Batch> Marks(int mask) const { return Group(static_cast<size_t>(mask)); }
    // Whether any of its items may lie there. Only for lists whose camera looks straight ahead.
    bool IsIn(const Batch& batch, const PixelArea& area) const;
    // Of all batches together; they point into the list's vertices with the others behind them.
    std::span<const uint32_t> Indices() const { return indices; }
    std::span<const Vertex> MoreVertices() const { return parts.Vertices(); }

private:
    std::span<const Batch> Group(size_t number) const;
    void Sort(const DrawList& list);
    // Finds the batch for an item by its place in the order.
    size_t Place(const DrawState& state, bool isShrunk, uint32_t member);
    static bool IsShrunk(const DrawList& list, const DrawList::Item& item);
    bool Overlaps(const Batch& batch, const Rect& bounds) const;
    void CopyIndices(const DrawList& list);

    struct Member {
        uint32_t item;  // in the list
        Rect bounds;
        PixelArea pixels;  // the same in the picture, a little larger
        uint32_t batch;
        uint32_t previous;  // of the same batch; itself for the first one
    };

    VisibleParts parts;
    std::vector<uint32_t> order;  // the list's items as they are drawn, those of each mask behind all others
    std::vector<Member> members;  // the same with their batches
    std::vector<Batch> batches;
    std::vector<size_t> groups;  // where the batches of each mask begin; 0 is what is visible
    std::vector<uint32_t> indices;
};

}  // namespace Engine
