#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/SpriteGeometry.h"
#include "engine/render/SpriteMask.h"

namespace Engine {

// Shows one sprite in the world, around the sprite's pivot.
class SpriteRenderer final : public Renderer {
public:
    // Nothing is shown without one.
    Sprite* Picture() const { return sprite.Get(); }
    void SetPicture(Sprite* value) { sprite = value; }
    Color Tint() const { return color; }
    void SetTint(Color value) { color = value; }
    void SetAlpha(float value) { color.a = value; }
    bool IsFlippedX() const { return isFlippedX; }
    void SetFlippedX(bool value) { isFlippedX = value; }
    bool IsFlippedY() const { return isFlippedY; }
    void SetFlippedY(bool value) { isFlippedY = value; }

    SpriteMode Mode() const { return mode; }
    void SetMode(SpriteMode value) { mode = value; }
    // In units of the node; a simple or filled one has its sprite's own size.
    Vector2 Size() const;
    void SetSize(Vector2 value) { size = value; }
    FillMethod Filling() const { return fillMethod; }
    void SetFillMethod(FillMethod value) { fillMethod = value; }
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value) { fillAmount = value; }
    // Shown only where the mask is.
    SpriteMask* Mask() const { return mask.Get(); }
    void SetMask(SpriteMask* value) { mask = value; }

    Rect Bounds() const override;
    void Draw(DrawList& list) override;
    void Fields(FieldVisitor& visit) override;

private:
    Rect Area() const;

    Ref<Sprite> sprite;
    Color color;
    bool isFlippedX = false;
    bool isFlippedY = false;
    SpriteMode mode = SpriteMode::Simple;
    Vector2 size{1, 1};
    FillMethod fillMethod = FillMethod::Horizontal;
    float fillAmount = 1;
    bool isFillReversed = false;
    Ref<SpriteMask> mask;
};

}  // namespace Engine
