/*
 * Builds three gallery pages about sprites: their drawing modes, their materials, and masks. A
 * small helper makes a node with a SpriteRenderer at a place and returns the renderer, and each
 * page then sets what it wants to show on it. The pictures are either panels made in code or art
 * loaded by name. Everything is set up once, and nothing here changes from frame to frame.
 */
#include "Gallery.h"
#include "Panel.h"
#include "engine/render/SpriteMask.h"
#include "engine/render/SpriteRenderer.h"

using namespace Engine;

namespace {

SpriteRenderer& Put(Node& root, Sprite& sprite, Vector2 position, float angle = 0) {
    Node& node = Node::Create("sprite", &root);
    node.SetLocalPosition(position);
    node.SetLocalEuler({0, 0, angle});
    auto& renderer = node.Add<SpriteRenderer>();
    renderer.SetPicture(&sprite);
    return renderer;
}

const GalleryPage sprites("sprites", "Sprites in every mode", [](Node& root) {
    Sprite& green = PanelSprite("gallery/green", Color::Hex(0x45c767), Color::Hex(0x27894a), Color::Hex(0xa9efb6));
    Sprite& gold = PanelSprite("gallery/gold", Color::Hex(0xffc83d), Color::Hex(0xdf9422), Color::Hex(0xffeaa3));
    Put(root, green, {-40, 90});
    Put(root, green, {-20, 90}, 30);
    Put(root, gold, {0, 90}).SetTint({1, 1, 1, 0.5f});
    Put(root, gold, {20, 90}).SetFlippedY(true);

    const auto sized = [&](Sprite& sprite, Vector2 place, SpriteMode mode, Vector2 size) {
        auto& renderer = Put(root, sprite, place);
        renderer.SetMode(mode);
        renderer.SetSize(size);
    };
    sized(green, {0, 66}, SpriteMode::Sliced, {90, 18});
    sized(gold, {-30, 44}, SpriteMode::Sliced, {7, 18});
    sized(gold, {10, 44}, SpriteMode::Sliced, {60, 18});
    sized(*Assets::Load<Sprite>("art/props/crate_wood"), {0, 20}, SpriteMode::Tiled, {90, 20});

    float x = -45;
    // Three methods with two amounts each make six pictures, 18 apart, from -45 to 45.
    for (const FillMethod method : {FillMethod::Horizontal, FillMethod::Vertical, FillMethod::Radial}) {
        for (const float amount : {0.3f, 0.8f}) {
            auto& renderer = Put(root, green, {x, -5});
            renderer.SetMode(SpriteMode::Filled);
            renderer.SetFillMethod(method);
            renderer.SetFillAmount(amount);
            x += 18;
        }
    }
});

const GalleryPage materials("materials", "Materials: tint, outline, blend, and blend modes", [](Node& root) {
    const auto picture = [](const char* name) { return Assets::Load<Sprite>(std::string("art/props/") + name); };
    Sprite& green = PanelSprite("gallery/green", Color::Hex(0x45c767), Color::Hex(0x27894a), Color::Hex(0xa9efb6));
    Sprite& gold = PanelSprite("gallery/gold", Color::Hex(0xffc83d), Color::Hex(0xdf9422), Color::Hex(0xffeaa3));
    const auto row = [&](float y, const char* shader, const std::function<void(Material&, float)>& set) {
        // The step is both the value shown and the place in the row: 0.25 stands at x = -20, and
        // 0.5 in the middle.
        for (const float step : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f}) {
            const bool isBlend = std::string_view(shader) == "Blend";
            auto& renderer = Put(root, isBlend ? green : *picture("crate_wood"), {step * 80 - 40, y});
            // This material lives only until the end of the turn, while the renderer is handed its
            // address. OwnMaterial is therefore called at once, after the values are set and
            // before the local is gone.
            Material material(shader);
            set(material, step);
            renderer.SetSharedMaterial(&material);
            renderer.OwnMaterial();
        }
    };
    row(85, "Tint", [](Material& material, float step) {
        material.SetColor("_Color", Color());
        material.SetFloat("_Amount", step);
    });
    row(60, "Outline", [](Material& material, float step) {
        material.SetColor("_OutlineColor", Color::Hex(0xfff3a0));
        material.SetFloat("_OutlineWidth", 1.5f);
        material.SetFloat("_ThresholdEnd", step);
    });
    // Blends between the pages of the two panels, so this row is drawn with the green panel and
    // not with the crate.
    row(35, "Blend", [&](Material& material, float step) {
        material.SetTexture("_FirstTex", green.Page());
        material.SetTexture("_SecTex", gold.Page());
        material.SetFloat("_Blend", step);
    });
    float x = -40;
    for (const BlendMode mode : ValuesOf<BlendMode>()) {
        // The crate is put one step behind, so that the coin over its upper right part has
        // something to blend with.
        Put(root, *picture("crate_metal"), {x, 0}).SetSortingOrder(-1);
        auto& coin = Put(root, *picture("coin"), {x + 4, 4});
        // The mode is set on the coin's own material, since each coin needs a different one.
        coin.OwnMaterial().SetBlend(mode);
        x += 25;
    }
});

const GalleryPage masks("masks", "What shows only in places: masks and a bar that empties", [](Node& root) {
    Sprite& frame = PanelSprite("gallery/dark", Color::Hex(0x3c4a6b), Color::Hex(0x2f3a57), Color::Hex(0x3c4a6b));
    Sprite& fill = PanelSprite("gallery/green", Color::Hex(0x45c767), Color::Hex(0x27894a), Color::Hex(0xa9efb6));
    float y = 80;
    for (const float share : {1.0f, 0.6f, 0.25f}) {
        auto& back = Put(root, frame, {0, y});
        auto& bar = Put(root, fill, {0, y});
        for (SpriteRenderer* renderer : {&back, &bar}) {
            renderer->SetMode(SpriteMode::Sliced);
            renderer->SetSize({90, 12});
        }
        // The mask's own left end is its origin, so that its width is the share.
        Node& node = Node::Create("mask", &root);
        node.SetLocalPosition({-45, y});
        // Scaling this node works about x = -45 and changes the shape's distance and width alike.
        // With a share of 0.6 the shape's centre moves from 0 to -18, and the bar is cut from the
        // right.
        node.SetLocalScale({share, 1, 1});
        Node& shape = Node::Create("shape", &node);
        shape.SetLocalPosition({45, 0});
        shape.SetLocalScale({8, 2, 1});
        auto& mask = shape.Add<SpriteMask>();
        mask.SetPicture(&fill);
        // Only the bar is masked; the dark frame behind it stays whole and shows how much is
        // missing.
        bar.SetMask(&mask);
        y -= 20;
    }
    Node& hole = Node::Create("hole", &root);
    hole.SetLocalPosition({0, -30});
    hole.SetLocalScale({10, 10, 1});
    auto& round = hole.Add<SpriteMask>();
    round.SetPicture(Assets::Load<Sprite>("art/props/coin"));
    for (int i = 0; i < 49; ++i) {
        // Seven by seven places, 13 apart, about the hole's own place at (0, -30). The first
        // stands at (-39, -69), and number 24 in the middle.
        const Vector2 place(static_cast<float>(i % 7 - 3) * 13, static_cast<float>(i / 7 - 3) * 13 - 30);
        // Because a row has an odd number of places, odd and even also alternate from row to row,
        // which gives a chequered pattern.
        Put(root, *Assets::Load<Sprite>(i % 2 ? "art/props/crate_wood" : "art/props/crate_metal"), place)
            .SetMask(&round);
    }
});

}  // namespace
