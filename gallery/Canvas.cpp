#include "engine/ui/Canvas.h"

#include "Gallery.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Mask.h"
#include "engine/ui/UiImage.h"

using namespace Engine;

namespace {

Canvas& AddCanvas(Node& root) {
    Node& node = Node::Create("canvas", &root);
    node.Add<RectTransform>();
    auto& canvas = node.Add<Canvas>();
    canvas.SetViewCamera(root.GetBelow<Camera>());
    return canvas;
}

UiImage& AddImage(Node& parent, Vector2 place, Vector2 size, Color color) {
    Node& node = Node::Create("image", &parent);
    auto& box = node.Add<RectTransform>();
    box.SetAnchoredPosition(place);
    box.SetSizeDelta(size);
    auto& image = node.Add<UiImage>();
    image.SetTint(color);
    return image;
}

const GalleryPage canvases("canvases", "Canvases, groups and masks", [](Node& root) {
    Node& canvas = AddCanvas(root).Owner();
    UiImage& frame = AddImage(canvas, {0, 600}, {800, 500}, Color::Hex(0x3f8ff2));
    frame.Owner().Add<RectMask>();
    AddImage(frame.Owner(), {400, 250}, {400, 400}, Color::Hex(0xffc83d)).Owner().SetLocalEuler({0, 0, 20});
    UiImage& coin = AddImage(canvas, {0, 0}, {400, 400}, Color());
    coin.SetPicture(Assets::Load<Sprite>("art/props/coin"));
    coin.Owner().Add<Mask>();
    AddImage(coin.Owner(), {100, 100}, {300, 300}, Color::Hex(0xf4503f)).Owner().SetLocalEuler({0, 0, 20});
    UiImage& faded = AddImage(canvas, {0, -600}, {600, 300}, Color::Hex(0x45c767));
    faded.Owner().Add<CanvasGroup>().SetAlpha(0.5f);
    AddImage(faded.Owner(), {100, 0}, {300, 500}, Color::Hex(0x9a5cf0));
});

}  // namespace
