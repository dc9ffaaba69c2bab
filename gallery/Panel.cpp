/*
 * Paints a rounded panel pixel by pixel and registers it as a sprite whose corners keep their
 * shape when it is stretched. The painted image becomes a texture, registered under the sprite's
 * path with ".page" added. A later call with a known path returns the first sprite, whatever
 * colours it brings.
 */
#include "Panel.h"

#include "engine/render/DrawList.h"

using namespace Engine;

namespace {

constexpr int rim = 4;  // empty pixels around the picture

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
            // Distance to the nearest edge, negative outside. With size 120 and radius 32, the
            // pixel at x = 0, y = 60 gives 32 - 31.5 = 0.5 and the one at x = y = 60 gives 32 +
            // 27.5 = 59.5. Up to 8 the colour is pure ink, from 9 on it is the panel's own, and
            // below 1 the pixel fades out.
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

}  // namespace

Sprite& PanelSprite(const std::string& path, Color face, Color lip, Color light) {
    // The cast is unchecked, so the path must not belong to an asset of another type.
    if (Asset* known = Assets::Find(path)) return static_cast<Sprite&>(*known);
    Texture& texture =
        static_cast<Texture&>(Assets::Add(path + ".page", std::make_unique<Texture>(Panel(120, 32, face, lip, light))));
    Sprite::Description shape = Sprite::FromTexture(texture)->Shape();
    shape.size = {120, 120};
    shape.area = {rim, rim, 120, 120};
    // Borders of 36 take in the whole corner radius of 32 and leave 120 - 72 = 48 pixels to be
    // stretched.
    shape.left = shape.right = shape.bottom = shape.top = 36;
    return static_cast<Sprite&>(Assets::Add(path, std::make_unique<Sprite>(&texture, shape)));
}
