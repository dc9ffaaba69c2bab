/*
 * Shows a laid out text as a renderer in the world. Layout brings the cached lines up to date when
 * they are asked for, so setters only store values; Bounds and Draw both go through it and through
 * Place.
 */
#include "engine/text/TextRenderer.h"

namespace Engine {

static const ComponentClass<TextRenderer> textRenderer("TextRenderer");

TextRenderer::TextRenderer() { SetSharedMaterial(&TextLook::DefaultMaterial()); }

const TextLayout& TextRenderer::Layout() const {
    layout.Set(text, style, {width, 0});
    return layout;
}

Matrix TextRenderer::Place() const {
    Matrix place = Owner().World();
    // The layout starts at the left side of its box, so half the width is taken off to centre the
    // box on the node.
    place.origin = place.Point(Vector3(-width / 2, 0));
    return place;
}

Rect TextRenderer::Bounds() const {
    const Rect inside = Layout().Bounds();
    const Matrix place = Place();
    Vector2 low = place.Point(inside.Min()), high = low;
    // A rotated node may turn any corner into the outermost one, so all four are compared.
    for (const Vector2 corner : {Vector2(inside.Max().x, inside.y), Vector2(inside.x, inside.Max().y), inside.Max()}) {
        const Vector2 point = place.Point(corner);
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    }
    return Rect::FromMinMax(low, high);
}

void TextRenderer::Draw(DrawList& list) {
    if (text.empty() || color.a <= 0) return;
    Layout().Emit(list, Key(), {}, Place(), TextLook::Of(SharedMaterial(), color));
}

void TextRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    FIELDS(text, style, color, width);
}

}  // namespace Engine
