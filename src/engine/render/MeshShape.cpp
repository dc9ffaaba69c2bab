/*
 * Flattens a turned body into triangles and keeps the latest few results. Of looks for a shape
 * with the same mesh, view and material values, and otherwise lets Build fill the next slot. Build
 * projects the points with Seen, paints the silhouette in ink, then the body, then the faces that
 * look at the viewer. Draw copies the finished triangles into the draw list and adds only place
 * and alpha, neither of which is therefore part of the comparison.
 */
#include "engine/render/MeshShape.h"

#include <algorithm>

namespace Engine {

namespace {

// Towards the light: from above, a little from the left, before the screen.
const Vector3 light = Vector3(-0.45f, 0.6f, -0.7f).Normalized();
constexpr float LightFrom = 0.88f;
constexpr float ShadeBelow = 0.35f;
constexpr float Change = 0.12f;  // of the brightness, over which one tone becomes the next

// Faces that are seen from the side only just show nothing.
constexpr float Grazing = -0.06f;

using Outline = FlatShape::Outline;

constexpr int BallCorners = 20;

Color LitColor(float brightness, const Material& material) {
    // Half way exactly at the edge, and complete 0.06 to either side. Around 0.35, a brightness of
    // 0.29 gives the pure shade, 0.35 an even mixture and 0.41 the plain colour; around 0.88 the
    // light colour comes in the same way.
    const auto above = [brightness](float edge) { return (brightness - edge) / Change + 0.5f; };
    const Color dark = Lerp(material.GetColor("_ShadeColor"), material.GetColor("_Color"), above(ShadeBelow));
    return Lerp(dark, material.GetColor("_LightColor"), above(LightFrom));
}

// Only Lit depends on the normal, the other tones are fixed colours. That is why Build can pass an
// empty normal for the edge or shade between the faces.
Color ColorOf(Mesh::Tone tone, Vector3 normal, const Material& material) {
    switch (tone) {
        case Mesh::Tone::Lit:
            return LitColor(Dot(normal, light), material);
        case Mesh::Tone::Light:
            return material.GetColor("_LightColor");
        case Mesh::Tone::Shade:
            return material.GetColor("_ShadeColor");
        case Mesh::Tone::Ink:
            return material.GetColor("_InkColor");
        case Mesh::Tone::Edge:
            return material.GetColor("_EdgeColor");
        case Mesh::Tone::Mark:
            return material.GetColor("_MarkColor");
        default:
            return material.GetColor("_Color");
    }
}

}  // namespace

const Material& MeshShape::PlainMaterial() {
    static const Material& material = *new Material("Toon");
    return material;
}

// What is farther away than the middle of the body looks smaller.
Vector3 MeshShape::Seen(Vector3 point) const {
    const Vector3 place = view.turn.Point(point);
    // The distance counts in units of the body, so it grows with the scale. With distance 10 and
    // scale 2 the eye is 20 away: a point 5 behind the middle shrinks to 20 / 25 = 0.8, one 4
    // before it grows to 20 / 16 = 1.25.
    const float eye = view.distance * view.turn.up.Length();
    return eye > 0 ? Vector3(place.XY() * (eye / (eye + place.z)), place.z) : place;
}

void MeshShape::Build(const Material& material) {
    const Matrix& turn = view.turn;
    // Both lists are kept between calls to reuse their memory, and hold nothing that outlasts one
    // call.
    static Outline& points = *new Outline;
    static Outline& outline = *new Outline;
    const float size = turn.up.Length();
    const float eye = view.distance * size;
    drawn.Clear();
    points.clear();
    for (const Mesh::Ball& ball : mesh->Balls()) {
        const Vector3 center = Seen(ball.center);
        // A ball counts as a circle, made smaller or larger by the depth of its centre.
        FlatShape::AddCircle(points, center.XY(), ball.radius * size * (eye > 0 ? eye / (eye + center.z) : 1),
                             BallCorners);
    }
    // Near faces reach beyond the balls.
    for (const Mesh::Face& face : mesh->Faces()) {
        for (Vector3 corner : face.corners) points.push_back(Seen(corner).XY());
    }
    FlatShape::FindHull(points, outline);
    // The ink is the same outline made wider, and has to come first: the body then covers all of
    // it but the rim.
    drawn.Fill(outline, material.GetColor("_InkColor"), view.pixel, material.GetFloat("_InkWidth") * size);
    drawn.Fill(outline, ColorOf(mesh->BodyTone(), {}, material), view.pixel);
    // The body is convex: whatever faces the viewer hides nothing else that does.
    for (const Mesh::Face& face : mesh->Faces()) {
        const Vector3 a = turn.Point(face.corners[0]), b = turn.Point(face.corners[1]), c = turn.Point(face.corners[2]);
        // Corners run clockwise from inside, so this product points out of the body. It takes the
        // first three corners, which must not lie on one line.
        const Vector3 normal = Cross(c - a, b - a).Normalized();
        // From the eye to the face. Without a distance all lines of sight run straight into the
        // screen.
        const Vector3 sight = eye > 0 ? (a + Vector3(0, 0, eye)).Normalized() : Vector3(0, 0, 1);
        // A face is seen when its normal points against the line of sight; nearly sideways ones
        // are left out as well.
        if (Dot(normal, sight) > Grazing) continue;
        outline.clear();
        for (Vector3 corner : face.corners) outline.push_back(Seen(corner).XY());
        drawn.Fill(outline, ColorOf(face.tone, normal, material), view.pixel);
    }
}

// Coins turn together, so that one is built for all of them.
const MeshShape& MeshShape::Of(Mesh& mesh, const Material* given, const View& view) {
    static std::array<MeshShape, 4>& known = *new std::array<MeshShape, 4>;
    // Slots are refilled in turn, however recently they were used. A later call may thus overwrite
    // a shape that was handed out, so draw it before asking for the next.
    static size_t oldest = 0;
    // The ink colour serves as the mark of a material for bodies.
    const Material& material = given && given->Has("_InkColor") ? *given : PlainMaterial();
    for (const MeshShape& shape : known) {
        if (shape.mesh.Get() == &mesh && shape.view == view && shape.look == material.Values()) return shape;
    }
    MeshShape& shape = known[oldest++ % known.size()];
    shape.mesh = &mesh;
    shape.look = material.Values();
    shape.view = view;
    shape.Build(material);
    return shape;
}

void MeshShape::Draw(DrawList& list, const SortKey& key, const DrawState& state, Vector3 place, float alpha) const {
    const DrawList::Mesh made = list.Add(key, state, drawn.vertices.size(), drawn.indices.size());
    std::ranges::copy(drawn.indices, made.indices.begin());
    // Only the top byte, the alpha, is scaled. An alpha of 0.5 gives a share of 127, which turns
    // 200 into 200 * 127 / 255 = 99. At 255 the colours stay untouched.
    const auto share = static_cast<uint32_t>(Clamp01(alpha) * 255);
    std::ranges::transform(drawn.vertices, made.vertices.begin(), [place, share](Vertex vertex) {
        vertex.position += place;
        if (share < 255) vertex.color = (vertex.color & 0xffffff) | ((vertex.color >> 24) * share / 255) << 24;
        return vertex;
    });
}

}  // namespace Engine
