#pragma once

#include "engine/render/DrawList.h"

namespace Engine {

// A draw list put in order, and joined to as few calls as give the same picture.
class Batches {
public:
    struct Batch {
        DrawState state;
        Rect bounds;  // in the world
        uint32_t firstIndex = 0;
        uint32_t indexCount = 0;
    };

    void Build(const DrawList& list);

    std::span<const Batch> Visible() const { return Group(0); }
    // What marks the mask of a number.
    std::span<const Batch> Marks(int mask) const { return Group(static_cast<size_t>(mask)); }
    // Of all batches together; they point into the list's vertices.
    std::span<const uint32_t> Indices() const { return indices; }

private:
    std::span<const Batch> Group(size_t number) const;
    void Sort(const DrawList& list);
    size_t Place(const DrawList::Item& item, const Rect& bounds);
    void CopyIndices(const DrawList& list);

    std::vector<uint32_t> order;    // the list's items as they are drawn, those of each mask behind all others
    std::vector<uint32_t> batchOf;  // for each of them
    std::vector<Batch> batches;
    std::vector<size_t> groups;  // where the batches of each mask begin; 0 is what is visible
    std::vector<uint32_t> indices;
};

}  // namespace Engine
