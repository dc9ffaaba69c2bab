/*
 * Builds a filled outline with a strip of sprites along it, in two cached stages. Build samples
 * the outline and makes the filling and strip in the node's space; Place carries them into the
 * world and works out the filling's texture coordinates and shade. Draw runs whichever stage is
 * out of date, Build first, since Place reads its results. The profile is copied from the shared
 * one on first use, so changes to it stay with this shape.
 */
#include "engine/render/SpriteShape.h"

namespace Engine {

namespace {

const ComponentClass<SpriteShape> spriteShape("SpriteShape");

// A sharp corner pushes the filling's border out no farther than this, in reaches.
constexpr float LongestMiter = 3;

Vector2 LeftOf(Vector2 direction) { return {-direction.y, direction.x}; }

}  // namespace

ShapeProfile& SpriteShape::Profile() {
    if (!profile)
        profile = sharedProfile ? std::make_unique<ShapeProfile>(*sharedProfile) : std::make_unique<ShapeProfile>();
    return *profile;
}

void SpriteShape::SetProfile(const ShapeProfile& value) {
    profile = std::make_unique<ShapeProfile>(value);
    Refresh();
}

void SpriteShape::Build() {
    builtVersion = outline.Version();
    // The new geometry has to be placed again even if the node hasn't moved.
    placedVersion = 0;
    outline.SampleInto(samples);
    BuildFill();
    strip.Build(samples, outline.IsOpen(), Profile());
}

void SpriteShape::BuildFill() {
    fill.clear();
    for (const Spline::Sample& sample : samples) fill.push_back(sample.position);
    const std::span<const uint16_t> triangles = triangulation.Cut(fill);
    fillIndices.assign(triangles.begin(), triangles.end());

    // A border outside, which is as wide as the reach.
    const size_t count = samples.size();
    const float reach = Profile().fillReach;
    // Indices have 16 bits. The border doubles the points, so from 32768 samples on it is left out
    // and the filling stays without it.
    if (reach <= 0 || triangles.empty() || count * 2 > UINT16_MAX) return;
    for (size_t i = 0; i < count; ++i) {
        const Vector2 here = fill[i];
        const Vector2 before = LeftOf((here - fill[(i + count - 1) % count]).Normalized());
        const Vector2 after = LeftOf((fill[(i + 1) % count] - here).Normalized());
        // The factor keeps the border reach away from both sides: on a straight line the dot
        // product is 1, the miter 1/2 and the shift 1 reach; at a right angle they are 0, 1 and
        // about 1.41. The lower bound prevents a division by zero where the outline turns straight
        // back.
        const float miter = 1 / std::max(1 + Dot(before, after), 1 / LongestMiter);
        fill.push_back(here + (before + after) * (miter * reach));
    }
    // Each side gets two triangles between inner point i and its outer partner i + count. An open
    // outline gets none from its last point to its first.
    for (size_t i = 0; i + (outline.IsOpen() ? 1 : 0) < count; ++i) {
        const size_t next = (i + 1) % count;
        for (const size_t corner : {i, next, next + count, i, next + count, i + count})
            fillIndices.push_back(static_cast<uint16_t>(corner));
    }
}

void SpriteShape::Place() {
    placedVersion = Owner().WorldVersion();
    PlaceFill();
    const Matrix& world = Owner().World();
    placedParts.resize(strip.Parts().size());
    for (size_t i = 0; i < placedParts.size(); ++i) {
        placedParts[i].clear();
        for (const ShapeStrip::Corner& corner : strip.Parts()[i].corners)
            placedParts[i].push_back({world.Point(Vector3(corner.position)), corner.uv});
    }
}

void SpriteShape::PlaceFill() {
    const Matrix& world = Owner().World();
    const Sprite* picture = Profile().fill.Get();
    const Texture* page = picture ? picture->Page() : nullptr;
    // The page's size in units is the length of one repeat: 512 pixels at 100 per unit span 5.12
    // units.
    const Vector2 size =
        page ? Vector2(static_cast<float>(page->Width()), static_cast<float>(page->Height())) / picture->PixelsPerUnit()
             : Vector2(1, 1);
    placedFill.clear();
    float lowest = INFINITY, highest = -INFINITY;
    for (Vector2 position : fill) {
        const Vector2 place = world.Point(position);
        // Taken from the world, the pattern runs on from shape to shape; otherwise it moves and
        // turns with the node.
        const Vector2 pattern = Profile().isFillInWorld ? place : position;
        placedFill.push_back({world.Point(Vector3(position)), {pattern.x / size.x, -pattern.y / size.y}});
        lowest = std::min(lowest, place.y);
        highest = std::max(highest, place.y);
    }
    // Without any height there is nothing to blend over, and the division below would be by zero.
    // An empty filling ends here too, as highest is still below lowest.
    if (Profile().fillShade == Color() || !(highest > lowest)) return;
    for (Vertex& vertex : placedFill)
        vertex.color =
            Vertex::Pack(Lerp(Profile().fillShade, Color(), (vertex.position.y - lowest) / (highest - lowest)));
}

Rect SpriteShape::Bounds() const {
    if (outline.Count() == 0) return {};
    Rect bounds(Owner().World().Point(outline.At(0).position).x, Owner().World().Point(outline.At(0).position).y, 0, 0);
    for (const SplinePoint& point : outline.Points()) {
        const Vector2 place = Owner().World().Point(point.position);
        bounds = bounds.Around({place.x, place.y, 0, 0});
    }
    return bounds;
}

void SpriteShape::Draw(DrawList& list) {
    if (builtVersion != outline.Version()) Build();
    if (placedVersion != Owner().WorldVersion()) Place();
    DrawState state;
    state.material = SharedMaterial();
    state.texture = Profile().fill ? Profile().fill->Page() : nullptr;
    if (!fillIndices.empty()) list.Add(Key(), state, placedFill, fillIndices);
    state.material = edgeMaterial.Get();
    // Part 0 is added last. The index runs one ahead because a size_t can't go below 0.
    for (size_t i = placedParts.size(); i > 0; --i) {  // the uppermost last
        const ShapeStrip::Part& part = strip.Parts()[i - 1];
        if (part.indices.empty()) continue;
        state.texture = part.sprite->Page();
        list.Add(Key(), state, placedParts[i - 1], part.indices);
    }
}

void SpriteShape::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(outline);
    visit("profile", sharedProfile);
    FIELDS(edgeMaterial);
    if (visit.IsReading()) {
        // Drops the shape's own copy, so that the next use of Profile copies the shared one just
        // read.
        profile = nullptr;
        Refresh();
    }
}

}  // namespace Engine
