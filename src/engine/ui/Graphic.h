#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/MaterialSlot.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class Camera;

// What a graphic draws with: its place in the picture, and the clipping, mask and fading that apply to it.
struct CanvasPen {
    DrawList& list;
    SortKey key;
    DrawState state;
    float alpha = 1;
};

// Refuses points of the window; the touch then goes to what lies below.
struct IRaycastFilter {
    virtual ~IRaycastFilter() = default;
    virtual bool IsRaycastValid(Vector2 screenPoint, const Camera* camera) = 0;
};

// Base of everything that a canvas draws.
class Graphic : public Component {
public:
    Color Tint() const { return tint; }
    void SetTint(Color value) { tint = value; }
    float Alpha() const { return tint.a; }
    void SetAlpha(float value) { tint.a = value; }
    // Whether it catches touches, also where it is transparent.
    bool IsRaycastTarget() const { return isRaycastTarget; }
    void SetRaycastTarget(bool value) { isRaycastTarget = value; }

    // Shared with others; a missing one stands for the default.
    Material* SharedMaterial() const { return material.Get(); }
    void SetSharedMaterial(Material* value) { material.Share(value); }
    // This graphic's own copy, made on first use.
    Material& OwnMaterial() { return material.Own(Material::Default()); }
    // The hook for graphics that set parameters of their material each time it is drawn with.
    virtual const Material* MaterialForDrawing() { return material.Get(); }

    RectTransform& Box() const { return RectTransform::Of(Owner()); }

    // The pen has the material. Colours are to be multiplied with its alpha.
    virtual void Paint(const CanvasPen& pen) = 0;
    // What it covers in its own space, if that is more than its rectangle.
    virtual Rect PaintedArea() const { return Box().LocalRect(); }

    // Overrides of these call them first.
    void Fields(FieldVisitor& visit) override;
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    // Its preferred size has changed.
    void MarkLayout();

    Color tint;
    bool isRaycastTarget = true;

private:
    MaterialSlot material;
};

}  // namespace Engine
