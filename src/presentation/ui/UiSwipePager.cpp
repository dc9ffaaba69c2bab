#include "presentation/ui/UiSwipePager.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollRect.h"

namespace Trazzle::Ui {

using Engine::PointerEventData;
using Engine::Rect;
using Engine::RectTransform;
using Modules::General::CustomDebug;

static const Engine::ComponentClass<UiMansionSwipe> mansionSwipe("UiMansionSwipe");
static const Engine::ComponentClass<UiBoltwingSwipe> boltwingSwipe("UiBoltwingSwipe");

void UiSwipePager::Fields(Engine::FieldVisitor& visit) {
    FIELDS(swipeType, content, contentFollower, swipeTime, swipeVelocityThreshold, isInteractable, tweenTime, ease);
}

void UiSwipePager::Deinitialize() {
    Modules::General::Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    StopSnap();
}

// Under the finger

Engine::Vector2 UiSwipePager::PointInContent(const PointerEventData& data) const {
    const Engine::Canvas* canvas = Engine::Canvas::Of(Owner());
    return canvas ? content->Owner().ToLocal(canvas->ScreenToWorld(data.position)).XY() : Vector2();
}

void UiSwipePager::Grasp(const PointerEventData& data) {
    dragStartPos = data.position;
    startTime = Engine::Clock::Time();
    pointerStartLocalCursor = PointInContent(data);
}

void UiSwipePager::OnBeginDrag(PointerEventData& data) {
    StopSnap();
    Grasp(data);
}

void UiSwipePager::OnDrag(PointerEventData& data) {
    if (!isInteractable || !content) return;
    MoveContent(data);
    isSwipe = IsFlick(data.position);
}

void UiSwipePager::OnEndDrag(PointerEventData&) {
    if (!isInteractable) return;
    if (std::exchange(isSwipe, false)) {
        const int next = current + ((IsVertical() ? velocity.y : velocity.x) < 0 ? 1 : -1);
        if (IsWithinPlaces(next)) OnFlicked(current = next);
    }
    GoTo(current, nullptr);
}

bool UiSwipePager::IsFlick(Vector2 finger) {
    velocity = finger - dragStartPos;
    const float along = std::abs(IsVertical() ? velocity.y : velocity.x);
    const float across = std::abs(IsVertical() ? velocity.x : velocity.y);
    return Engine::Clock::Time() - startTime < swipeTime && along > across &&
           along > static_cast<float>(swipeVelocityThreshold);
}

Engine::Vector2 UiSwipePager::Overstretch(Vector2 move) const {
    const RectTransform& view = RectTransform::Of(Owner());
    const Rect seen = view.LocalRect();
    Rect moved = content->RectIn(view);
    if (moved.width < seen.width) {
        moved.x -= (seen.width - moved.width) * content->Pivot().x;
        moved.width = seen.width;
    }
    moved.x += move.x;
    moved.y += move.y;
    return Engine::ScrollRect::Overstretch(moved, seen, HasEnds(false), HasEnds(true));
}

void UiSwipePager::MoveContent(const PointerEventData& data) {
    const Vector2 move = PointInContent(data) - pointerStartLocalCursor;
    const Vector2 offset = Overstretch(move);
    const Vector2 rubber = Engine::ScrollRect::Rubber(offset, RectTransform::Of(Owner()).Size(), ElasticRubberFactor());
    SetContentPosition(content->AnchoredPosition() + move + offset - rubber);
}

void UiSwipePager::SetContentPosition(Vector2 position) {
    const Vector2 now = content->AnchoredPosition();
    if (IsVertical()) {
        position.x = now.x;
    } else {
        position.y = now.y;
    }
    OnContentMoving(position);
    if (position == now) return;
    content->SetAnchoredPosition(position);
    if (contentFollower) contentFollower->SetAnchoredPosition(position);
}

// Coming to rest

void UiSwipePager::GoTo(int index, const Engine::Action<>& callback) {
    if (!IsWithinPlaces(index))
        return CustomDebug::LogError(
            Engine::Format("Invalid screen number '{0}'. Must be between 0 and {1}", index, PlacesCount() - 1));
    current = index;
    if (!Owner().IsActive()) return;
    StopSnap();
    snap = Engine::Routines::Start(Snap(callback), this);
}

void UiSwipePager::Step(int direction) {
    if (IsWithinPlaces(current + direction)) GoTo(current + direction, nullptr);
}

void UiSwipePager::StopSnap() { Engine::Routines::Stop(std::exchange(snap, {})); }

Engine::Routine UiSwipePager::Snap(Engine::Action<> callback) {
    const int index = current;
    const Vector2 from = content->AnchoredPosition();
    Vector2 target = RestingPlace(index);
    Vector2 position = from;
    for (float share = 0; position != target || share < 1;) {
        if (FollowsLayout()) target = RestingPlace(index);
        position = Engine::Lerp(from, target, std::clamp(ease.Evaluate(share), 0.0f, 1.0f));
        if (share >= 1) position = target;
        share += Engine::Clock::DeltaTime() / std::max(tweenTime, 0.001f);
        SetContentPosition(position);
        co_await Engine::NextFrame();
    }
    snap = {};
    callback();
    OnSwipeEnd.Raise();
}

// Pages

void UiMansionSwipe::Fields(Engine::FieldVisitor& visit) {
    UiSwipePager::Fields(visit);
    visit("currentScreen", current);
    visit("screens", places);
    FIELDS(elasticRubberFactor, spacing, dragSensitivity);
}

void UiMansionSwipe::SetSpacing(float value) {
    spacing = value;
    PlacePages();
}

void UiMansionSwipe::PlacePages() {
    if (!Content()) return;
    const Vector2 size = RectTransform::Of(Owner()).Size();
    const Vector2 corner = IsVertical() ? Vector2(0.5f, 0) : Vector2(0, 0.5f);
    const Vector2 stride = IsVertical() ? Vector2(0, spacing + size.y) : Vector2(spacing + size.x, 0);
    const auto place = [&](RectTransform& rect, Vector2 extent) {
        rect.SetAnchors(corner, corner);
        rect.SetPivot(corner);
        rect.SetSizeDelta(extent);
    };
    for (int i = 0; i < PlacesCount(); ++i) {
        place(Place(i), size);
        Place(i).Owner().SetLocalScale({1, 1, 1});
        Place(i).SetAnchoredPosition(stride * static_cast<float>(i));
    }
    place(*Content(), size + stride * static_cast<float>(std::max(PlacesCount() - 1, 0)));
}

void UiMansionSwipe::OnContentMoving(Vector2 position) {
    for (int i = 0; i < PlacesCount(); ++i) {
        const float height = Place(i).Height();
        if (height <= 0) continue;
        const float hidden = (std::abs(position.y) - height * static_cast<float>(i)) / height;
        OnPageHid.Raise(i, std::clamp(hidden, 0.0f, 1.0f));
    }
}

// A finger that trembles on a button does not drag.
void UiMansionSwipe::OnBeginDrag(PointerEventData& data) {
    if (!IsInteractable() || !Content()) return;
    Grasp(data);
    if (data.delta.Length() <= dragSensitivity) return;
    StopSnap();
    isDragBegin = true;
    OnSwipeBegin.Raise();
}

void UiMansionSwipe::OnDrag(PointerEventData& data) {
    if (!isDragBegin) return OnBeginDrag(data);
    UiSwipePager::OnDrag(data);
}

void UiMansionSwipe::OnEndDrag(PointerEventData& data) {
    if (!isDragBegin || !IsInteractable()) return;
    isDragBegin = false;
    UiSwipePager::OnEndDrag(data);
}

// A map

void UiBoltwingSwipe::Fields(Engine::FieldVisitor& visit) {
    UiSwipePager::Fields(visit);
    visit("currentPoint", current);
    visit("points", places);
    FIELDS(canvasTransform, swipeCentrScreen);
}

void UiBoltwingSwipe::OnBeginDrag(PointerEventData& data) {
    if (!IsInteractable() || !Content()) return;
    OnSwipeBegin.Raise();
    UiSwipePager::OnBeginDrag(data);
}

Engine::Vector2 UiBoltwingSwipe::RestingPlace(int index) const {
    const Vector2 point = Place(index).AnchoredPosition();
    const float window = canvasTransform->Height();
    const float end = Content()->Height();
    if (end - point.y < window / 2) return {-point.x, -(end - window)};
    return {-point.x, -(swipeCentrScreen ? std::max(point.y - window / 2, 0.0f) : point.y)};
}

}  // namespace Trazzle::Ui
