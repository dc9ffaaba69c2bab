/*
 * Turns anchors, pivot, anchored position and size delta into a size and a place for the node, but
 * only when somebody asks. Setters store their value and mark it stale; Compute then works from
 * the parent down and hands the place to the node. Layout groups may still change these values, so
 * readers resolve the layout first. In the other direction, a local position written to the node
 * is turned back into an anchored position.
 */
#include "engine/ui/RectTransform.h"

#include "engine/ui/CanvasContent.h"
#include "engine/ui/Layout.h"

namespace Engine {

static const ComponentClass<RectTransform> rectTransform("RectTransform");

void RectTransform::SetAnchors(Vector2 min, Vector2 max) {
    if (min == anchorMin && max == anchorMax) return;
    anchorMin = min;
    anchorMax = max;
    MarkSizeStale();
}

void RectTransform::SetAnchorMax(Vector2 value) { SetAnchors(anchorMin, value); }

void RectTransform::SetPivot(Vector2 value) {
    if (value == pivot) return;
    pivot = value;
    MarkSizeStale();
}

Vector2 RectTransform::AnchoredPosition() const {
    Layout::Resolve();
    return anchoredPosition;
}

void RectTransform::SetAnchoredPosition(Vector2 value) {
    if (value == anchoredPosition) return;
    anchoredPosition = value;
    // No size hangs on the position, so neither the children nor the layout need to be marked.
    isPlaceStale = true;
}

Vector3 RectTransform::AnchoredPosition3D() const {
    const Vector2 place = AnchoredPosition();
    return {place.x, place.y, Owner().LocalPosition().z};
}

void RectTransform::SetAnchoredPosition3D(Vector3 value) {
    const Vector3 former = Owner().LocalPosition();
    if (former.z != value.z) Owner().SetLocalPosition({former.x, former.y, value.z});
    // Comes last, so that it overrules whatever the write of z made of the anchored position.
    SetAnchoredPosition({value.x, value.y});
}

Vector2 RectTransform::SizeDelta() const {
    Layout::Resolve();
    return sizeDelta;
}

void RectTransform::SetSizeDelta(Vector2 value) {
    if (value == sizeDelta) return;
    sizeDelta = value;
    MarkSizeStale();
}

Vector2 RectTransform::OffsetMin() const {
    Layout::Resolve();
    return anchoredPosition - sizeDelta * pivot;
}

Vector2 RectTransform::OffsetMax() const {
    Layout::Resolve();
    return anchoredPosition + sizeDelta * (Vector2(1, 1) - pivot);
}

void RectTransform::SetOffsetMin(Vector2 value) {
    // The upper right corner stays. With position 10, size delta 100 and pivot 0.5 the offsets are
    // -40 and 60; setting the minimum to -20 gives position 20 and size delta 80, which leaves the
    // maximum at 60. OffsetMin also resolves the layout, so the fields read below are current.
    const Vector2 change = value - OffsetMin();
    SetAnchoredPosition(anchoredPosition + change * (Vector2(1, 1) - pivot));
    SetSizeDelta(sizeDelta - change);
}

void RectTransform::SetOffsetMax(Vector2 value) {
    const Vector2 change = value - OffsetMax();
    SetAnchoredPosition(anchoredPosition + change * pivot);
    SetSizeDelta(sizeDelta + change);
}

Vector2 RectTransform::Size() const {
    const_cast<RectTransform*>(this)->Settle();
    return size;
}

void RectTransform::SetSize(Vector2 value) {
    // While the anchors stay, size and size delta differ by a fixed amount. Stretched over a
    // parent 400 wide with a delta of -20 the width is 380; asking for 300 changes the delta by
    // -80 to -100.
    const Vector2 change = value - Size();
    SetSizeDelta(sizeDelta + change);
}

Rect RectTransform::LocalRect() const {
    const_cast<RectTransform*>(this)->Settle();
    return Area();
}

std::array<Vector3, 4> RectTransform::WorldCorners() const {
    const Rect area = LocalRect();
    const Matrix& world = Owner().World();
    return {world.Point(Vector3(area.x, area.y, 0)), world.Point(Vector3(area.x + area.width, area.y, 0)),
            world.Point(Vector3(area.x + area.width, area.y + area.height, 0)),
            world.Point(Vector3(area.x, area.y + area.height, 0))};
}

Rect RectTransform::WorldRect() const { return Owner().World().Around(LocalRect()); }

Rect RectTransform::RectIn(const RectTransform& other) const {
    return (other.Owner().World().Inverse() * Owner().World()).Around(LocalRect());
}

RectTransform* RectTransform::ParentRect() const {
    const Node* parent = Owner().Parent();
    return parent ? parent->Get<RectTransform>() : nullptr;
}

RectTransform& RectTransform::Of(const Node& node) {
    auto* found = node.Get<RectTransform>();
    return found ? *found : const_cast<Node&>(node).Add<RectTransform>();
}

void RectTransform::OnAttached() {
    // Leaves the node in place as long as the anchor point is the origin, as it is without a
    // parent rectangle or with centred anchors in a parent with a centred pivot.
    anchoredPosition = Owner().LocalPosition().XY();
    Owner().SetDriver(this);
}

// Keeping up to date

void RectTransform::Settle() {
    // Must come first, since running the layout can change the very values that Compute reads.
    Layout::Resolve();
    Compute();
}

void RectTransform::Compute() {
    if (!isPlaceStale) return;
    RectTransform* parent = ParentRect();
    // The parent's size is read directly below and in AnchorPoint, so it has to be right by then.
    if (parent) parent->Compute();
    isPlaceStale = isSizeStale = false;
    // In a parent 400 wide, anchors at 0.25 and 0.75 with a delta of 20 give 400 * 0.5 + 20 = 220.
    size = parent ? parent->size * (anchorMax - anchorMin) + sizeDelta : sizeDelta;
    Owner().PlaceByDriver(AnchorPoint() + anchoredPosition);
}

// The point between the anchors that stands for the pivot, in the parent's space.
Vector2 RectTransform::AnchorPoint() const {
    const RectTransform* parent = ParentRect();
    if (!parent) return {};
    // For a parent 400 wide with a centred pivot, the area begins at -200. Anchors at 0.25 and
    // 0.75 then give 0 for a pivot of 0.5 and -100 for a pivot of 0.
    return parent->Area().Min() + parent->size * (anchorMin + (anchorMax - anchorMin) * pivot);
}

void RectTransform::MarkSizeStale() {
    Layout::MarkForRebuild(*this);
    // Whatever hangs on this size was marked together with it, so the walk can end here.
    if (isSizeStale) return;
    isSizeStale = isPlaceStale = true;
    for (Node* child : Owner().Children()) {
        auto* rect = child->Get<RectTransform>();
        if (!rect) continue;
        rect->isPlaceStale = true;
        // A child whose anchors coincide moves with the parent but keeps its size, so its own
        // children stay valid.
        if (rect->anchorMin != rect->anchorMax) rect->MarkSizeStale();
    }
}

void RectTransform::PositionWritten(Vector3 value) {
    // A group that is still to run overrules what is written; anything else must know the parent's final size.
    if (!Layout::IsPlacedByParent(*this)) Layout::Resolve();
    // Brings the parent's size up to date before AnchorPoint uses it.
    Compute();
    // The reverse of the sum in Compute: with the anchor point at -100, a written x of 30 becomes
    // 130.
    anchoredPosition = Vector2(value.x, value.y) - AnchorPoint();
    Owner().PlaceByDriver({value.x, value.y});
}

void RectTransform::ParentChanged() {
    // Gets MarkSizeStale past its early return, so the children are marked even if this size was
    // stale before.
    isSizeStale = false;
    MarkSizeStale();
}

void RectTransform::OnEnabled() { OnHierarchyChanged(); }
void RectTransform::OnDisabled() { OnHierarchyChanged(); }
void RectTransform::OnHierarchyChanged() {
    Layout::MarkForRebuild(*this);
    CanvasContent::Invalidate();
}

Event<>& RectTransform::OnDimensionsChanged() {
    // Merely asking for the event starts the watch.
    Layout::Watch(*this);
    return onDimensionsChanged;
}

void RectTransform::Fields(FieldVisitor& visit) {
    // Reading fills the fields directly, past the setters, so the comparison afterwards does their
    // marking. The anchored position is left out because it affects the place alone.
    const std::array former{anchorMin, anchorMax, pivot, sizeDelta};
    FIELDS(anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta);
    if (!visit.IsReading()) return;
    isPlaceStale = true;
    if (former != std::array{anchorMin, anchorMax, pivot, sizeDelta}) MarkSizeStale();
}

}  // namespace Engine
