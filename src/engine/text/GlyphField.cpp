#include "engine/text/GlyphField.h"

#include <ft2build.h>
#include FT_OUTLINE_H

#include <limits>

namespace Engine {

namespace {

struct Line {
    Vector2 from;
    Vector2 to;
};

// Turns curves into lines short enough for the eye not to notice.
class Flattener {
public:
    explicit Flattener(float scale) : scale(scale) {}

    std::vector<Line> Flatten(const FT_Outline& outline) {
        FT_Outline_Funcs steps{};
        steps.move_to = [](const FT_Vector* to, void* self) {
            static_cast<Flattener*>(self)->pen = static_cast<Flattener*>(self)->Point(to);
            return 0;
        };
        steps.line_to = [](const FT_Vector* to, void* self) {
            static_cast<Flattener*>(self)->LineTo(static_cast<Flattener*>(self)->Point(to));
            return 0;
        };
        steps.conic_to = [](const FT_Vector* control, const FT_Vector* to, void* self) {
            auto& f = *static_cast<Flattener*>(self);
            const Vector2 a = f.pen, b = f.Point(control), c = f.Point(to);
            f.Curve(a + (b - a) * (2 / 3.0f), c + (b - c) * (2 / 3.0f), c);
            return 0;
        };
        steps.cubic_to = [](const FT_Vector* control1, const FT_Vector* control2, const FT_Vector* to, void* self) {
            auto& f = *static_cast<Flattener*>(self);
            f.Curve(f.Point(control1), f.Point(control2), f.Point(to));
            return 0;
        };
        FT_Outline_Decompose(const_cast<FT_Outline*>(&outline), &steps, this);
        return std::move(lines);
    }

private:
    Vector2 Point(const FT_Vector* point) const {
        return {static_cast<float>(point->x) * scale, static_cast<float>(point->y) * scale};
    }
    void LineTo(Vector2 to) {
        if (to != pen) lines.push_back({pen, to});
        pen = to;
    }
    void Curve(Vector2 b, Vector2 c, Vector2 d) {
        constexpr float tolerance = 0.03f;  // texels
        const Vector2 a = pen;
        const float bend = std::max((a - b * 2 + c).Length(), (b - c * 2 + d).Length());
        const int count = std::max(1, static_cast<int>(std::ceil(std::sqrt(0.75f * bend / tolerance))));
        for (int i = 1; i <= count; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(count), s = 1 - t;
            LineTo(a * (s * s * s) + b * (3 * s * s * t) + c * (3 * s * t * t) + d * (t * t * t));
        }
    }

    float scale;
    Vector2 pen;
    std::vector<Line> lines;
};

// Lowers the squared distances of one row of texels to what they are from a line.
void Approach(Line line, float y, int begin, int end, float* row) {
    const Vector2 way = line.to - line.from;
    const Vector2 step = way / way.SquaredLength();
    const float alongY = (y - line.from.y) * step.y;
    for (int x = begin; x < end; ++x) {
        const float right = static_cast<float>(x) + 0.5f - line.from.x;
        const float along = std::min(std::max(right * step.x + alongY, 0.0f), 1.0f);
        const float awayX = right - way.x * along;
        const float awayY = y - line.from.y - way.y * along;
        row[x] = std::min(row[x], awayX * awayX + awayY * awayY);
    }
}

// Whether the centre of each texel lies within the outline, for one row.
class RowScan {
public:
    void Begin(const std::vector<Line>& lines, float y) {
        crossings.clear();
        for (const Line& line : lines) {
            if ((line.from.y <= y) == (line.to.y <= y)) continue;
            const float x = line.from.x + (line.to.x - line.from.x) * (y - line.from.y) / (line.to.y - line.from.y);
            crossings.push_back({x, line.from.y < line.to.y ? 1 : -1});
        }
        std::sort(crossings.begin(), crossings.end(), [](auto& a, auto& b) { return a.x < b.x; });
        next = winding = 0;
    }
    // Asked from left to right.
    bool IsInside(float x) {
        for (; next < crossings.size() && crossings[next].x <= x; ++next) winding += crossings[next].turn;
        return winding != 0;
    }

private:
    struct Crossing {
        float x;
        int turn;
    };
    std::vector<Crossing> crossings;
    size_t next = 0;
    int winding = 0;
};

}  // namespace

GlyphField GlyphField::Make(const FT_Outline& outline, float unitsPerSize, float detail, float weight) {
    GlyphField field;
    std::vector<Line> lines = Flattener(detail / unitsPerSize).Flatten(outline);
    if (lines.empty()) return field;

    Vector2 low = lines[0].from, high = low;
    for (const Line& line : lines) {
        low = {std::min(low.x, line.to.x), std::min(low.y, line.to.y)};
        high = {std::max(high.x, line.to.x), std::max(high.y, line.to.y)};
    }
    const float reach = std::ceil(Outside * detail);
    const Vector2 corner(std::floor(low.x) - reach, std::floor(low.y) - reach);
    field.width = static_cast<int>(std::ceil(high.x) + reach - corner.x);
    field.height = static_cast<int>(std::ceil(high.y) + reach - corner.y);
    field.place = Rect(corner.x, corner.y, static_cast<float>(field.width), static_cast<float>(field.height));

    std::vector<float> nearest(static_cast<size_t>(field.width) * field.height, std::numeric_limits<float>::max());
    for (Line& line : lines) {
        line = {line.from - corner, line.to - corner};
        const auto [left, right] = std::minmax(line.from.x, line.to.x);
        const auto [bottom, top] = std::minmax(line.from.y, line.to.y);
        const int beginX = std::max(0, static_cast<int>(left - reach));
        const int endX = std::min(field.width, static_cast<int>(right + reach) + 1);
        const int endY = std::min(field.height, static_cast<int>(top + reach) + 1);
        for (int y = std::max(0, static_cast<int>(bottom - reach)); y < endY; ++y)
            Approach(line, static_cast<float>(y) + 0.5f, beginX, endX, &nearest[static_cast<size_t>(y) * field.width]);
    }

    field.values.resize(nearest.size());
    RowScan row;
    for (int y = 0; y < field.height; ++y) {
        row.Begin(lines, y + 0.5f);
        uint8_t* values = &field.values[static_cast<size_t>(field.height - 1 - y) * field.width];
        for (int x = 0; x < field.width; ++x) {
            const float distance = std::sqrt(nearest[static_cast<size_t>(y) * field.width + x]) / detail;
            const float outside = row.IsInside(x + 0.5f) ? -distance : distance;
            values[x] = static_cast<uint8_t>(Clamp01(At(outside - weight)) * 255 + 0.5f);
        }
    }
    field.place =
        Rect(field.place.x / detail, field.place.y / detail, field.place.width / detail, field.place.height / detail);
    return field;
}

}  // namespace Engine
