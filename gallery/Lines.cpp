#include "Gallery.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/TrailRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiLine.h"

using namespace Engine;

namespace {

constexpr Color blue = Color::Hex(0x3f8ff2);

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
    Material* path = Assets::Load<Material>("materials/path");
    const auto loop =
        Path([](float t) { return Vector2(-35 + 70 * t + 14 * std::sin(t * 14), 62 + 24 * std::cos(t * 14)); }, 220);
    AddLine(root, 3.4f, Gradient(blue.WithAlpha(0.25f), blue), loop).SetSharedMaterial(path);
    const auto wave = Path([](float t) { return Vector2(-48 + 96 * t, 18 * std::sin(t * 12)); }, 160);
    AddLine(root, 3.4f, Erased(Color::Hex(0xf4503f), 0.45f), wave).SetSharedMaterial(path);

    // Sharp turns and crossings of a translucent line, thick enough to judge.
    const Vector3 zigzag[] = {{-45, -30}, {-20, -55}, {-12, -28}, {-8, -56},
                              {20, -30},  {-30, -44}, {20, -58},  {46, -34}};
    AddLine(root, 6, Gradient(Color::Hex(0x9a5cf0, 0.5f)), zigzag);
    LineRenderer& rope =
        AddLine(root, 3, Gradient(), Path([](float t) { return Vector2(-48 + 96 * t, 108 - 60 * t * (1 - t)); }, 30));
    rope.SetTextureMode(LineTextureMode::Tile);
    rope.SetSharedMaterial(Assets::Load<Material>("materials/rope"));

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

// A map's way between its points, which lie above it; over all cameras.
void ShowMap(Node& root) {
    Node& canvas = Node::Create("canvas", &root);
    canvas.Add<RectTransform>();
    canvas.Add<Canvas>();
    std::vector<Vector2> stops;
    for (int i = 0; i < 8; ++i) stops.emplace_back(i % 2 == 0 ? -300.0f : 300.0f, -800 + 220 * static_cast<float>(i));
    const auto addWay = [&](size_t count, Color color, float width) {
        Node& node = Node::Create("way", &canvas);
        node.Add<RectTransform>();
        UiLine& way = node.Add<UiLine>();
        way.SetPoints({stops.begin(), stops.begin() + static_cast<std::ptrdiff_t>(count)});
        way.SetTint(color);
        way.Look().startWidth = way.Look().endWidth = width;
    };
    addWay(stops.size(), Color::Hex(0x20233d, 0.4f), 60);
    addWay(4, Color::Hex(0xffc83d), 30);
    for (Vector2 stop : stops) {
        Node& node = Node::Create("stop", &canvas);
        RectTransform& box = node.Add<RectTransform>();
        box.SetAnchoredPosition(stop);
        box.SetSizeDelta({140, 140});
        node.Add<UiImage>().SetPicture(Assets::Load<Sprite>("art/props/coin"));
    }
}

const GalleryPage map("ui-line", "A line in a canvas", ShowMap);
const GalleryPage lines("lines", "Lines: gradient, soft erasing, sharp turns, dashes", ShowLines);
const GalleryPage trails("trail", "A trail behind a moving node", ShowTrail);

}  // namespace
