#include "Gallery.h"
#include "Panel.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/SpriteMask.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

using namespace Engine;

namespace {

const Color ink = Color::Hex(0x20233d);

LineRenderer& AddLine(Node& root, float width, Color color, std::vector<Vector3> points) {
    LineRenderer& line = Node::Create("line", &root).Add<LineRenderer>();
    line.SetWidth(width);
    line.SetColors(Gradient(color));
    line.SetPoints(points);
    return line;
}

SpriteRenderer& AddSprite(Node& root, const char* path, Vector2 place, float scale) {
    Node& node = Node::Create("sprite", &root);
    node.SetLocalPosition(place);
    node.SetLocalScale({scale, scale, 1});
    SpriteRenderer& sprite = node.Add<SpriteRenderer>();
    sprite.SetPicture(Assets::Load<Sprite>(path));
    return sprite;
}

void AddText(Node& root, Vector2 place, std::string text, float size) {
    Node& node = Node::Create("text", &root);
    node.SetLocalPosition(place);
    auto& renderer = node.Add<TextRenderer>();
    renderer.SetText(std::move(text));
    renderer.SetStyle({.size = size});
}

// One shape in a row: as it begins, ends, and both. A coin runs along each plot and jumps beside it.
void ShowEasing(Node& root, Ease ease, Vector2 corner) {
    constexpr Vector2 size(22, 16);
    AddLine(root, 0.3f, ink.WithAlpha(0.4f), {corner + Vector2(0, size.y), corner, corner + Vector2(size.x, 0)});
    std::vector<Vector3> plot;
    for (int i = 0; i <= 80; ++i) {
        const float t = static_cast<float>(i) / 80;
        plot.push_back(corner + size * Vector2(t, Eased(ease, t)));
    }
    AddLine(root, 0.9f, Color::Hex(0x3f8ff2), plot);

    AddText(root, corner + Vector2(size.x / 2, -6), NameOf(ease), 4);

    Node& runner = AddSprite(root, "art/particles/circle", corner, 0.3f).Owner();
    runner.Get<SpriteRenderer>()->SetTint(Color::Hex(0xf4503f));
    Node& coin = AddSprite(root, "art/props/coin", corner + Vector2(size.x + 5, 0), 0.6f).Owner();
    Tweens::MoveLocal(coin, coin.LocalPosition() + Vector3(0, size.y), 1.2f).Ease(ease).Loops(Endless, LoopType::Yoyo);
    Tweens::Value(0.0f, 1.0f, 1.2f,
                  {&runner, [&runner, corner, size,
                             ease](float t) { runner.SetLocalPosition(corner + size * Vector2(t, Eased(ease, t))); }})
        .Ease(Ease::Linear)
        .Loops(Endless, LoopType::Yoyo);
}

const GalleryPage easings(
    "easings", "Easings side by side",
    [](Node& root) {
        for (const Ease ease : ValuesOf<Ease>()) {
            const int place = static_cast<int>(ease) - 1;
            if (ease == Ease::Linear || ease == Ease::Curve) continue;
            ShowEasing(root, ease,
                       {-52 + 37.0f * static_cast<float>(place % 3), 82 - 29.0f * static_cast<float>(place / 3)});
        }
    },
    0.8);

// Panels shown and hidden by the animator that every screen falls back to, one a little after the other.
const GalleryPage showHide(
    "show-hide", "The shared show and hide, a moment apart from panel to panel",
    [](Node& root) {
        Node& canvas = Node::Create("canvas", &root);
        canvas.Add<RectTransform>();
        canvas.Add<Canvas>().SetViewCamera(root.GetBelow<Camera>());
        Sprite& face = PanelSprite("gallery/green", Color::Hex(0x45c767), Color::Hex(0x27894a), Color::Hex(0xa9efb6));
        for (int i = 0; i < 20; ++i) {
            Node& node = Node::Create("panel", &canvas);
            auto& box = node.Add<RectTransform>();
            box.SetAnchoredPosition(
                {-420 + 280.0f * static_cast<float>(i % 4), 800 - 400.0f * static_cast<float>(i / 4)});
            box.SetSizeDelta({240, 320});
            auto& image = node.Add<UiImage>();
            image.SetPicture(&face);
            image.SetMode(SpriteMode::Sliced);
            node.Add<CanvasGroup>();
            auto& animator = node.Add<Animator>();
            animator.SetController(Assets::Load<AnimatorController>("animators/screen"));
            Tweens::Sequence()
                .Call(&animator, [&animator] { animator.SetTrigger("Show"); })
                .Wait(1)
                .Call(&animator, [&animator] { animator.SetTrigger("Hide"); })
                .Wait(0.6f)
                .Delay(static_cast<float>(i) / 20)
                .Loops(Endless);
        }
    },
    1.1);

// A coin leaves a mark every tenth of a second: they lie evenly, however the points of the path do.
const GalleryPage path(
    "path", "A path at one speed",
    [](Node& root) {
        const std::vector<Vector2> points{{-45, 80}, {-40, 80}, {-35, 80}, {40, 80}, {42, 60},
                                          {0, 40},   {-42, 50}, {-45, 20}, {45, 10}};
        const auto run = [&](PathType type, float top, Color color) {
            std::vector<Vector2> way = points;
            for (Vector2& point : way) point.y += top;
            for (Vector2 point : way) AddSprite(root, "art/particles/ring", point, 0.5f).SetTint(ink);
            Node& coin = AddSprite(root, "art/props/coin", way.front(), 1).Owner();
            coin.Get<SpriteRenderer>()->SetSortingOrder(1);
            Tweens::Path([&coin] { return coin.LocalPosition().XY(); },
                         {&coin, [&coin](Vector2 place) { coin.SetLocalPosition(place); }}, {way, type}, 4)
                .Loops(Endless, LoopType::Yoyo);
            Tweens::Sequence()
                .Wait(0.1f)
                .Call(&coin,
                      [&root, &coin, color] {
                          auto& mark = AddSprite(root, "art/particles/circle", coin.LocalPosition().XY(), 0.35f);
                          mark.SetTint(color);
                          Tweens::Fade(mark, 0, 4).Ease(Ease::InQuart).OnComplete(&mark, [&mark] {
                              mark.Owner().Destroy();
                          });
                      })
                .Loops(Endless);
        };
        run(PathType::Linear, 10, Color::Hex(0x3f8ff2));
        run(PathType::CatmullRom, -95, Color::Hex(0xf4503f));
    },
    3.9);

}  // namespace
