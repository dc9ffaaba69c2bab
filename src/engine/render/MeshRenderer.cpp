#include "engine/render/MeshRenderer.h"

#include <algorithm>
#include <array>

namespace Engine {

namespace {

const ComponentClass<MeshRenderer> meshRenderer("MeshRenderer");

// Towards the light: from above, a little from the left, before the screen.
const Vector3 light = Vector3(-0.45f, 0.6f, -0.7f).Normalized();
constexpr float LightFrom = 0.88f;
constexpr float ShadeBelow = 0.35f;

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

// Drawn as it is, around its own place.
struct Shape {
    Ref<Mesh> mesh;
    std::array<Color, ShaderInfo::MostValues> look;
    Matrix turn;
    float pixel = 0;
    std::vector<Vertex> vertices;
    std::vector<uint16_t> indices;
};

// Fills convex outlines; their borders are softened over a pixel.
struct Filler {
    Shape& shape;

    // Pushed out by a distance.
    void Fill(const Outline& outline, Color color, float outward = 0) const {
        const size_t count = outline.size();
        if (count < 3) return;
        const float pixel = shape.pixel;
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

Color ColorOf(Mesh::Tone tone, Vector3 normal, const Material& material) {
    if (tone == Mesh::Tone::Lit) {
        const float brightness = Dot(normal, light);
        tone = brightness > LightFrom    ? Mesh::Tone::Light
               : brightness < ShadeBelow ? Mesh::Tone::Shade
                                         : Mesh::Tone::Plain;
    }
    switch (tone) {
        case Mesh::Tone::Light:
            return material.GetColor("_LightColor");
        case Mesh::Tone::Shade:
            return material.GetColor("_ShadeColor");
        case Mesh::Tone::Ink:
            return material.GetColor("_InkColor");
        default:
            return material.GetColor("_Color");
    }
}

void Build(Shape& shape, const Material& material) {
    const Matrix& turn = shape.turn;
    const Filler filler{shape};
    static Outline& points = *new Outline;
    static Outline& outline = *new Outline;
    shape.vertices.clear();
    shape.indices.clear();
    points.clear();
    for (const Mesh::Ball& ball : shape.mesh->Balls())
        AddBorder(points, turn.Point(ball.center).XY(), ball.radius * turn.up.Length());
    FindHull(points, outline);
    const float ink = material.GetFloat("_InkWidth") * turn.up.Length();
    filler.Fill(outline, material.GetColor("_InkColor"), ink);
    filler.Fill(outline, ColorOf(shape.mesh->BodyTone(), {}, material));
    // The body is convex: whatever faces the viewer hides nothing else that does.
    for (const Mesh::Face& face : shape.mesh->Faces()) {
        const Vector3 a = turn.Point(face.corners[0]), b = turn.Point(face.corners[1]), c = turn.Point(face.corners[2]);
        const Vector3 normal = Cross(c - a, b - a).Normalized();
        if (normal.z > Grazing) continue;
        outline.clear();
        for (Vector3 corner : face.corners) outline.push_back(turn.Point(corner).XY());
        filler.Fill(outline, ColorOf(face.tone, normal, material));
    }
}

// Coins turn together, so that one is built for all of them.
const Shape& ShapeOf(Mesh& mesh, const Material& material, const Matrix& turn, float pixel) {
    static std::array<Shape, 4>& known = *new std::array<Shape, 4>;
    static size_t oldest = 0;
    for (const Shape& shape : known) {
        if (shape.mesh.Get() == &mesh && shape.turn == turn && shape.pixel == pixel && shape.look == material.Values())
            return shape;
    }
    Shape& shape = known[oldest++ % known.size()];
    shape.mesh = &mesh;
    shape.look = material.Values();
    shape.turn = turn;
    shape.pixel = pixel;
    Build(shape, material);
    return shape;
}

}  // namespace

const Material& MeshRenderer::PlainMaterial() const {
    static const Material& material = *new Material("Toon");
    return material;
}

void MeshRenderer::Draw(DrawList& list) {
    if (!mesh) return;
    const Material& material =
        SharedMaterial() && SharedMaterial()->Has("_InkColor") ? *SharedMaterial() : PlainMaterial();
    Matrix turn = Owner().World();
    const Vector3 place = std::exchange(turn.origin, Vector3());
    const Shape& shape = ShapeOf(*mesh, material, turn, list.PixelSize());
    const DrawList::Mesh made = list.Add(Key(), {}, shape.vertices.size(), shape.indices.size());
    std::ranges::copy(shape.indices, made.indices.begin());
    std::ranges::transform(shape.vertices, made.vertices.begin(), [place](Vertex vertex) {
        vertex.position += place;
        return vertex;
    });
}

Rect MeshRenderer::Bounds() const {
    const Vector3 center = Owner().Position();
    Rect bounds(center.x, center.y, 0, 0);
    if (!mesh) return bounds;
    const float scale = Owner().World().up.Length();
    for (const Mesh::Ball& ball : mesh->Balls()) {
        const Vector3 place = Owner().World().Point(ball.center);
        const float radius = ball.radius * scale;
        bounds = bounds.Around({place.x - radius, place.y - radius, radius * 2, radius * 2});
    }
    return bounds;
}

void MeshRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(mesh);
}

}  // namespace Engine
