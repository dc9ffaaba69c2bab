/*
 * Turns a sprite on a rectangle into triangles for the draw list. Each axis is handled alone:
 * Divide cuts it into spans, which pair a stretch of the rectangle with a range of sprite pixels,
 * and these are then trimmed to what the page holds and cropped by a partial fill. AddPatches
 * crosses the rows with the columns, so sliced and tiled pictures share one way of drawing. A
 * radial fill instead cuts its single patch into wedges. Both get their vertices from a Pen.
 */
#include "engine/render/SpriteGeometry.h"

namespace Engine {

namespace {

// A stretch of the area along one axis, and the pixels of the sprite that it shows.
struct Span {
    float from, to;
    float pixelFrom, pixelTo;

    // Divides by the length of the span, so it must not be empty; Add, Trim and Crop drop those
    // that are.
    float PixelAt(float position) const { return pixelFrom + (pixelTo - pixelFrom) * (position - from) / (to - from); }
};

// What one axis of the sprite looks like, in pixels.
struct Axis {
    float size;
    float edgeFrom, edgeTo;        // widths of the parts that keep their size
    float visibleFrom, visibleTo;  // without what packing cut off, but with a rim of empty pixels for soft edges
    bool repeats;                  // the texture goes on by itself
};

class Spans {
public:
    // If both axes are full, 10000 patches have 40000 corners, which still fit into 16-bit
    // indices.
    static constexpr size_t Most = 100;

    // Empty and reversed spans vanish here, so callers need not check for edges without a width.
    void Add(Span span) {
        if (count < Most && span.to > span.from) spans[count++] = span;
    }
    // Leaves out what packing cut off.
    void Trim(const Axis& axis) {
        if (axis.repeats) return;
        size_t kept = 0;
        // Taken as a copy, since the kept spans are written into the same array from its front.
        for (Span span : *this) {
            const float perPixel = (span.to - span.from) / (span.pixelTo - span.pixelFrom);
            // Only the outermost spans can grow by the rim, as only there low and high may be
            // negative. With a rim of 2 and nothing cut off, low is -2 and the span begins 2
            // pixels outside. Single tiles start half a pixel further in, so they get no rim.
            const bool isFirst = span.pixelFrom == 0;
            const bool isLast = span.pixelTo == axis.size;
            const float low = isFirst ? axis.visibleFrom : std::max(axis.visibleFrom - span.pixelFrom, 0.0f);
            const float high = isLast ? axis.size - axis.visibleTo : std::max(span.pixelTo - axis.visibleTo, 0.0f);
            span = {span.from + low * perPixel, span.to - high * perPixel, span.pixelFrom + low, span.pixelTo - high};
            if (span.to > span.from) spans[kept++] = span;
        }
        count = kept;
    }
    // Leaves only what lies between the two positions.
    void Crop(float from, float to) {
        size_t kept = 0;
        for (const Span& span : *this) {
            const float low = std::max(span.from, from);
            const float high = std::min(span.to, to);
            if (high > low) spans[kept++] = {low, high, span.PixelAt(low), span.PixelAt(high)};
        }
        count = kept;
    }
    // Leaves out the rim, and half a pixel more: there the emptiness beside the picture begins to show.
    void EndSharply(const Axis& axis, float length) {
        for (size_t i = 0; i < count; ++i) {
            const Span& span = spans[i];
            spans[i] = {std::max(span.from, 0.0f), std::min(span.to, length), std::max(span.pixelFrom, 0.5f),
                        std::min(span.pixelTo, axis.size - 0.5f)};
        }
    }
    const Span* begin() const { return spans; }
    const Span* end() const { return spans + count; }
    size_t Count() const { return count; }

private:
    Span spans[Most];
    size_t count = 0;
};

void AddTiles(Spans& spans, const Axis& axis, float from, float to, float unitsPerPixel) {
    const float pixelFrom = axis.edgeFrom;
    const float pixelTo = axis.size - axis.edgeTo;
    const float tile = (pixelTo - pixelFrom) * unitsPerPixel;
    // Edges that take up the whole sprite leave no tile, and with a step of 0 the loop below would
    // not end.
    if (tile <= 0) return;
    // One span runs past the sprite's size and the texture wraps: 10 units at 0.1 per pixel show
    // pixels 0 to 100 of a sprite that has 32.
    if (axis.repeats && axis.edgeFrom + axis.edgeTo == 0 && to - from > tile) {
        spans.Add({from, to, 0, (to - from) / unitsPerPixel});
        return;
    }
    // Half a pixel less at each end, or the emptiness beside the picture would show between the tiles.
    for (float at = from; at < to && spans.Count() < Spans::Most; at += tile) {
        const float end = std::min(at + tile, to);
        // The last tile may be cut short: 10 units in tiles of 3 end with a share of 1 / 3, which
        // shows a third of the pixels.
        const float share = (end - at) / tile;
        spans.Add({at, end, pixelFrom + 0.5f, pixelFrom + 0.5f + (pixelTo - pixelFrom - 1) * share});
    }
}

Spans Divide(const Axis& axis, SpriteMode mode, float length, float unitsPerPixel) {
    Spans spans;
    if (mode == SpriteMode::Simple || mode == SpriteMode::Filled) {
        spans.Add({0, length, 0, axis.size});
        return spans;
    }
    // Edges shrink together when there is no room for both.
    const float edges = (axis.edgeFrom + axis.edgeTo) * unitsPerPixel;
    // Edges of 6 and 6 units in a length of 9 shrink by 0.75 to 4.5 each. Their pixel ranges stay
    // the same, so they are squeezed and not cut.
    const float fitting = edges > length ? length / edges : 1;
    const float low = axis.edgeFrom * unitsPerPixel * fitting;
    const float high = length - axis.edgeTo * unitsPerPixel * fitting;
    spans.Add({0, low, 0, axis.edgeFrom});
    if (mode == SpriteMode::Sliced) {
        spans.Add({low, high, axis.edgeFrom, axis.size - axis.edgeTo});
    } else {
        AddTiles(spans, axis, low, high, unitsPerPixel);
    }
    spans.Add({high, length, axis.size - axis.edgeTo, axis.size});
    return spans;
}

struct Polygon {
    // A patch has 4 points and each of the two cuts adds at most one, so there is room enough.
    std::array<Vector2, 8> points;
    size_t count = 0;

    void Add(Vector2 point) { points[count++] = point; }
    // Keeps the part on the left of a line.
    void Cut(Vector2 point, Vector2 direction) {
        Polygon kept;
        for (size_t i = 0; i < count; ++i) {
            const Vector2 a = points[i];
            const Vector2 b = points[(i + 1) % count];
            const float sideA = Cross(direction, a - point);
            const float sideB = Cross(direction, b - point);
            if (sideA >= 0) kept.Add(a);
            if ((sideA < 0) != (sideB < 0)) kept.Add(a + (b - a) * (sideA / (sideA - sideB)));
        }
        *this = kept;
    }
};

// Turns points of the area into vertices.
struct Pen {
    Pen(const SpriteGeometry& geometry, const Sprite* sprite)
        : geometry(geometry), color(Vertex::Pack(geometry.color)) {
        if (!sprite || !sprite->Page()) return;
        const Sprite::Description& shape = sprite->Shape();
        // Pixels of the sprite count upwards but those of the page downwards, hence the minus.
        perPixel = {1 / static_cast<float>(sprite->Page()->Width()), -1 / static_cast<float>(sprite->Page()->Height())};
        // The place on the page where the sprite's full size, with the edges that were cut off,
        // would have its lower left: an area at x 100 with an offset of 4 gives 96.
        uvOrigin = Vector2(shape.area.x - shape.offset.x, shape.area.y + shape.area.height + shape.offset.y) *
                   Vector2(perPixel.x, -perPixel.y);
    }
    // The position counts from the lower left of the area, the pixel from the lower left of the
    // sprite's full size.
    Vertex At(Vector2 position, Vector2 pixel) const {
        const Vector3 point(geometry.area.Min() + position);
        return {geometry.place.Point(point), uvOrigin + pixel * perPixel, color, {}};
    }

    // Held by reference, so a pen must not outlive its geometry.
    const SpriteGeometry& geometry;
    uint32_t color;
    // A plain rectangle shows the whole of a texture that its material may bring.
    Vector2 uvOrigin{0, 1};
    Vector2 perPixel{1, -1};
};

void AddPatches(DrawList& list, const SortKey& key, const DrawState& state, const Pen& pen, const Spans& columns,
                const Spans& rows) {
    const size_t patches = columns.Count() * rows.Count();
    const float pixel = patches > 1 ? pen.geometry.unitsPerPixel * pen.geometry.place.up.Length() : 0;
    const DrawList::Mesh mesh = list.AddStretched(key, state, patches * 4, patches * 6, pixel);
    size_t corner = 0;
    size_t index = 0;
    for (const Span& row : rows) {
        for (const Span& column : columns) {
            // The indices are written before the corners, since the count moves on with each
            // vertex.
            for (const int offset : {0, 1, 2, 0, 2, 3}) mesh.indices[index++] = static_cast<uint16_t>(corner + offset);
            mesh.vertices[corner++] = pen.At({column.from, row.from}, {column.pixelFrom, row.pixelFrom});
            mesh.vertices[corner++] = pen.At({column.to, row.from}, {column.pixelTo, row.pixelFrom});
            mesh.vertices[corner++] = pen.At({column.to, row.to}, {column.pixelTo, row.pixelTo});
            mesh.vertices[corner++] = pen.At({column.from, row.to}, {column.pixelFrom, row.pixelTo});
        }
    }
}

// Sweeps over the patch from the top, one half of the circle after the other.
void AddSector(DrawList& list, const SortKey& key, const DrawState& state, const Pen& pen, const Span& column,
               const Span& row) {
    const Vector2 center = pen.geometry.area.Size() / 2;
    const float side = pen.geometry.isFillReversed ? -1.0f : 1.0f;
    // Doing this twice gives the old x again. A reversed fill is cut in mirrored space and its
    // points are mirrored back before their pixels are looked up, so the sweep turns round but the
    // picture does not.
    const auto mirrored = [&](float x) { return center.x + (x - center.x) * side; };
    // A wedge of more than 180 degrees is not convex, and cuts could not make it in one piece. A
    // fill of 0.75 draws the first half whole and the second with a share of 0.5.
    for (const float half : {0.0f, 1.0f}) {
        const float share = Clamp01(pen.geometry.fillAmount * 2 - half);
        if (share == 0) return;
        Polygon polygon;
        // Mirroring may swap the two sides, so they are sorted again.
        const float left = std::min(mirrored(column.from), mirrored(column.to));
        const float right = std::max(mirrored(column.from), mirrored(column.to));
        for (const Vector2 corner : {Vector2(left, row.from), {right, row.from}, {right, row.to}, {left, row.to}})
            polygon.Add(corner);
        const Vector2 start(0, half == 0 ? 1.0f : -1.0f);
        // The first cut keeps one side of the centre: the right one in the first half, the left
        // one in the second. The next keeps what a hand turning clockwise has passed, so in the
        // first half a share of 0.5 leaves the upper right quarter.
        polygon.Cut(center, -start);
        polygon.Cut(center, Rotated(start, -180 * share));
        // The visible patch need not reach into this wedge.
        if (polygon.count < 3) continue;

        const DrawList::Mesh mesh = list.Add(key, state, polygon.count, (polygon.count - 2) * 3);
        for (size_t i = 0; i < polygon.count; ++i) {
            const Vector2 point(mirrored(polygon.points[i].x), polygon.points[i].y);
            mesh.vertices[i] = pen.At(point, {column.PixelAt(point.x), row.PixelAt(point.y)});
        }
        for (size_t i = 0; i + 2 < polygon.count; ++i) {
            mesh.indices[i * 3] = 0;
            mesh.indices[i * 3 + 1] = static_cast<uint16_t>(i + 1);
            mesh.indices[i * 3 + 2] = static_cast<uint16_t>(i + 2);
        }
    }
}

// Whether nothing can be seen through the whole area.
bool IsOpaque(const SpriteGeometry& geometry, const DrawState& state) {
    // Depends on the order of the modes, as those after Sliced do not count. A material, mask or
    // clip might leave gaps, so each of them rules it out too.
    return geometry.sprite && geometry.sprite->Shape().isOpaque && geometry.mode <= SpriteMode::Sliced &&
           geometry.color.a >= 1 && !state.material && state.mask == 0 && state.clip == Rect();
}

// How many empty pixels around the sprite may be shown. Packed sprites have some of their own.
float RimOf(const Sprite& sprite) {
    if (!sprite.Page()) return 0;
    const Rect& area = sprite.Shape().area;
    const float right = static_cast<float>(sprite.Page()->Width()) - area.x - area.width;
    const float bottom = static_cast<float>(sprite.Page()->Height()) - area.y - area.height;
    // The nearest border of the page limits the rim, so that it does not reach beyond the page; a
    // sprite that fills its page gets 0.
    return Clamp(std::min({area.x, area.y, right, bottom}), 0, 3);
}

}  // namespace

void SpriteGeometry::Draw(DrawList& list, const SortKey& key, DrawState state) const {
    if (sprite && !sprite->Page()) return;
    // Without a sprite each axis is 1 pixel long, which fits the pen's own values for a plain
    // rectangle.
    Axis horizontal{1, 0, 0, 0, 1, false};
    Axis vertical = horizontal;
    if (sprite) {
        state.texture = sprite->Page();
        const Sprite::Description& shape = sprite->Shape();
        const bool repeats = state.texture && state.texture->Wrap() == TextureWrap::Repeat;
        const float rim = RimOf(*sprite);
        // Counted in the sprite's full size, so this is below 0 where packing cut off less than
        // the rim.
        const Vector2 from = shape.offset - Vector2(rim, rim);
        const Vector2 to = shape.offset + shape.area.Size() + Vector2(rim, rim);
        horizontal = {shape.size.x, shape.left, shape.right, from.x, to.x, repeats};
        vertical = {shape.size.y, shape.bottom, shape.top, from.y, to.y, repeats};
    }
    Spans columns = Divide(horizontal, mode, area.width, unitsPerPixel);
    Spans rows = Divide(vertical, mode, area.height, unitsPerPixel);
    columns.Trim(horizontal);
    rows.Trim(vertical);
    if (goesOnAtSides) columns.EndSharply(horizontal, area.width);

    const Pen pen(*this, sprite);
    // A fill of 1 or more is drawn whole, like a simple picture.
    const bool isPartial = mode == SpriteMode::Filled && fillAmount < 1;
    if (isPartial && fillMethod == FillMethod::Radial) {
        // This mode makes one span on each axis, but trimming may have left none.
        if (columns.Count() && rows.Count()) AddSector(list, key, state, pen, *columns.begin(), *rows.begin());
        return;
    }
    if (isPartial) {
        const bool isHorizontal = fillMethod == FillMethod::Horizontal;
        const float length = isHorizontal ? area.width : area.height;
        // A width of 4 filled to 0.25 gives 1: the crop keeps -4 to 1, or 3 to 8 if reversed, so
        // the rim outside the area stays on the full side.
        const float share = length * std::max(fillAmount, 0.0f);
        const float beyond = length;  // the full side keeps its rim
        (isHorizontal ? columns : rows)
            .Crop(isFillReversed ? length - share : -beyond, isFillReversed ? length + beyond : share);
    }
    if (IsOpaque(*this, state)) {
        // Covers just the area itself, since the rim around it may show empty pixels.
        const Vector2 low = area.Min(), high = area.Max();
        list.Cover(key, {place.Point(Vector3(low)), place.Point({high.x, low.y, 0}), place.Point(Vector3(high)),
                         place.Point({low.x, high.y, 0})});
    }
    if (columns.Count() == 0 || rows.Count() == 0) return;
    AddPatches(list, key, state, pen, columns, rows);
    if (sprite) list.NoteSprite(*sprite);
}

}  // namespace Engine
