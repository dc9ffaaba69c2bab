#pragma once

#include "engine/render/SpriteGeometry.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Layout.h"

namespace Engine {

// Shows a sprite in its rectangle; without one, a plain area.
class UiImage : public Graphic, public ILayoutElement {
public:
    Sprite* Picture() const { return sprite.Get(); }
    void SetPicture(Sprite* value);
    SpriteMode Mode() const { return mode; }
    void SetMode(SpriteMode value) { mode = value; }
    FillMethod Filling() const { return fillMethod; }
    void SetFillMethod(FillMethod value, bool isReversed = false);
    // The share that a filled image shows, from 0 to 1.
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value);

    // The sprite's size in units of the canvas.
    Vector2 NativeSize() const;
    // Gives the rectangle that size.
    void SetNativeSize();

    LayoutSize SizeAlong(Axis axis) override;
    void Paint(const CanvasPen& pen) override;
    Rect PaintedArea() const override;
    void Fields(FieldVisitor& visit) override;

private:
    float UnitsPerPixel() const;
    Rect PictureArea() const;

    Ref<Sprite> sprite;
    SpriteMode mode = SpriteMode::Simple;
    // As large as it fits into the rectangle, in the middle, instead of stretched.
    bool keepsShape = false;
    // Scenery: where the window is wider it goes on with its mirror images, two at each side.
    bool mirrorsAtSides = false;
    FillMethod fillMethod = FillMethod::Horizontal;
    bool isFillReversed = false;
    float fillAmount = 1;
};

// Shows a texture, or a part of it.
class RawImage final : public Graphic {
public:
    Texture* Picture() const { return texture.Get(); }
    void SetPicture(Texture* value) { texture = value; }
    // In shares of the texture, from its lower left; beyond 0 to 1 the texture repeats if it can.
    Rect Part() const { return part; }
    void SetNativeSize();

    void Paint(const CanvasPen& pen) override;
    void Fields(FieldVisitor& visit) override;

private:
    Ref<Texture> texture;
    Rect part{0, 0, 1, 1};
};

}  // namespace Engine
