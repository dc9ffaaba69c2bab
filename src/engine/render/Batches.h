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

    std::span<const Batch> Visible() const { return visible; }
    // What marks the mask of a number.
    std::span<const Batch> Marks(int mask) const;
    // For all batches together, into the list's vertices.
    std::span<const uint32_t> Indices() const { return indices; }

private:
    void Sort(const DrawList& list);
    size_t Place(const DrawList::Item& item, const Rect& bounds);

    std::vector<uint32_t> order;    // items as they are drawn
    std::vector<uint32_t> batchOf;  // for each of them
    std::vector<Batch> visible;
    std::vector<uint32_t> indices;
};

}  // namespace Engine
