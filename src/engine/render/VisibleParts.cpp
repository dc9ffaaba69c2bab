#include "engine/render/VisibleParts.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Sprite.h"

namespace Engine {

namespace {

constexpr int64_t worthCutting = 16384;  // pixels; what is smaller stays as it is
constexpr int64_t worthACut = worthCutting / 2;
constexpr int64_t worthCells = worthCutting * 4;
constexpr size_t mostCovers = 6;

bool IsPlain(const Material* material) {
    const Material& plain = Material::Default();
    return !material || (&material->Program() == &plain.Program() && material->Values() == plain.Values());
}

uint32_t Between(uint32_t a, uint32_t b, float share) {
    if (a == b) return a;
    uint32_t mixed = 0;
    for (int shift = 0; shift < 32; shift += 8) {
        const auto from = static_cast<float>(a >> shift & 0xff), to = static_cast<float>(b >> shift & 0xff);
        mixed |= static_cast<uint32_t>(from + (to - from) * share + 0.5f) << shift;
    }
    return mixed;
}

Vertex Between(const Vertex& a, const Vertex& b, float share) {
    return {a.position + (b.position - a.position) * share, a.uv + (b.uv - a.uv) * share,
            Between(a.color, b.color, share), a.extra + (b.extra - a.extra) * share};
}

}  // namespace

void VisibleParts::Find(const DrawList& list, std::span<const uint32_t> order, std::vector<PixelArea>& covers) {
    parts.clear();
    indices.clear();
    vertices.clear();
    places.assign(list.items.size(), 0);
    if (!list.IsStraight()) return;
    for (size_t i = order.size(); i-- > 0;) {
        const DrawList::Item& item = list.items[order[i]];
        if (!item.sprite || !item.sprite->Page() || item.marks != 0 || item.state.isSolid) continue;
        if (item.state.material && item.state.material->Spread() > 0) continue;
        if (!MayBeLarge(list, item)) continue;
        Trim(list, order[i], covers);
        for (uint32_t quad = 0; quad < item.vertexCount; quad += 4) AddCover(list, item, quad, covers);
    }
}

bool VisibleParts::MayBeLarge(const DrawList& list, const DrawList::Item& item) {
    for (uint32_t quad = item.firstVertex; quad < item.firstVertex + item.vertexCount; quad += 4) {
        const Vector2 diagonal =
            list.PixelOf(list.vertices[quad + 2].position) - list.PixelOf(list.vertices[quad].position);
        if (Dot(diagonal, diagonal) / 2 >= worthCutting) return true;
    }
    return false;
}

const VisibleParts::Part* VisibleParts::Of(uint32_t item) const {
    return places[item] == 0 ? nullptr : &parts[places[item] - 1];
}

void VisibleParts::Trim(const DrawList& list, uint32_t index, std::span<const PixelArea> covers) {
    const DrawList::Item& item = list.items[index];
    const size_t firstVertex = vertices.size(), firstIndex = indices.size();
    bool isCut = false;
    for (uint32_t quad = 0; quad < item.vertexCount; quad += 4) isCut |= TrimQuad(list, item, quad, covers);
    if (isCut) {
        parts.push_back({static_cast<uint32_t>(firstIndex), static_cast<uint32_t>(indices.size() - firstIndex)});
        places[index] = static_cast<uint32_t>(parts.size());
    } else {
        vertices.resize(firstVertex);
        indices.resize(firstIndex);
    }
}

bool VisibleParts::TrimQuad(const DrawList& list, const DrawList::Item& item, uint32_t quad,
                            std::span<const PixelArea> covers) {
    Polygon whole;
    Vector2 low(1e9f, 1e9f), high(-1e9f, -1e9f);
    for (uint32_t i = 0; i < 4; ++i) {
        const Vertex& vertex = list.vertices[item.firstVertex + quad + i];
        const Vector2 pixel = list.PixelOf(vertex.position);
        whole.push_back({vertex, pixel});
        low = {std::min(low.x, pixel.x), std::min(low.y, pixel.y)};
        high = {std::max(high.x, pixel.x), std::max(high.y, pixel.y)};
    }
    remaining.assign(1, whole);
    bool isCut = false;
    const Vector2 size = high - low;
    if (size.x * size.y >= worthCutting) {
        if (IsPlain(item.state.material) && item.sprite->Page()->Wrap() == TextureWrap::Clamp) {
            isCut = item.vertexCount == 4 && size.x * size.y >= worthCells && KeepCells(*item.sprite, whole);
            if (!isCut) isCut = CutCorners(*item.sprite, remaining.front());
        }
        const Vector2 most = list.PixelCount();
        const auto pixel = [](float place, float end) { return static_cast<int>(Clamp(place, 0, end)); };
        const int x = pixel(low.x, most.x), y = pixel(low.y, most.y);
        const PixelArea bounds{x, y, pixel(high.x, most.x) - x, pixel(high.y, most.y) - y};
        for (const PixelArea& cover : covers) {
            const PixelArea common = cover.Common(bounds);
            if (common.IsEmpty() || common.Size() < worthACut) continue;
            CutOut(cover);
            isCut = true;
        }
    }
    for (const Polygon& polygon : remaining) AddPolygon(list, polygon);
    return isCut;
}

// Splits it where the value, which changes evenly, is 0. Gives the part above, and leaves the one below.
template <class Value>
VisibleParts::Polygon VisibleParts::Split(Polygon& polygon, Value valueOf) {
    Polygon above, below;
    for (size_t i = 0; i < polygon.size(); ++i) {
        const Corner &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
        const float valueA = valueOf(a), valueB = valueOf(b);
        (valueA > 0 ? above : below).push_back(a);
        if ((valueA > 0) == (valueB > 0)) continue;
        const float share = valueA / (valueA - valueB);
        const Corner between{Between(a.vertex, b.vertex, share), a.pixel + (b.pixel - a.pixel) * share};
        above.push_back(between);
        below.push_back(between);
    }
    polygon = std::move(below);
    return above;
}

bool VisibleParts::CutCorners(const Sprite& sprite, Polygon& polygon) {
    const Sprite::Description& shape = sprite.Shape();
    const Vector2 page(static_cast<float>(sprite.Page()->Width()), static_cast<float>(sprite.Page()->Height()));
    const Vector2 low = shape.area.Min(), high = shape.area.Max();
    const Vector2 corners[] = {{low.x, high.y}, high, {high.x, low.y}, low};
    bool isCut = false;
    for (size_t i = 0; i < 4; ++i) {
        const Vector2 reach = shape.emptyCorners[i];
        if (reach.x <= 0 || reach.y <= 0) continue;
        const Vector2 inward(i == 0 || i == 3 ? 1.0f : -1.0f, i < 2 ? -1.0f : 1.0f);
        Split(polygon, [&](const Corner& corner) {
            const Vector2 way = (corner.vertex.uv * page - corners[i]) * inward;
            return 1 - way.x / reach.x - way.y / reach.y;
        });
        isCut = true;
    }
    return isCut;
}

bool VisibleParts::KeepCells(const Sprite& sprite, const Polygon& quad) {
    constexpr size_t count = Sprite::Description::CellCount;
    const Sprite::Description& shape = sprite.Shape();
    if (std::ranges::all_of(shape.emptyCells, [](uint16_t row) { return row == 0; })) return false;
    // Where the grid's lines cross the sides of the quad, which shows a narrow rim around the area, too.
    const auto lines = [](float from, float to, float first, float size) {
        std::array<float, count + 1> places{0};
        for (size_t i = 1; i < count; ++i)
            places[i] = Clamp01((first + size * static_cast<float>(i) / count - from) / (to - from));
        places[count] = 1;
        return places;
    };
    const Corner &origin = quad[0], &right = quad[1], &up = quad[3];
    const Vector2 page(static_cast<float>(sprite.Page()->Width()), static_cast<float>(sprite.Page()->Height()));
    const auto columns = lines(origin.vertex.uv.x * page.x, right.vertex.uv.x * page.x, shape.area.x, shape.area.width);
    const auto rows = lines(up.vertex.uv.y * page.y, origin.vertex.uv.y * page.y, shape.area.y, shape.area.height);
    const auto at = [&](size_t column, size_t row) {
        const float x = columns[column], y = 1 - rows[row];
        Corner corner = origin;
        corner.vertex.position +=
            (right.vertex.position - origin.vertex.position) * x + (up.vertex.position - origin.vertex.position) * y;
        corner.vertex.uv += (right.vertex.uv - origin.vertex.uv) * x + (up.vertex.uv - origin.vertex.uv) * y;
        corner.pixel += (right.pixel - origin.pixel) * x + (up.pixel - origin.pixel) * y;
        return corner;
    };
    // Cells side by side become one where all lines lie along the pixels. Otherwise gaps would show at its ends.
    const bool isUpright =
        std::abs(right.pixel.y - origin.pixel.y) < 0.01f && std::abs(up.pixel.x - origin.pixel.x) < 0.01f;
    remaining.clear();
    for (size_t row = 0; row < count; ++row) {
        const auto isEmpty = [&](size_t column) { return shape.emptyCells[row] >> column & 1; };
        for (size_t column = 0, end; column < count; column = end) {
            end = column + 1;
            if (isEmpty(column)) continue;
            while (isUpright && end < count && !isEmpty(end)) ++end;
            remaining.push_back({at(column, row + 1), at(end, row + 1), at(end, row), at(column, row)});
        }
    }
    return true;
}

void VisibleParts::CutOut(const PixelArea& cover) {
    const auto left = static_cast<float>(cover.x), right = static_cast<float>(cover.x + cover.width);
    const auto lower = static_cast<float>(cover.y), upper = static_cast<float>(cover.y + cover.height);
    std::vector<Polygon> outside;
    for (Polygon& polygon : remaining) {
        const auto lies = [&](auto isBeyond) { return std::ranges::all_of(polygon, isBeyond, &Corner::pixel); };
        if (lies([&](Vector2 pixel) { return pixel.x <= left; }) ||
            lies([&](Vector2 pixel) { return pixel.x >= right; }) ||
            lies([&](Vector2 pixel) { return pixel.y <= lower; }) ||
            lies([&](Vector2 pixel) { return pixel.y >= upper; })) {
            outside.push_back(std::move(polygon));
            continue;
        }
        const auto keep = [&](auto valueOf) {
            Polygon part = Split(polygon, valueOf);
            if (part.size() >= 3) outside.push_back(std::move(part));
        };
        keep([&](const Corner& corner) { return lower - corner.pixel.y; });
        keep([&](const Corner& corner) { return corner.pixel.y - upper; });
        keep([&](const Corner& corner) { return left - corner.pixel.x; });
        keep([&](const Corner& corner) { return corner.pixel.x - right; });
    }
    remaining = std::move(outside);
}

void VisibleParts::AddPolygon(const DrawList& list, const Polygon& polygon) {
    const auto first = static_cast<uint32_t>(list.vertices.size() + vertices.size());
    for (const Corner& corner : polygon) vertices.push_back(corner.vertex);
    for (uint32_t i = 1; i + 1 < polygon.size(); ++i) {
        for (const uint32_t corner : {0u, i, i + 1}) indices.push_back(first + corner);
    }
}

// Its solid part, if it stands upright.
void VisibleParts::AddCover(const DrawList& list, const DrawList::Item& item, uint32_t quad,
                            std::vector<PixelArea>& covers) {
    const Sprite::Description& shape = item.sprite->Shape();
    const Texture* page = item.sprite->Page();
    if (page != item.state.texture || item.state.mask != 0 || !IsPlain(item.state.material)) return;
    if (item.state.material && item.state.material->Blend() != BlendMode::Alpha) return;
    const std::span corners = std::span(list.vertices).subspan(item.firstVertex + quad, 4);
    if (std::ranges::any_of(corners, [](const Vertex& corner) { return corner.color >> 24 != 255; })) return;
    const Vector2 from = list.PixelOf(corners[0].position), to = list.PixelOf(corners[2].position);
    const Vector2 side = list.PixelOf(corners[1].position);
    if (std::abs(side.y - from.y) > 0.01f || std::abs(side.x - to.x) > 0.01f || from.x == to.x || from.y == to.y)
        return;

    Vector2 low = from, high = to;
    if (page->Wrap() != TextureWrap::Repeat || !shape.isOpaque) {
        const Rect& solid = shape.isOpaque ? shape.area : shape.solid;
        if (solid.width <= 0) return;
        const Vector2 size(static_cast<float>(page->Width()), static_cast<float>(page->Height()));
        const Vector2 uvFrom = corners[0].uv * size, uvTo = corners[2].uv * size;
        const auto place = [](float pixel, float pixelFrom, float pixelTo, float start, float end) {
            return start + (end - start) * Clamp01((pixel - pixelFrom) / (pixelTo - pixelFrom));
        };
        low = {place(solid.x, uvFrom.x, uvTo.x, from.x, to.x), place(solid.y, uvFrom.y, uvTo.y, from.y, to.y)};
        high = {place(solid.x + solid.width, uvFrom.x, uvTo.x, from.x, to.x),
                place(solid.y + solid.height, uvFrom.y, uvTo.y, from.y, to.y)};
    }
    const Vector2 most = list.PixelCount();
    const auto pixel = [](float place, float end) { return Clamp(place, 0, end); };
    const auto x = static_cast<int>(std::ceil(pixel(std::min(low.x, high.x), most.x)));
    const auto y = static_cast<int>(std::ceil(pixel(std::min(low.y, high.y), most.y)));
    PixelArea cover{x, y, static_cast<int>(pixel(std::max(low.x, high.x), most.x)) - x,
                    static_cast<int>(pixel(std::max(low.y, high.y), most.y)) - y};
    if (item.state.clip != Rect()) cover = cover.Common(list.PixelsOf(item.state.clip));
    if (cover.IsEmpty() || cover.Size() < worthCutting) return;
    const auto isBehind = [&](const PixelArea& other) { return other.Common(cover) == cover; };
    if (std::ranges::any_of(covers, isBehind)) return;
    std::erase_if(covers, [&](const PixelArea& other) { return other.Common(cover) == other; });
    covers.push_back(cover);
    if (covers.size() > mostCovers) covers.erase(std::ranges::min_element(covers, {}, &PixelArea::Size));
}

}  // namespace Engine
