/*
 * Draws a line of varying width and colour through a row of points. Draw measures the line, adds
 * extra points where the colour or width bends, gives every point its half width, colour and
 * texture coordinate, and lets StrokeMesh make triangles of them. The working memory is shared by
 * all strokes, so only one may be drawn at a time.
 */
#include "engine/render/Stroke.h"

#include "engine/render/StrokeMesh.h"

namespace Engine {

namespace {

// A width curve is followed in so many steps at least.
constexpr int CurveSteps = 12;

// Working memory of whichever stroke is drawn at the moment.
struct Scratch {
    std::vector<float> stops;
    std::vector<StrokeMesh::Point> points;
    StrokeMesh mesh;
};
Scratch& TheScratch() {
    // Kept between calls to reuse the vectors' memory, and never freed, so no destructor runs at
    // exit.
    static Scratch& scratch = *new Scratch;
    return scratch;
}

// The places, from 0 to 1, where the colour or width bends and so needs a point.
void FindStops(std::vector<float>& stops, const Gradient& colors, bool hasCurve) {
    stops.clear();
    for (const Gradient::ColorKey& key : colors.ColorKeys()) stops.push_back(key.time);
    for (const Gradient::AlphaKey& key : colors.AlphaKeys()) stops.push_back(key.time);
    for (int i = 1; hasCurve && i < CurveSteps; ++i) stops.push_back(static_cast<float>(i) / CurveSteps);
    // The ends get points anyway, so 0 and 1 are dropped; the negated test drops NaN as well.
    std::erase_if(stops, [](float stop) { return !(stop > 0 && stop < 1); });
    // Draw walks the stops once, alongside the points, and relies on their order.
    std::sort(stops.begin(), stops.end());
}

float LengthOf(std::span<const Vector2> points) {
    float length = 0;
    for (size_t i = 1; i < points.size(); ++i) length += Distance(points[i - 1], points[i]);
    return length;
}

}  // namespace

const Material& Stroke::PlainMaterial() {
    static const Material& material = *new Material("Line");
    return material;
}

void Stroke::Draw(DrawList& list, const SortKey& key, DrawState state, std::span<const Vector2> points, float depth,
                  float scale, Color tint) const {
    const float length = LengthOf(points);
    // No points or a single one give length 0 and end here, so points[0] and the divisions by
    // length are fine below.
    if (!(length > 0) || !std::isfinite(length) || !list.Sees(BoundsAround(points, scale))) return;
    const bool hasTexture = state.material && state.material->Has("_MainTex");
    const Texture* texture = hasTexture ? state.material->GetTexture("_MainTex") : nullptr;
    // Stretched, the texture coordinate runs from 0 to 1 over the whole line. Tiled, one repeat
    // keeps the picture's proportions: a width of 0.5 at scale 1 with 64 by 32 pixels gives 1
    // unit, so a line of 4 units ends at 4.
    float lengthOfTexture = length;
    if (texture && textureMode == LineTextureMode::Tile && startWidth > 0)
        lengthOfTexture =
            startWidth * scale * static_cast<float>(texture->Width()) / static_cast<float>(texture->Height());

    Scratch& scratch = TheScratch();
    FindStops(scratch.stops, colors, !widthCurve.IsEmpty());
    scratch.points.clear();
    const auto add = [&](Vector2 position, float come) {
        const float part = come / length;
        float width = Lerp(startWidth, endWidth, part) * scale;
        if (!widthCurve.IsEmpty()) width *= widthCurve.Evaluate(part);
        scratch.points.push_back(
            {position, width / 2, Vertex::Pack(colors.Evaluate(part) * tint), come / lengthOfTexture});
    };
    float come = 0;
    size_t stop = 0;
    add(points[0], 0);
    for (size_t i = 1; i < points.size(); ++i) {
        const float step = Distance(points[i - 1], points[i]);
        // Adds the stops lying before this step's end: on a line of length 4 the stop 0.25 is at
        // 1, halfway along a first step of 2. Where two points coincide, the remaining stops
        // aren't below come, so nothing is divided by a zero step.
        for (; stop < scratch.stops.size() && scratch.stops[stop] * length < come + step; ++stop) {
            const float place = scratch.stops[stop] * length;
            add(Lerp(points[i - 1], points[i], (place - come) / step), place);
        }
        come += step;
        add(points[i], come);
    }

    scratch.mesh.Build(scratch.points, {cornerVertices, isRoundAtStart, isRoundAtEnd, list.PixelSize(), depth});
    if (scratch.mesh.Indices().empty()) return;
    state.isSolid = true;
    list.Add(key, state, scratch.mesh.Vertices(), scratch.mesh.Indices());
}

Rect Stroke::BoundsAround(std::span<const Vector2> points, float scale) const {
    if (points.empty()) return {};
    Vector2 low = points[0], high = points[0];
    for (Vector2 point : points) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    // Half the larger width, since the line spreads equally to both sides of its points.
    const float reach = std::max(startWidth, endWidth) * scale / 2;
    return Rect::FromMinMax(low - Vector2(reach, reach), high + Vector2(reach, reach));
}

void Stroke::Fields(FieldVisitor& visit) {
    FIELDS(startWidth, endWidth, widthCurve, colors, textureMode, cornerVertices, isRoundAtStart, isRoundAtEnd);
}

}  // namespace Engine
