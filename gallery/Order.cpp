/*
 * Two gallery pages that show which picture is drawn over which. The first mixes sprites with
 * images in canvases, raises their sorting order step by step and then lets a second camera draw a
 * coin over them all. The second gives its crates one common order, so that their depth before a
 * perspective camera has to sort them. Both take the camera that is already below the root and
 * build their sprites through one helper, which returns the renderer for further changes.
 */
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
    // Places come in world units, and the canvas is laid out with ten units to each of them: the
    // step at {-31, 52} lands at {-310, 520}.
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
    // The two masks share no layer, so nothing is drawn by both cameras. The coin on the UI layer
    // is left to the second one alone.
    world.SetLayerMask(~above.LayerMask());

    for (int i = 0; i < 10; ++i) {
        const Vector2 place(-40 + 9.0f * static_cast<float>(i), 60 - 8.0f * static_cast<float>(i));
        // Odd steps are canvases and even ones are sprites, so neighbours in the order are always
        // of different kinds. Step 5 is a canvas in the first colour, as 5 % 4 is 1; step 6 is a
        // metal crate.
        if (i % 2) {
            PutInCanvas(root, world, place, i, i % 4 == 1 ? 0x3f8ff2 : 0xffc83d);
        } else {
            Put(root, i % 4 ? "crate_metal" : "crate_wood", place, i);
        }
    }
    // In front of all by its camera, though behind all by its order.
    Put(root, "coin", {0, 20}, -100).Owner().SetLayer(Layers::Find("UI"));
});

// Upright pictures on a floor, seen by a camera that looks down on them.
const GalleryPage perspective("perspective", "Pictures in a room", [](Node& root) {
    Camera& camera = *root.GetBelow<Camera>();
    camera.SetOrthographic(false);
    camera.SetFieldOfView(40);
    camera.Owner().SetLocalPosition({0, 160, -270});
    camera.Owner().SetLocalEuler({28, 0, 0});
    camera.Owner().Add<GradientBackground>().SetColors(Gradient(Color::Hex(0x8edcc4), Color::Hex(0x5cc0f5)));

    auto& floor = Put(root, "crate_metal", {0, 0}, -1);
    // Put looks only in art/props, so the picture of the ground replaces the crate afterwards.
    floor.SetPicture(Assets::Load<Sprite>("art/ground/earth"));
    floor.SetTint(Color::Hex(0x7fd08a));
    floor.SetMode(SpriteMode::Tiled);
    floor.SetSize({105, 140});
    floor.Owner().SetLocalEuler({90, 0, 0});
    // The nearest ones come first, but the camera sorts them by their depth.
    for (int i = 0; i < 20; ++i) {
        // The division is in whole numbers before the cast, so four crates share a row. Crate 6 is
        // in row 1, at x = 2 * 24 - 36 + 2 = 14 and z = 26 - 55 = -29.
        const float row = static_cast<float>(i / 4);
        const char* picture = i % 3 ? "crate_wood" : "crate_metal";
        Node& node = Put(root, picture, {static_cast<float>(i % 4 * 24 - 36) + row * 2, 6.4f}, 0).Owner();
        node.SetLocalPosition(node.LocalPosition() + Vector3(0, 0, row * 26 - 55));
    }
});

}  // namespace
