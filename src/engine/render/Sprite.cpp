/*
 * Makes a sprite that covers a whole texture, and turns a sprite's pixel size and pivot into a
 * rectangle in world units.
 */
#include "engine/render/Sprite.h"

namespace Engine {

std::unique_ptr<Sprite> Sprite::FromTexture(Texture& texture, float pixelsPerUnit) {
    Description whole;
    whole.size = {static_cast<float>(texture.Width()), static_cast<float>(texture.Height())};
    whole.area = {0, 0, whole.size.x, whole.size.y};
    whole.pixelsPerUnit = pixelsPerUnit;
    return std::make_unique<Sprite>(&texture, whole);
}

Rect Sprite::Bounds() const {
    const Vector2 size = description.size / description.pixelsPerUnit;
    // 40 by 20 pixels at 10 per unit with a centred pivot put the corner at (-2, -1).
    const Vector2 corner = -(size * description.pivot);
    return {corner.x, corner.y, size.x, size.y};
}

}  // namespace Engine
