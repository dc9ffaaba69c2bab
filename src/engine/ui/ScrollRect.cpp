/*
 * Moves a content rectangle behind a viewport by writing its anchored position, driven by a drag,
 * the wheel or the velocity that is left. A drag places the content relative to where finger and
 * content were when it began; the late update measures the speed meanwhile and lets the content
 * coast afterwards. All of them rely on Overstretch, the move that would bring the content back to
 * its limits, either as a hard stop or as the goal of an elastic pull. The late update ends by
 * announcing changed bounds, whatever moved them.
 */
#include "engine/ui/ScrollRect.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Layout.h"

namespace Engine {

static const ComponentClass<ScrollRect> scrollRect("ScrollRect");
static const ComponentClass<RubberScrollRect> rubberScrollRect("RubberScrollRect");

namespace {

constexpr Axis axes[] = {Axis::X, Axis::Y};
constexpr float hair = 0.001f;  // what rounding leaves
constexpr float wheelStep = 160;

}  // namespace

RectTransform& ScrollRect::Viewport() const { return viewport ? *viewport : RectTransform::Of(Owner()); }

// Where the content is

Rect ScrollRect::ContentBounds() const {
    const Rect bounds = content->RectIn(Viewport());
    const Vector2 view = Viewport().Size();
    // Content smaller than the view is treated as if it filled it, with the spare room shared out
    // by its pivot. For a view of 400 and content of 300, a pivot of 0 adds all 100 after the
    // content, and 0.5 adds 50 on both sides.
    const Vector2 spare(std::max(0.0f, view.x - bounds.width), std::max(0.0f, view.y - bounds.height));
    const Vector2 corner = bounds.Min() - spare * content->Pivot();
    return {corner.x, corner.y, bounds.width + spare.x, bounds.height + spare.y};
}

Vector2 ScrollRect::NormalizedPosition() const {
    if (!content) return {};
    const Rect bounds = ContentBounds();
    const Rect view = Viewport().LocalRect();
    // Content 1000 wide in a view of 400 with 150 hidden on the left gives 150 / 600 = 0.25.
    // Without a range worth dividing by, the answer is 0 or 1.
    const auto share = [](float hidden, float range) { return range > 0.01f ? hidden / range : hidden > 0 ? 1.0f : 0; };
    return {share(view.x - bounds.x, bounds.width - view.width), share(view.y - bounds.y, bounds.height - view.height)};
}

void ScrollRect::SetNormalizedPosition(Vector2 value) {
    if (!content) return;
    const Rect bounds = ContentBounds();
    const Rect view = Viewport().LocalRect();
    const Vector2 corner = view.Min() - value * (bounds.Size() - view.Size());
    content->SetAnchoredPosition(content->AnchoredPosition() + corner - bounds.Min());
    // Otherwise the content would coast away from the place just set.
    velocity = {};
}

Vector2 ScrollRect::Overstretch(const Rect& content, const Rect& view, bool isHorizontal, bool isVertical) {
    Vector2 offset;
    if (isHorizontal) {
        const float left = view.x - content.x;
        const float right = view.Max().x - content.Max().x;
        // The result is the way back, not the gap: content that begins 30 right of the view's edge
        // gives -30, and content that ends 20 short of the other edge gives 20.
        offset.x = left < -hair ? left : right > hair ? right : 0;
    }
    if (isVertical) {
        const float top = view.Max().y - content.Max().y;
        const float bottom = view.y - content.y;
        offset.y = top > hair ? top : bottom < -hair ? bottom : 0;
    }
    return offset;
}

Vector2 ScrollRect::Overstretch(Vector2 move) const {
    // Tries the move on a copy of the bounds; the content itself stays where it is.
    Rect moved = ContentBounds();
    moved.x += move.x;
    moved.y += move.y;
    return Overstretch(moved, Viewport().LocalRect(), isHorizontal, isVertical);
}

void ScrollRect::MoveTo(Vector2 position) {
    const Vector2 now = content->AnchoredPosition();
    content->SetAnchoredPosition({isHorizontal ? position.x : now.x, isVertical ? position.y : now.y});
}

float ScrollRect::Rubber(float overstretch, float viewSize, float factor) {
    if (viewSize <= 0) return 0;
    // Grows ever more slowly and stays below the view's size. With a view of 400 and a factor of
    // 0.5, an overstretch of 200 gives (1 - 1 / 1.25) * 400 = 80.
    const float size = (1 - 1 / (std::abs(overstretch) * factor / viewSize + 1)) * viewSize;
    return overstretch < 0 ? -size : size;
}

// Under the finger

Vector2 ScrollRect::PointIn(const PointerEventData& data) const {
    const Canvas* canvas = Canvas::Of(Owner());
    return canvas ? Viewport().Owner().ToLocal(canvas->ScreenToWorld(data.position)).XY() : Vector2();
}

void ScrollRect::OnPotentialDrag(PointerEventData&) { velocity = {}; }

void ScrollRect::OnBeginDrag(PointerEventData& data) {
    if (!content) return;
    // A move along the other axis is meant for whatever this view lies in.
    const Vector2 move = data.position - data.pressPosition;
    const bool isAcross = std::abs(move.x) > std::abs(move.y) ? !isHorizontal : !isVertical;
    if (isAcross && EventSystem::PassDragOn(data, Owner())) return;
    isDragging = true;
    // Taken now, not at the press, so the content does not jump by the way the finger went before
    // the drag began.
    dragStart = PointIn(data);
    contentStart = content->AnchoredPosition();
}

void ScrollRect::OnDrag(PointerEventData& data) {
    if (!isDragging || !content) return;
    // Counted from the start of the drag, not from the last frame, so the rubber's shortening does
    // not add up.
    Vector2 position = contentStart + PointIn(data) - dragStart;
    const Vector2 offset = Overstretch(position - content->AnchoredPosition());
    position += offset;
    // The offset has just put the content at its limit; this lets part of it out again. Pulled 200
    // too far, the offset is -200 and the rubber -80, so the content ends 80 beyond.
    if (isElastic) position -= Rubber(offset, Viewport().Size(), elasticRubberFactor);
    MoveTo(position);
}

void ScrollRect::OnEndDrag(PointerEventData&) { isDragging = false; }

// Afterwards

void ScrollRect::Coast(float seconds) {
    const Vector2 offset = Overstretch({});
    Vector2 position = content->AnchoredPosition();
    for (const Axis axis : axes) {
        float& speed = Along(velocity, axis);
        float& place = Along(position, axis);
        if (Along(offset, axis) != 0 && isElastic) {
            const float end = place + Along(offset, axis);
            place = SmoothDamp(place, end, speed, elasticity, seconds);
            // Ends the approach, which would otherwise creep on in ever smaller steps.
            if (std::abs(end - place) < 0.1f) {
                place = end;
                speed = 0;
            }
        } else if (hasInertia) {
            // The power makes the decay independent of the frame rate: a rate of 0.25 leaves half
            // the speed after half a second, in one frame or in many.
            speed *= std::pow(decelerationRate, seconds);
            place += speed * seconds;
        } else {
            speed = 0;
        }
        if (std::abs(speed) < 1) speed = 0;
    }
    // The content has not moved yet, so the whole way of this frame is tested and cut at the
    // limit.
    if (!isElastic) position += Overstretch(position - content->AnchoredPosition());
    MoveTo(position);
}

void ScrollRect::OnLateUpdate() {
    if (!content) return;
    const float seconds = Clock::UnscaledDeltaTime();
    if (seconds > 0 && isDragging && hasInertia) {
        const Vector2 speed = (content->AnchoredPosition() - lastPosition) / seconds;
        // Blends over several frames, so a finger that rests before it lifts lets the speed fade
        // and throws nothing. In a frame of 0.01 seconds the new speed weighs 0.2.
        velocity = Lerp(velocity, speed, seconds * 20);
    } else if (seconds > 0 && !isDragging && (velocity != Vector2() || Overstretch({}) != Vector2())) {
        Coast(seconds);
    }
    lastPosition = content->AnchoredPosition();
    const Rect bounds = ContentBounds();
    const Rect view = Viewport().LocalRect();
    if (bounds == announcedContent && view == announcedView) return;
    // Stored before the event, so if a handler moves the content, the next late update announces
    // that too.
    announcedContent = bounds;
    announcedView = view;
    Guarded("OnValueChanged", [this] { OnValueChanged.Raise(NormalizedPosition()); });
}

void ScrollRect::OnEnabled() { listening.To(Input::OnWheel, this, &ScrollRect::Input_OnWheel); }

// The innermost one under the mouse takes it.
void ScrollRect::Input_OnWheel(float steps) {
    if (!content) return;
    const std::vector<RaycastResult> hits = GraphicRaycaster::RaycastAll(Input::PointerPosition());
    if (hits.empty() || !hits.front().node || hits.front().node->GetAbove<ScrollRect>() != this) return;
    const Vector2 move = isVertical ? Vector2(0, -steps * wheelStep) : Vector2(steps * wheelStep, 0);
    velocity = {};
    // The wheel stops hard at the limit, even in an elastic view. With 100 left to go, a step of
    // 160 is cut back by 60.
    MoveTo(content->AnchoredPosition() + move + Overstretch(move));
}

void ScrollRect::OnDisabled() {
    // Otherwise a view switched off during a drag would come back still held and would not coast.
    isDragging = false;
    velocity = {};
}

void ScrollRect::Fields(FieldVisitor& visit) {
    FIELDS(content, viewport);
    visit("horizontal", isHorizontal);
    visit("vertical", isVertical);
    visit("elastic", isElastic);
    visit("inertia", hasInertia);
    FIELDS(elasticity, decelerationRate, elasticRubberFactor);
}

}  // namespace Engine
