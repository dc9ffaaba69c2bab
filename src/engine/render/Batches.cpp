#include "engine/render/Batches.h"

namespace Engine {

namespace {

// How many calls back something may still join one of its kind.
constexpr size_t reach = 24;

Rect BoundsOf(std::span<const Vertex> vertices) {
    if (vertices.empty()) return {};
    Vector2 low = vertices[0].position.XY();
    Vector2 high = low;
    for (const Vertex& vertex : vertices) {
        low = {std::min(low.x, vertex.position.x), std::min(low.y, vertex.position.y)};
        high = {std::max(high.x, vertex.position.x), std::max(high.y, vertex.position.y)};
    }
    return Rect::FromMinMax(low, high);
}

}  // namespace

void Batches::Build(const DrawList& list) {
    visible.clear();
    Sort(list);
    batchOf.resize(order.size());
    for (size_t i = 0; i < order.size(); ++i) {
        const DrawList::Item& item = list.items[order[i]];
        const Rect bounds = BoundsOf(std::span(list.vertices).subspan(item.firstVertex, item.vertexCount));
        batchOf[i] = static_cast<uint32_t>(Place(item, bounds));
        visible[batchOf[i]].indexCount += item.indexCount;
    }

    uint32_t next = 0;
    for (Batch& batch : visible) {
        batch.firstIndex = next;
        next += std::exchange(batch.indexCount, 0);
    }
    indices.resize(next);
    for (size_t i = 0; i < order.size(); ++i) {
        const DrawList::Item& item = list.items[order[i]];
        Batch& batch = visible[batchOf[i]];
        uint32_t* to = &indices[batch.firstIndex + batch.indexCount];
        for (uint32_t k = 0; k < item.indexCount; ++k) to[k] = item.firstVertex + list.indices[item.firstIndex + k];
        batch.indexCount += item.indexCount;
    }
}

void Batches::Sort(const DrawList& list) {
    order.clear();
    for (uint32_t i = 0; i < list.items.size(); ++i) {
        if (list.items[i].marks == 0 && list.items[i].indexCount > 0) order.push_back(i);
    }
    std::sort(order.begin(), order.end(), [&](uint32_t a, uint32_t b) {
        const auto compared = list.items[a].key <=> list.items[b].key;
        return compared == 0 ? a < b : compared < 0;
    });
}

// Joins the last batch of the same state that can be reached without passing over something drawn in between.
size_t Batches::Place(const DrawList::Item& item, const Rect& bounds) {
    for (size_t i = visible.size(); i > 0 && i + reach > visible.size(); --i) {
        Batch& batch = visible[i - 1];
        if (batch.state == item.state) {
            batch.bounds = batch.bounds.Around(bounds);
            return i - 1;
        }
        if (batch.bounds.Overlaps(bounds)) break;
    }
    visible.push_back({item.state, bounds});
    return visible.size() - 1;
}

std::span<const Batches::Batch> Batches::Marks(int) const { return {}; }

}  // namespace Engine
