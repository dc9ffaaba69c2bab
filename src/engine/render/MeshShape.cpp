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

using Outline = std::vector<Vector2>;

float Turn(Vector2 a, Vector2 b, Vector2 c) { return Cross(b - a, c - a); }

void AddBorder(Outline& points, Vector2 center, float radius) {
    constexpr int corners = 20;
    for (int i = 0; i < (radius > 0 ? corners : 1); ++i)
        points.push_back(center + Rotated({radius, 0}, 360.0f / corners * static_cast<float>(i)));
}

// The outer border of all points, counter-clockwise. Sorts them.
void FindHull(Outline& points, Outline& hull) {
    std::sort(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    hull.clear();
    const auto add = [&hull](Vector2 point, size_t fixed) {
        while (hull.size() > fixed && Turn(hull[hull.size() - 2], hull.back(), point) <= 0) hull.pop_back();
        hull.push_back(point);
    };
    for (Vector2 point : points) add(point, 1);
    const size_t lower = hull.size();
    for (size_t i = points.size() - 1; i > 0; --i) add(points[i - 1], lower);
    hull.pop_back();
}

Color LitColor(float brightness, const Material& material) {
    const auto above = [brightness](float edge) { return (brightness - edge) / Change + 0.5f; };
    const Color dark = Lerp(material.GetColor("_ShadeColor"), material.GetColor("_Color"), above(ShadeBelow));
    return Lerp(dark, material.GetColor("_LightColor"), above(LightFrom));
}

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

// Fills convex outlines; their borders are softened over a pixel.
struct MeshShape::Filler {
    MeshShape& shape;

    // Pushed out by a distance.
    void Fill(const Outline& outline, Color color, float outward = 0) const {
        const size_t count = outline.size();
        if (count < 3) return;
        const float pixel = shape.view.pixel;
        const size_t first = shape.vertices.size();
        shape.vertices.resize(first + count * 2);
        const uint32_t inner = Vertex::Pack(color), outer = Vertex::Pack(color.WithAlpha(0));
        const auto add = [&](std::initializer_list<size_t> corners) {
            for (const size_t corner : corners) shape.indices.push_back(static_cast<uint16_t>(first + corner));
        };
        for (size_t i = 0; i < count; ++i) {
            const size_t next = (i + 1) % count;
            const Vector2 before = (outline[i] - outline[(i + count - 1) % count]).Normalized();
            const Vector2 after = (outline[next] - outline[i]).Normalized();
            const Vector2 out =
                Vector2(before.y + after.y, -before.x - after.x) / std::max(1 + Dot(before, after), 0.5f);
            shape.vertices[first + i] = {Vector3(outline[i] + out * (outward - pixel / 2)), {}, inner, {}};
            shape.vertices[first + count + i] = {Vector3(outline[i] + out * (outward + pixel / 2)), {}, outer, {}};
            add({i, count + i, count + next, i, count + next, next});
            if (i >= 2) add({0, i - 1, i});
        }
    }
};

const Material& MeshShape::PlainMaterial() {
    static const Material& material = *new Material("Toon");
    return material;
}

// What is farther away than the middle of the body looks smaller.
Vector3 MeshShape::Seen(Vector3 point) const {
    const Vector3 place = view.turn.Point(point);
    const float eye = view.distance * view.turn.up.Length();
    return eye > 0 ? Vector3(place.XY() * (eye / (eye + place.z)), place.z) : place;
}

void MeshShape::Build(const Material& material) {
    const Matrix& turn = view.turn;
    const Filler filler{*this};
    static Outline& points = *new Outline;
    static Outline& outline = *new Outline;
    const float size = turn.up.Length();
    const float eye = view.distance * size;
    vertices.clear();
    indices.clear();
    points.clear();
    for (const Mesh::Ball& ball : mesh->Balls()) {
        const Vector3 center = Seen(ball.center);
        AddBorder(points, center.XY(), ball.radius * size * (eye > 0 ? eye / (eye + center.z) : 1));
    }
    // Near faces reach beyond the balls.
    for (const Mesh::Face& face : mesh->Faces()) {
        for (Vector3 corner : face.corners) points.push_back(Seen(corner).XY());
    }
    FindHull(points, outline);
    filler.Fill(outline, material.GetColor("_InkColor"), material.GetFloat("_InkWidth") * size);
    filler.Fill(outline, ColorOf(mesh->BodyTone(), {}, material));
    // The body is convex: whatever faces the viewer hides nothing else that does.
    for (const Mesh::Face& face : mesh->Faces()) {
        const Vector3 a = turn.Point(face.corners[0]), b = turn.Point(face.corners[1]), c = turn.Point(face.corners[2]);
        const Vector3 normal = Cross(c - a, b - a).Normalized();
        const Vector3 sight = eye > 0 ? (a + Vector3(0, 0, eye)).Normalized() : Vector3(0, 0, 1);
        if (Dot(normal, sight) > Grazing) continue;
        outline.clear();
        for (Vector3 corner : face.corners) outline.push_back(Seen(corner).XY());
        filler.Fill(outline, ColorOf(face.tone, normal, material));
    }
}

// Coins turn together, so that one is built for all of them.
const MeshShape& MeshShape::Of(Mesh& mesh, const Material* given, const View& view) {
    static std::array<MeshShape, 4>& known = *new std::array<MeshShape, 4>;
    static size_t oldest = 0;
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
    const DrawList::Mesh made = list.Add(key, state, vertices.size(), indices.size());
    std::ranges::copy(indices, made.indices.begin());
    const auto share = static_cast<uint32_t>(Clamp01(alpha) * 255);
    std::ranges::transform(vertices, made.vertices.begin(), [place, share](Vertex vertex) {
        vertex.position += place;
        if (share < 255) vertex.color = (vertex.color & 0xffffff) | ((vertex.color >> 24) * share / 255) << 24;
        return vertex;
    });
}

}  // namespace Engine
