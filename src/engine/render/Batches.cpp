#include "engine/render/Batches.h"

#include <numbers>

namespace Engine {

namespace {

// How many calls back something may still join one of its kind.
constexpr size_t reach = 24;
// How many things of a call are looked at one by one to see whether something lies over them.
constexpr int patience = 64;

template <class F>
Rect BoundsOf(std::span<const Vertex> vertices, const F& placeOf) {
    if (vertices.empty()) return {};
    Vector2 low = placeOf(vertices[0].position);
    Vector2 high = low;
    for (const Vertex& vertex : vertices) {
        const Vector2 place = placeOf(vertex.position);
        low = {std::min(low.x, place.x), std::min(low.y, place.y)};
        high = {std::max(high.x, place.x), std::max(high.y, place.y)};
    }
    return Rect::FromMinMax(low, high);
}

bool IsWhite(std::span<const Vertex> vertices) {
    return std::ranges::all_of(
        vertices, [](uint32_t color) { return color == 0xffffffff; }, &Vertex::color);
}

}  // namespace

void Batches::Build(const DrawList& list, std::vector<PixelArea>& covers) {
    Sort(list);
    parts.Find(list, order, covers);
    batches.clear();
    members.clear();
    groups.assign(1, 0);
    const auto placeOf = [&list, isStraight = list.IsStraight()](Vector3 point) {
        return isStraight ? point.XY() : list.PixelOf(point);
    };
    for (const uint32_t index : order) {
        const DrawList::Item& item = list.items[index];
        while (groups.size() <= static_cast<size_t>(item.marks)) groups.push_back(batches.size());
        const VisibleParts::Part* part = parts.Of(index);
        if (part && part->indexCount == 0) continue;
        const auto place = static_cast<uint32_t>(members.size());
        const std::span corners = std::span(list.vertices).subspan(item.firstVertex, item.vertexCount);
        const Rect bounds = BoundsOf(corners, placeOf);
        members.push_back({index, bounds, list.PixelsOf(bounds).Grown(1), 0, place});
        const size_t batch = Place(item.state, IsShrunk(list, item), place);
        members.back().batch = static_cast<uint32_t>(batch);
        batches[batch].indexCount += part ? part->indexCount : item.indexCount;
        batches[batch].isWhite = batches[batch].isWhite && IsWhite(corners);
    }
    CopyIndices(list);
}

bool Batches::IsIn(const Batch& batch, const PixelArea& area) const {
    for (uint32_t place = batch.lastMember;; place = members[place].previous) {
        if (!members[place].pixels.Common(area).IsEmpty()) return true;
        if (members[place].previous == place) return false;
    }
}

std::span<const Batches::Batch> Batches::Group(size_t number) const {
    if (number >= groups.size()) return {};
    const size_t end = number + 1 < groups.size() ? groups[number + 1] : batches.size();
    return std::span(batches).subspan(groups[number], end - groups[number]);
}

void Batches::Sort(const DrawList& list) {
    order.clear();
    for (uint32_t i = 0; i < list.items.size(); ++i) {
        if (list.items[i].indexCount > 0) order.push_back(i);
    }
    std::sort(order.begin(), order.end(), [&](uint32_t first, uint32_t second) {
        const DrawList::Item& a = list.items[first];
        const DrawList::Item& b = list.items[second];
        if (a.marks != b.marks) return a.marks < b.marks;
        const auto compared = a.key <=> b.key;
        return compared == 0 ? first < second : compared < 0;
    });
}

bool Batches::Overlaps(const Batch& batch, const Rect& bounds) const {
    if (!batch.bounds.Overlaps(bounds)) return false;
    uint32_t member = batch.lastMember;
    for (int i = 0; i < patience; ++i) {
        if (members[member].bounds.Overlaps(bounds)) return true;
        if (members[member].previous == member) return false;
        member = members[member].previous;
    }
    return true;
}

// Joins the last batch of the same state that can be reached without passing over something drawn in between.
size_t Batches::Place(const DrawState& state, bool isShrunk, uint32_t place) {
    Member& member = members[place];
    const size_t first = std::max(groups.back(), batches.size() - std::min(batches.size(), reach));
    for (size_t i = batches.size(); i > first; --i) {
        Batch& batch = batches[i - 1];
        const bool isSame = batch.state == state && batch.isShrunk == isShrunk;
        // Solid things must not cut into one another, so they keep apart from their own kind, too.
        if ((!isSame || state.isSolid) && Overlaps(batch, member.bounds)) break;
        if (!isSame) continue;
        batch.bounds = batch.bounds.Around(member.bounds);
        member.previous = std::exchange(batch.lastMember, place);
        return i - 1;
    }
    batches.push_back({state, member.bounds, 0, 0, place, true, isShrunk});
    return batches.size() - 1;
}

bool Batches::IsShrunk(const DrawList& list, const DrawList::Item& item) {
    const Texture* texture = item.state.texture;
    if (!texture || !texture->HasSmallerCopies()) return false;
    const Vector2 texels(static_cast<float>(texture->Width() >> texture->Halvings()),
                         static_cast<float>(texture->Height() >> texture->Halvings()));
    for (uint32_t i = 0; i < item.indexCount; i += 3) {
        const auto corner = [&](uint32_t k) -> const Vertex& {
            return list.vertices[item.firstVertex + list.indices[item.firstIndex + i + k]];
        };
        const Vector2 origin = list.PixelOf(corner(0).position), from = corner(0).uv;
        const Vector2 a = list.PixelOf(corner(1).position) - origin, b = list.PixelOf(corner(2).position) - origin;
        const Vector2 texelsA = (corner(1).uv - from) * texels, texelsB = (corner(2).uv - from) * texels;
        // How far the place in the texture moves, times the area, over one pixel to the right and one up. From the root
        // of two on, cards take the next smaller copy.
        const Vector2 right = texelsA * b.y - texelsB * a.y, up = texelsB * a.x - texelsA * b.x;
        const float most = std::max({std::abs(right.x), std::abs(right.y), std::abs(up.x), std::abs(up.y)});
        if (most > std::numbers::sqrt2_v<float> * std::abs(Cross(a, b))) return true;
    }
    return false;
}

void Batches::CopyIndices(const DrawList& list) {
    uint32_t count = 0;
    for (Batch& batch : batches) {
        batch.firstIndex = count;
        count += std::exchange(batch.indexCount, 0);
    }
    indices.resize(count);
    for (const Member& member : members) {
        const DrawList::Item& item = list.items[member.item];
        Batch& batch = batches[member.batch];
        uint32_t* to = indices.data() + batch.firstIndex + batch.indexCount;
        if (const VisibleParts::Part* part = parts.Of(member.item)) {
            std::ranges::copy(parts.Indices(*part), to);
            batch.indexCount += part->indexCount;
            continue;
        }
        for (uint32_t k = 0; k < item.indexCount; ++k) to[k] = item.firstVertex + list.indices[item.firstIndex + k];
        batch.indexCount += item.indexCount;
    }
}

}  // namespace Engine
