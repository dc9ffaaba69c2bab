#include "engine/render/MeshRenderer.h"

#include <algorithm>
#include <array>

#include "engine/render/FlatShape.h"

namespace Engine {

namespace {

const ComponentClass<MeshRenderer> meshRenderer("MeshRenderer");

// Towards the light: from above, a little from the left, before the screen.
const Vector3 light = Vector3(-0.45f, 0.6f, -0.7f).Normalized();
constexpr float LightFrom = 0.88f;
constexpr float ShadeBelow = 0.35f;

// Faces that are seen from the side only just show nothing.
constexpr float Grazing = -0.06f;

using Outline = FlatShape::Outline;

constexpr int BallCorners = 20;

// Drawn as it is, around its own place.
struct Shape {
    Ref<Mesh> mesh;
    std::array<Color, ShaderInfo::MostValues> look;
    Matrix turn;
    float pixel = 0;
    FlatShape drawn;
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
    static Outline& points = *new Outline;
    static Outline& outline = *new Outline;
    FlatShape& drawn = shape.drawn;
    drawn.Clear();
    points.clear();
    for (const Mesh::Ball& ball : shape.mesh->Balls())
        FlatShape::AddCircle(points, turn.Point(ball.center).XY(), ball.radius * turn.up.Length(), BallCorners);
    FlatShape::FindHull(points, outline);
    const float ink = material.GetFloat("_InkWidth") * turn.up.Length();
    drawn.Fill(outline, material.GetColor("_InkColor"), shape.pixel, ink);
    drawn.Fill(outline, ColorOf(shape.mesh->BodyTone(), {}, material), shape.pixel);
    // The body is convex: whatever faces the viewer hides nothing else that does.
    for (const Mesh::Face& face : shape.mesh->Faces()) {
        const Vector3 a = turn.Point(face.corners[0]), b = turn.Point(face.corners[1]), c = turn.Point(face.corners[2]);
        const Vector3 normal = Cross(c - a, b - a).Normalized();
        if (normal.z > Grazing) continue;
        outline.clear();
        for (Vector3 corner : face.corners) outline.push_back(turn.Point(corner).XY());
        drawn.Fill(outline, ColorOf(face.tone, normal, material), shape.pixel);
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
    const FlatShape& shape = ShapeOf(*mesh, material, turn, list.PixelSize()).drawn;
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
