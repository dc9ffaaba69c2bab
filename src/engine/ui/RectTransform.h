#pragma once

#include <array>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Fields.h"
#include "engine/scene/Node.h"

namespace Engine {

struct ILayoutController;

// Places its node as a rectangle inside the parent's rectangle: by anchors, a pivot, a position and a size.
// Sizes and places are always up to date when read, layout groups included.
class RectTransform final : public Component, public TransformDriver {
public:
    // The node's own; a plain node gets one, at the place where it is.
    static RectTransform& Of(const Node& node);

    // Where the rectangle is tied to the parent, as fractions of the parent's size.
    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchorMax(Vector2 value);
    void SetAnchors(Vector2 min, Vector2 max);
    // The point that position, turning and scaling refer to, as a fraction of the own size.
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 value);

    // The pivot, seen from the same point between the anchors.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 value);
    // With the node's own z.
    Vector3 AnchoredPosition3D() const;
    void SetAnchoredPosition3D(Vector3 value);
    // What the size has more than the space between the anchors; the size itself when they coincide.
    Vector2 SizeDelta() const;
    void SetSizeDelta(Vector2 value);
    // The lower left and the upper right corner, seen from their anchors.
    Vector2 OffsetMin() const;
    Vector2 OffsetMax() const;
    void SetOffsetMin(Vector2 value);
    void SetOffsetMax(Vector2 value);

    Vector2 Size() const;
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    // Keep the anchors.
    void SetSize(Vector2 value);
    void SetWidth(float value) { SetSize({value, Height()}); }
    void SetHeight(float value) { SetSize({Width(), value}); }
    // In its own space, where the pivot is the origin.
    Rect LocalRect() const;
    // Lower left, lower right, upper right, upper left.
    std::array<Vector3, 4> WorldCorners() const;
    // The smallest upright rectangle around the corners.
    Rect WorldRect() const;

    // The smallest upright rectangle around it in another one's space.
    Rect RectIn(const RectTransform& other) const;

    // The rectangle it lies in; nothing at the top.
    RectTransform* ParentRect() const;
    // Raised before drawing when the size has changed since the last time.
    Event<>& OnDimensionsChanged();

    void Settle() override;
    void PositionWritten(Vector3 localPosition) override;
    void ParentChanged() override;

    void Fields(FieldVisitor& visit) override;
    void OnAttached() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnHierarchyChanged() override;

private:
    friend class Layout;

    void Compute();
    void MarkSizeStale();
    Vector2 AnchorPoint() const;
    Rect Area() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }

    Vector2 anchorMin{0.5f, 0.5f};
    Vector2 anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};
    Vector2 anchoredPosition;
    Vector2 sizeDelta{100, 100};

    Vector2 size;
    bool isPlaceStale = true;
    bool isSizeStale = true;  // then everything whose size hangs on this one is stale, too

    std::vector<ILayoutController*> controllers;
    bool isAwaitingLayout = false;
    Event<> onDimensionsChanged;
    Vector2 announcedSize;
    bool isWatched = false;
};

}  // namespace Engine
