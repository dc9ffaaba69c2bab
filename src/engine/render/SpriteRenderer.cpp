/*
 * Turns a sprite component's settings into a SpriteGeometry and draws that under the renderer's
 * sort key. Size feeds Area, the unflipped rectangle in the node's space, and both Bounds and Draw
 * start from Area.
 */
#include "engine/render/SpriteRenderer.h"

namespace Engine {

static const ComponentClass<SpriteRenderer> spriteRenderer("SpriteRenderer");

Vector2 SpriteRenderer::Size() const {
    if (mode == SpriteMode::Sliced || mode == SpriteMode::Tiled) return size;
    return sprite ? sprite->Bounds().Size() : Vector2();
}

Rect SpriteRenderer::Area() const {
    if (!sprite) return {};
    const Vector2 full = Size();
    // The pivot is a share of the size: with (0.5, 0.5) and a size of 2 by 1 the corner lies at
    // (-1, -0.5).
    const Vector2 corner = -(full * sprite->Shape().pivot);
    return {corner.x, corner.y, full.x, full.y};
}

Rect SpriteRenderer::Bounds() const {
    Rect area = Area();
    // Mirrors the span about the pivot: -0.5 to 1.5 becomes -1.5 to 0.5. Draw gets the same by
    // negating the matrix's axis, so the two must change together.
    if (isFlippedX) area.x = -area.x - area.width;
    if (isFlippedY) area.y = -area.y - area.height;
    return Owner().World().Around(area);
}

void SpriteRenderer::Draw(DrawList& list) {
    if (!sprite || color.a <= 0 || !list.Sees(Bounds())) return;
    SpriteGeometry geometry;
    geometry.sprite = sprite.Get();
    geometry.area = Area();
    geometry.place = Owner().World();
    if (isFlippedX) geometry.place.right = -geometry.place.right;
    if (isFlippedY) geometry.place.up = -geometry.place.up;
    geometry.color = color;
    geometry.unitsPerPixel = 1 / sprite->PixelsPerUnit();
    geometry.mode = mode;
    geometry.fillMethod = fillMethod;
    geometry.fillAmount = fillAmount;
    geometry.isFillReversed = isFillReversed;

    DrawState state;
    state.material = SharedMaterial();
    // This may draw the mask into the list, so it comes before the sprite itself is added.
    state.mask = mask ? mask->NumberIn(list) : 0;
    geometry.Draw(list, Key(), state);
}

void SpriteRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(sprite, color);
    visit("flipX", isFlippedX);
    visit("flipY", isFlippedY);
    FIELDS(mode, size, fillMethod, fillAmount);
    visit("fillReversed", isFillReversed);
    FIELDS(mask);
}

}  // namespace Engine
