#include "Gallery.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Sprite.h"
#include "engine/render/TrailRenderer.h"

using namespace Engine;

namespace {

constexpr Color blue = Color::Hex(0x3f8ff2);

// The look of a drawn path: a coloured core with a pale border and white dashes.
Material& PathMaterial() {
    static Material& material = *new Material("Line");
    material.SetColor("_BorderColor", {1, 1, 1, 0.55f});
    material.SetFloat("_BorderWidth", 0.35f);
    material.SetColor("_DashColor", Color());
    material.SetFloat("_DashWidth", 0.17f);
    material.SetFloat("_DashLength", 0.25f);
    material.SetFloat("_DashGap", 1.9f);
    return material;
}

LineRenderer& AddLine(Node& root, float width, Gradient colors, std::span<const Vector3> points) {
    LineRenderer& line = Node::Create("line", &root).Add<LineRenderer>();
    line.SetWidth(width);
    line.SetColors(std::move(colors));
    line.SetPoints(points);
    return line;
}

std::vector<Vector3> Path(std::function<Vector2(float)> place, int count) {
    std::vector<Vector3> points;
    for (int i = 0; i <= count; ++i) points.emplace_back(place(static_cast<float>(i) / static_cast<float>(count)));
    return points;
}

// Transparent up to a place along the line, with a soft edge behind it.
Gradient Erased(Color color, float upTo) {
    Gradient gradient;
    gradient.SetKeys({{color, 0}}, {{0, upTo}, {1, std::min(upTo + 0.2f, 0.97f)}});
    return gradient;
}

void ShowLines(Node& root) {
    const auto loop =
        Path([](float t) { return Vector2(-35 + 70 * t + 14 * std::sin(t * 14), 62 + 24 * std::cos(t * 14)); }, 220);
    AddLine(root, 3.4f, Gradient(blue.WithAlpha(0.25f), blue), loop).SetSharedMaterial(&PathMaterial());
    const auto wave = Path([](float t) { return Vector2(-48 + 96 * t, 18 * std::sin(t * 12)); }, 160);
    AddLine(root, 3.4f, Erased(Color::Hex(0xf4503f), 0.45f), wave).SetSharedMaterial(&PathMaterial());

    // Sharp turns and crossings of a translucent line, thick enough to judge.
    const Vector3 zigzag[] = {{-45, -30}, {-20, -55}, {-12, -28}, {-8, -56},
                              {20, -30},  {-30, -44}, {20, -58},  {46, -34}};
    AddLine(root, 6, Gradient(Color::Hex(0x9a5cf0, 0.5f)), zigzag);
    LineRenderer& rope =
        AddLine(root, 3, Gradient(), Path([](float t) { return Vector2(-48 + 96 * t, 108 - 60 * t * (1 - t)); }, 30));
    rope.SetTextureMode(LineTextureMode::Tile);
    Material& strands = rope.OwnMaterial();
    strands.SetTexture("_MainTex", Assets::Load<Sprite>("art/lines/rope")->Page());
    strands.SetColor("_BorderColor", Color::Hex(0x20233d));
    strands.SetFloat("_BorderWidth", 0.35f);

    const Vector3 thin[] = {{-45, -70}, {45, -66}};
    AddLine(root, 0.4f, Gradient(Color::Hex(0x20233d)), thin);
    const Vector3 beam[] = {{-45, -80}, {45, -80}};
    Gradient faded;
    faded.SetKeys({{Color::Hex(0x45c767), 0}, {Color::Hex(0xffc83d), 0.5f}}, {{0, 0}, {1, 0.2f}, {1, 0.8f}, {0, 1}});
    AddLine(root, 5, faded, beam);
}

class Orbit final : public Component {
public:
    void OnUpdate() override {
        const float angle = static_cast<float>(Clock::Time()) * 4;
        Owner().SetPosition({32 * std::cos(angle), 50 * std::sin(angle * 2), 0});
    }
};

void ShowTrail(Node& root) {
    TrailRenderer& trail = Node::Create("trail", &root).Add<TrailRenderer>();
    trail.SetTime(0.8f);
    trail.SetStartWidth(9);
    trail.SetEndWidth(0);
    trail.SetColors(Gradient(Color::Hex(0xffc83d), Color::Hex(0xf4503f, 0)));
    trail.Owner().Add<Orbit>();
}

const GalleryPage lines("lines", "Lines: gradient, soft erasing, sharp turns, dashes", ShowLines);
const GalleryPage trails("trail", "A trail behind a moving node", ShowTrail);

}  // namespace
