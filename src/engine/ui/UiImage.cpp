#include "engine/ui/UiImage.h"

#include "engine/ui/Canvas.h"

namespace Engine {

static const ComponentClass<UiImage> uiImage("UiImage");
static const ComponentClass<RawImage> rawImage("RawImage");

void UiImage::SetPicture(Sprite* value) {
    if (sprite == value) return;
    sprite = value;
    MarkLayout();
}

void UiImage::SetFillMethod(FillMethod value, bool isReversed) {
    fillMethod = value;
    isFillReversed = isReversed;
}

void UiImage::SetFillAmount(float value) { fillAmount = value > 0 ? std::min(value, 1.0f) : 0; }

float UiImage::UnitsPerPixel() const {
    const Canvas* canvas = Canvas::Of(Owner());
    const float reference = canvas ? canvas->ReferencePixelsPerUnit() : Sprite::DefaultPixelsPerUnit;
    return sprite ? reference / sprite->PixelsPerUnit() : 1;
}

Vector2 UiImage::NativeSize() const { return sprite ? sprite->PixelSize() * UnitsPerPixel() : Vector2(); }

void UiImage::SetNativeSize() {
    if (sprite) Box().SetSize(NativeSize());
}

LayoutSize UiImage::SizeAlong(Axis axis) {
    const bool isStretchable = mode == SpriteMode::Sliced || mode == SpriteMode::Tiled;
    if (!sprite || isStretchable) return {0, 0, -1};
    return {0, Along(NativeSize(), axis), -1};
}

Rect UiImage::PictureArea() const {
    const Rect area = Box().LocalRect();
    if (!keepsShape || !sprite) return area;
    const Vector2 own = sprite->PixelSize();
    const Vector2 size = own * std::min(area.width / own.x, area.height / own.y);
    const Vector2 corner = area.Center() - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

void UiImage::Paint(const CanvasPen& pen) {
    if (tint.a <= 0) return;
    SpriteGeometry geometry;
    geometry.sprite = sprite.Get();
    geometry.area = PictureArea();
    geometry.place = Owner().World();
    geometry.color = tint.WithAlpha(tint.a * pen.alpha);
    geometry.unitsPerPixel = UnitsPerPixel();
    geometry.mode = mode;
    geometry.fillMethod = fillMethod;
    geometry.fillAmount = fillAmount;
    geometry.isFillReversed = isFillReversed;
    geometry.goesOnAtSides = mirrorsAtSides;
    geometry.Draw(pen.list, pen.key, pen.state);
    if (!mirrorsAtSides) return;
    const float width = geometry.area.width;
    for (const int image : {-1, 1, -2, 2}) {
        const bool isMirrored = image % 2 != 0;
        const float shift = width * static_cast<float>(image) + (isMirrored ? 2 * geometry.area.Center().x : 0);
        geometry.place = Owner().World() * Matrix{.right = {isMirrored ? -1.0f : 1.0f, 0, 0}, .origin = {shift, 0, 0}};
        if (pen.list.Sees(geometry.place.Around(geometry.area))) geometry.Draw(pen.list, pen.key, pen.state);
    }
}

Rect UiImage::PaintedArea() const {
    const Rect area = Box().LocalRect();
    return mirrorsAtSides ? Rect(area.x - area.width * 2, area.y, area.width * 5, area.height) : area;
}

void UiImage::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    FIELDS(sprite, mode, keepsShape, mirrorsAtSides, fillMethod);
    visit("fillReversed", isFillReversed);
    FIELDS(fillAmount);
}

void RawImage::SetNativeSize() {
    if (texture) Box().SetSize({static_cast<float>(texture->Width()), static_cast<float>(texture->Height())});
}

void RawImage::Paint(const CanvasPen& pen) {
    if (tint.a <= 0) return;
    DrawState state = pen.state;
    state.texture = texture.Get();
    const auto corners = Box().WorldCorners();
    const float left = part.x;
    const float right = part.x + part.width;
    const float bottom = 1 - part.y;
    const float top = bottom - part.height;
    const Vector2 uvs[] = {{left, bottom}, {right, bottom}, {right, top}, {left, top}};
    const uint32_t color = Vertex::Pack(tint.WithAlpha(tint.a * pen.alpha));
    const auto vertices = pen.list.AddQuad(pen.key, state);
    for (size_t i = 0; i < 4; ++i) vertices[i] = {corners[i], uvs[i], color, {}};
}

void RawImage::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    FIELDS(texture, part);
}

}  // namespace Engine
