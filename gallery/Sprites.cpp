#include "Gallery.h"
#include "engine/render/SpriteMask.h"
#include "engine/render/SpriteRenderer.h"

using namespace Engine;

namespace {

constexpr int rim = 4;  // empty pixels around the picture

// A panel in the game's style: dark outline, flat face, a darker lip at the bottom and a light strip at the top.
Image Panel(int size, int radius, Color face, Color lip, Color light) {
    const Color ink = Color::Hex(0x20233d);
    Image image = Image::Blank(size + 2 * rim, size + 2 * rim);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const float half = static_cast<float>(size) / 2;
            const Vector2 p(std::abs(static_cast<float>(x) + 0.5f - half),
                            std::abs(static_cast<float>(y) + 0.5f - half));
            const float r = static_cast<float>(radius);
            const Vector2 q(std::max(p.x - half + r, 0.0f), std::max(p.y - half + r, 0.0f));
            const float inside = r - q.Length() + std::min(std::max(p.x - half + r, p.y - half + r), 0.0f) * -1;
            Color color = y > size - 20 ? lip : y < 16 ? light : face;
            color = Lerp(ink, color, Clamp01(inside - 8));
            color.a = Clamp01(inside);
            const uint32_t packed = Vertex::Pack(color);
            for (int c = 0; c < 4; ++c) image.At(x + rim, y + rim)[c] = static_cast<uint8_t>(packed >> (c * 8));
        }
    }
    return image;
}

Sprite& PanelSprite(const std::string& path, Color face, Color lip, Color light) {
    if (Asset* known = Assets::Find(path)) return static_cast<Sprite&>(*known);
    Texture& texture =
        static_cast<Texture&>(Assets::Add(path + ".page", std::make_unique<Texture>(Panel(120, 32, face, lip, light))));
    Sprite::Description shape = Sprite::FromTexture(texture)->Shape();
    shape.size = {120, 120};
    shape.area = {rim, rim, 120, 120};
    shape.left = shape.right = shape.bottom = shape.top = 36;
    return static_cast<Sprite&>(Assets::Add(path, std::make_unique<Sprite>(&texture, shape)));
}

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
    sized(gold, {0, 20}, SpriteMode::Tiled, {90, 20});

    float x = -45;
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
        for (const float step : {0.0f, 0.25f, 0.5f, 0.75f, 1.0f}) {
            const bool isBlend = std::string_view(shader) == "Blend";
            auto& renderer = Put(root, isBlend ? green : *picture("crate_wood"), {step * 80 - 40, y});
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
    row(35, "Blend", [&](Material& material, float step) {
        material.SetTexture("_FirstTex", green.Page());
        material.SetTexture("_SecTex", gold.Page());
        material.SetFloat("_Blend", step);
    });
    float x = -40;
    for (const BlendMode mode : ValuesOf<BlendMode>()) {
        Put(root, *picture("crate_metal"), {x, 0}).SetSortingOrder(-1);
        auto& coin = Put(root, *picture("coin"), {x + 4, 4});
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
        node.SetLocalScale({share, 1, 1});
        Node& shape = Node::Create("shape", &node);
        shape.SetLocalPosition({45, 0});
        shape.SetLocalScale({8, 2, 1});
        auto& mask = shape.Add<SpriteMask>();
        mask.SetPicture(&fill);
        bar.SetMask(&mask);
        y -= 20;
    }
    Node& hole = Node::Create("hole", &root);
    hole.SetLocalPosition({0, -30});
    hole.SetLocalScale({10, 10, 1});
    auto& round = hole.Add<SpriteMask>();
    round.SetPicture(Assets::Load<Sprite>("art/props/coin"));
    for (int i = 0; i < 49; ++i) {
        const Vector2 place(static_cast<float>(i % 7 - 3) * 13, static_cast<float>(i / 7 - 3) * 13 - 30);
        Put(root, *Assets::Load<Sprite>(i % 2 ? "art/props/crate_wood" : "art/props/crate_metal"), place)
            .SetMask(&round);
    }
});

}  // namespace
