/*
 * Compares the draw lists of two pictures and reduces their differences to a few rectangles to be
 * painted again. Find stamps the new items with a hash of their looks and lets Compare pair them
 * with the stored ones; what differs passes through Add, which turns it into pixels, and Join,
 * which keeps the rectangles apart. A swap then makes the new layers the former ones of the next
 * call. Stored items are compared by their stamps and not through their material or texture
 * pointers, so stamping has to come first.
 */
#include "engine/render/Changes.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <limits>

namespace Engine {

namespace {

// More areas cost more calls than they save pixels. The same is true of those that touch, if they save less than this.
constexpr size_t mostAreas = 6;
constexpr int64_t worthMore = 40000;  // pixels

uint64_t Mix(uint64_t hash, uint64_t value) {
    // The product carries a change towards the higher bits only; the shift brings it down again
    // for the next round.
    hash = (hash ^ value) * 0x9e3779b97f4a7c15ull;
    return hash ^ hash >> 32;
}

uint64_t LooksOf(const Material& material) {
    uint64_t hash = Mix(reinterpret_cast<uintptr_t>(&material.Program()), static_cast<uint64_t>(material.Blend()));
    uint64_t parts[sizeof(material.Values()) / sizeof(uint64_t)];
    std::memcpy(parts, &material.Values(), sizeof parts);
    for (const uint64_t part : parts) hash = Mix(hash, part);
    // A missing texture counts as 0, so that one which moves to another slot changes the hash too.
    for (const Ref<Texture>& texture : material.Textures()) hash = Mix(hash, texture ? texture->Version() : 0);
    return hash;
}

template <class T>
bool AreSame(const std::vector<T>& a, uint32_t first, const std::vector<T>& b, uint32_t otherFirst, uint32_t count) {
    // With a count of 0 the first index may lie just past the end, so nothing is indexed then.
    // Bytes are compared: 0 and -0 differ, which costs a repaint but misses no change.
    return count == 0 || std::memcmp(&a[first], &b[otherFirst], count * sizeof(T)) == 0;
}

}  // namespace

std::span<const PixelArea> Changes::Find(std::vector<PictureLayer>& layers, size_t count, int newWidth, int newHeight) {
    for (size_t i = 0; i < count; ++i) NoteLooks(layers[i].list);
    bool isComparable = isKnown && count == formerCount && newWidth == width && newHeight == height;
    // Before Compare, since Add cuts its areas to this size.
    width = newWidth;
    height = newHeight;
    areas.clear();
    for (size_t i = 0; i < count && isComparable; ++i) {
        isComparable = layers[i].background == former[i].background && Compare(layers[i].list, former[i].list);
    }
    std::swap(layers, former);
    formerCount = count;
    isKnown = true;
    // Also replaces what earlier layers added before a later one turned out not to be comparable.
    if (!isComparable) areas.assign(1, {0, 0, width, height});
    return areas;
}

void Changes::ForEachTexture(const std::function<void(const Texture&)>& call) const {
    const Material* last = nullptr;
    for (const PictureLayer& layer : Layers()) {
        for (const Item& item : layer.list.items) {
            if (item.state.texture) call(*item.state.texture);
            if (!item.state.material || item.state.material == last) continue;
            last = item.state.material;
            for (const auto& texture : last->Textures()) {
                if (texture) call(*texture);
            }
        }
    }
}

// Materials and textures may change in place, or be gone by the next picture.
void Changes::NoteLooks(DrawList& list) {
    const Material* last = nullptr;
    uint64_t looks = 0;
    for (Item& item : list.items) {
        const Material& material = item.state.material ? *item.state.material : Material::Default();
        // Neighbouring items often share a material, so its hash is kept until another one comes.
        if (&material != last) looks = LooksOf(material);
        last = &material;
        item.looks = Mix(looks, item.state.texture ? item.state.texture->Version() : 0);
        item.spread = material.Spread();
    }
}

// False when all of it has moved.
bool Changes::Compare(const DrawList& list, const DrawList& before) {
    if (list.projection != before.projection) return false;
    const auto isSame = [&](const Item& a, const Item& b) {
        return a.looks == b.looks && a.key == b.key && a.marks == b.marks && a.state.mask == b.state.mask &&
               a.state.isSolid == b.state.isSolid && a.state.clip == b.state.clip && a.vertexCount == b.vertexCount &&
               a.indexCount == b.indexCount &&
               AreSame(list.vertices, a.firstVertex, before.vertices, b.firstVertex, a.vertexCount) &&
               AreSame(list.indices, a.firstIndex, before.indices, b.firstIndex, a.indexCount);
    };
    // Things keep their order; what came or went stands between equal ones.
    size_t first = 0, end = list.items.size(), formerEnd = before.items.size();
    // Say A B C D became A X B C D. The first loop passes A, the second passes D, C and B, and X
    // alone is left. Pairing by index from the start would have reported B, C and D as well. The
    // smaller end bounds both loops, so the two ranges cannot cross.
    if (end != formerEnd) {
        while (first < std::min(end, formerEnd) && isSame(list.items[first], before.items[first])) ++first;
        while (first < std::min(end, formerEnd) && isSame(list.items[end - 1], before.items[formerEnd - 1]))
            --end, --formerEnd;
    }
    for (size_t i = first; i < std::max(end, formerEnd); ++i) {
        const Item* item = i < end ? &list.items[i] : nullptr;
        const Item* formerItem = i < formerEnd ? &before.items[i] : nullptr;
        if (item && formerItem && isSame(*item, *formerItem)) continue;
        // Both places are needed: where the thing is now, and where it has to vanish.
        if (item) Add(list, *item);
        if (formerItem) Add(before, *formerItem);
    }
    return true;
}

void Changes::Add(const DrawList& list, const Item& item) {
    if (item.vertexCount == 0) return;
    constexpr float far = std::numeric_limits<float>::max();
    Vector2 low(far, far), high(-far, -far);
    const auto take = [&](Vector3 point) {
        const Vector2 place = list.PixelOf(point);
        low = {std::min(low.x, place.x), std::min(low.y, place.y)};
        high = {std::max(high.x, place.x), std::max(high.y, place.y)};
    };
    for (uint32_t i = 0; i < item.vertexCount; ++i) {
        const Vector3 point = list.vertices[item.firstVertex + i].position;
        take(point);
        if (item.spread == 0) continue;
        take(point + Vector3(item.spread, item.spread, 0));
        take(point - Vector3(item.spread, item.spread, 0));
    }
    const auto pixel = [](float place, int size) {
        // Clamped before the conversion, because a float beyond the range of int has no defined
        // result.
        return static_cast<int>(std::floor(Clamp(place, -2, static_cast<float>(size + 2))));
    };
    // One pixel of margin on both sides: 3.7 to 10.4 gives x = 2 and a width of 10, that is pixels
    // 2 to 11. What lies wholly to the left ends at -2 + 2 = 0 and is cut away below.
    const int x = pixel(low.x, width) - 1, y = pixel(low.y, height) - 1;
    PixelArea area{x, y, pixel(high.x, width) + 2 - x, pixel(high.y, height) + 2 - y};
    area = area.Common({0, 0, width, height});
    if (item.state.clip != Rect()) area = area.Common(list.PixelsOf(item.state.clip));
    if (area.IsEmpty()) return;

    Join(area, worthMore);
    while (areas.size() > mostAreas) {
        // The two that grow least together.
        const PixelArea last = areas.back();
        areas.pop_back();
        const auto growth = [&last](const PixelArea& other) { return other.Around(last).Size() - other.Size(); };
        // The chosen area lies within the joined one, so Join takes it out again and the number of
        // areas falls with each round.
        Join(std::ranges::min_element(areas, {}, growth)->Around(last), std::numeric_limits<int64_t>::max());
    }
}

// With those that it touches, unless that adds too many pixels: then only with what they leave over.
void Changes::Join(PixelArea area, int64_t mostAdded) {
    for (size_t i = 0; i < areas.size(); ++i) {
        const PixelArea other = areas[i], common = other.Common(area);
        if (common.IsEmpty()) continue;
        const PixelArea around = area.Around(other);
        // The pixels of the common frame that belong to neither. Two squares of 300 that overlap
        // by 100 x 100 have a frame of 500 x 500: 250000 - 90000 - 90000 + 10000 = 80000, more
        // than 40000. So the new one is cut into 300 x 200 below and 200 x 100 at the left, and
        // the other two rests are empty.
        if (around.Size() - area.Size() - other.Size() + common.Size() > mostAdded) {
            const int top = area.y + area.height, right = area.x + area.width;
            const int commonTop = common.y + common.height, commonRight = common.x + common.width;
            for (const PixelArea& rest : {PixelArea{area.x, area.y, area.width, common.y - area.y},
                                          PixelArea{area.x, commonTop, area.width, top - commonTop},
                                          PixelArea{area.x, common.y, common.x - area.x, common.height},
                                          PixelArea{commonRight, common.y, right - commonRight, common.height}}) {
                if (!rest.IsEmpty()) Join(rest, mostAdded);
            }
            // The rests were compared with all areas by their own calls, which may also have
            // changed the list under this loop.
            return;
        }
        area = around;
        areas.erase(areas.begin() + static_cast<ptrdiff_t>(i));
        // Wraps around to 0 with the loop's increment.
        i = static_cast<size_t>(-1);  // a larger one may touch more
    }
    areas.push_back(area);
}

}  // namespace Engine
