#include "Gallery.h"
#include "engine/render/GradientBackground.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiImage.h"

using namespace Engine;

namespace {

SpriteRenderer& Put(Node& root, const char* picture, Vector2 place, int order) {
    Node& node = Node::Create(picture, &root);
    node.SetLocalPosition(place);
    auto& renderer = node.Add<SpriteRenderer>();
    renderer.SetPicture(Assets::Load<Sprite>(std::string("art/props/") + picture));
    renderer.SetSortingOrder(order);
    return renderer;
}

void PutInCanvas(Node& root, Camera& camera, Vector2 place, int order, uint32_t color) {
    Node& node = Node::Create("canvas", &root);
    node.Add<RectTransform>();
    auto& canvas = node.Add<Canvas>();
    canvas.SetViewCamera(&camera);
    canvas.SetSortingOrder(order);
    Node& image = Node::Create("image", &node);
    auto& box = image.Add<RectTransform>();
    box.SetAnchoredPosition(place * 10);
    box.SetSizeDelta({120, 120});
    image.Add<UiImage>().SetTint(Color::Hex(color));
}

// Each step of the stairs stands before the one to its left, whatever it is drawn by.
const GalleryPage order("order", "Sprites, canvases and cameras in one order", [](Node& root) {
    Camera& world = *root.GetBelow<Camera>();
    world.Owner().Add<GradientBackground>().SetColors(Gradient(Color::Hex(0xd8f2ff), Color::Hex(0x5cc0f5)));
    Node& eye = Node::Create("second camera", &root);
    eye.SetLocalPosition({0, 0, -100});
    Camera& above = eye.Add<Camera>();
    above.SetDepth(1);
    above.SetLayerMask(Layers::Mask({"UI"}));
    world.SetLayerMask(~above.LayerMask());

    for (int i = 0; i < 10; ++i) {
        const Vector2 place(-40 + 9.0f * static_cast<float>(i), 60 - 8.0f * static_cast<float>(i));
        if (i % 2) {
            PutInCanvas(root, world, place, i, i % 4 == 1 ? 0x3f8ff2 : 0xffc83d);
        } else {
            Put(root, i % 4 ? "crate_metal" : "crate_wood", place, i);
        }
    }
    // In front of all by its camera, though behind all by its order.
    Put(root, "coin", {0, 20}, -100).Owner().SetLayer(Layers::Find("UI"));
});

}  // namespace
