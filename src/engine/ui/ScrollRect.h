#pragma once

#include "engine/base/Event.h"
#include "engine/ui/PointerEvents.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

// Moves its content under the finger, lets it coast, and pulls it back when it leaves the view.
// Switched off it stands still, and the content can be moved by code.
class ScrollRect : public Component, public IBeginDragHandler, public IDragHandler, public IEndDragHandler {
public:
    // The normalized position, after each frame in which the content has moved.
    Event<Vector2> OnValueChanged;

    RectTransform* Content() const { return content.Get(); }
    void SetContent(RectTransform* value) { content = value; }
    // Its own rectangle unless another one is authored.
    RectTransform& Viewport() const;

    // (0, 0) shows the lower left end of the content, (1, 1) the upper right one.
    Vector2 NormalizedPosition() const;
    void SetNormalizedPosition(Vector2 value);
    // Units of the viewport in a second.
    Vector2 Velocity() const { return velocity; }
    void StopMovement() { velocity = {}; }

    // How far content that is pulled so far beyond its end really goes.
    static float Rubber(float overstretch, float viewSize, float factor);
    static Vector2 Rubber(Vector2 overstretch, Vector2 view, float factor) {
        return {Rubber(overstretch.x, view.x, factor), Rubber(overstretch.y, view.y, factor)};
    }
    // What would bring content back that leaves a gap in the view, along the axes on which it has ends.
    static Vector2 Overstretch(const Rect& content, const Rect& view, bool isHorizontal, bool isVertical);

    void OnPotentialDrag(PointerEventData& data) override;
    void OnBeginDrag(PointerEventData& data) override;
    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;
    void OnLateUpdate() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(FieldVisitor& visit) override;

protected:
    // The smaller, the harder it is to pull the content beyond its end.
    float elasticRubberFactor = 0.55f;

private:
    Vector2 PointIn(const PointerEventData& data) const;
    // The content in the viewport's space, at least as large as the view.
    Rect ContentBounds() const;
    // What would bring the content back after such a move.
    Vector2 Overstretch(Vector2 move) const;
    void MoveTo(Vector2 position);
    void Input_OnWheel(float steps);
    void Coast(float seconds);

    Ref<RectTransform> content;
    Ref<RectTransform> viewport;
    bool isHorizontal = false;
    bool isVertical = true;
    bool isElastic = true;
    bool hasInertia = true;
    float elasticity = 0.1f;          // seconds to come back
    float decelerationRate = 0.135f;  // the share of the speed that is left after a second

    bool isDragging = false;
    Vector2 dragStart;
    Vector2 contentStart;
    Vector2 velocity;
    Vector2 lastPosition;
    Rect announcedContent;
    Rect announcedView;
};

// The game's own scroll view, with a softer edge.
class RubberScrollRect final : public ScrollRect {
public:
    RubberScrollRect() { elasticRubberFactor = 0.1f; }
};

}  // namespace Engine
