/*
 * Lets a finger drag content along one axis and then brings it to rest at one of several places.
 * BeginSwipe records the start, OnDrag keeps judging whether the movement is a flick, and LetGo
 * picks an index and passes it to GoTo, which starts the Snap routine. One such routine runs at a
 * time, and a new drag stops it. The subclasses decide where a place rests and when a drag begins.
 */
#include "presentation/ui/UiSwipePager.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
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

void UiSwipePager::BeginSwipe(const PointerEventData& data) {
    StopSnap();
    TakeHold(data.position);
    dragStartPos = data.position;
    startTime = Engine::Clock::Time();
}

void UiSwipePager::OnDrag(PointerEventData& data) {
    if (!CanBeDragged() || !IsHeld()) return;
    DraggedRow::OnDrag(data);
    // The last verdict counts: a quick start followed by a lingering finger is no flick.
    isSwipe = IsFlick(data.position);
}

void UiSwipePager::LetGo(const PointerEventData&) {
    if (!isInteractable) return;
    if (std::exchange(isSwipe, false)) {
        // The content follows the finger, so a move to the negative side brings up the next place:
        // -120 at place 2 leads to 3.
        const int next = current + (Along(velocity, Way()) < 0 ? 1 : -1);
        if (IsWithinPlaces(next)) OnFlicked(current = next);
    }
    GoTo(current, nullptr);
}

bool UiSwipePager::IsFlick(Vector2 finger) {
    velocity = finger - dragStartPos;
    const float along = std::abs(Along(velocity, Way()));
    // What remains of both distances is the other axis. A horizontal move of (-80, 30) gives 80
    // along and 30 across, which passes the default threshold of 50 if it was quick enough.
    const float across = std::abs(velocity.x) + std::abs(velocity.y) - along;
    return Engine::Clock::Time() - startTime < swipeTime && along > across &&
           along > static_cast<float>(swipeVelocityThreshold);
}

float UiSwipePager::Overstretch(float offset) const {
    const RectTransform& view = RectTransform::Of(Owner());
    const Rect seen = view.LocalRect();
    Rect moved = content->RectIn(view);
    // Content narrower than the view counts as equally wide, or it would seem overstretched at
    // rest. It grows about its pivot: 300 in a view of 500 with pivot 0.5 shifts x by -100.
    if (moved.width < seen.width) {
        moved.x -= (seen.width - moved.width) * content->Pivot().x;
        moved.width = seen.width;
    }
    (Way() == Engine::Axis::Y ? moved.y : moved.x) += offset - Offset();
    return Along(Engine::ScrollRect::Overstretch(moved, seen, true, true), Way());
}

void UiSwipePager::SetOffset(float value) {
    const Vector2 now = content->AnchoredPosition();
    Vector2 position = now;
    Engine::Along(position, Way()) = value;
    // Runs before the early return, so a subclass hears of each step even when the offset stays
    // the same.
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
    const float from = Offset();
    float target = Along(RestingPlace(index), Way());
    float offset = from;
    // With a tweenTime of 0.5 and frames of 0.25 seconds, share is 0, 0.5 and 1, and the last pass
    // lands on the target. Content that is already there still waits out the time before the
    // callback.
    for (float share = 0; offset != target || share < 1;) {
        if (FollowsLayout()) target = Along(RestingPlace(index), Way());
        offset = Engine::Lerp(from, target, std::clamp(ease.Evaluate(share), 0.0f, 1.0f));
        // The curve need not end at 1, but the content has to end exactly on its place.
        if (share >= 1) offset = target;
        share += Engine::Clock::DeltaTime() / std::max(tweenTime, 0.001f);
        SetOffset(offset);
        co_await Engine::NextFrame();
    }
    // Cleared before the callback, which may call GoTo: StopSnap would otherwise stop this very
    // routine.
    snap = {};
    callback();
    OnSwipeEnd.Raise();
}

// Pages

void UiMansionSwipe::Fields(Engine::FieldVisitor& visit) {
    UiSwipePager::Fields(visit);
    // Index and places belong to the base, but each view visits them under names of its own, so
    // the base leaves them out.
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
    const bool isVertical = Way() == Engine::Axis::Y;
    const Vector2 corner = isVertical ? Vector2(0.5f, 0) : Vector2(0, 0.5f);
    const Vector2 stride = isVertical ? Vector2(0, spacing + size.y) : Vector2(spacing + size.x, 0);
    const auto place = [&](RectTransform& rect, Vector2 extent) {
        rect.SetAnchors(corner, corner);
        rect.SetPivot(corner);
        rect.SetSizeDelta(extent);
    };
    for (int i = 0; i < PlacesCount(); ++i) {
        place(Place(i), size);
        Place(i).Owner().SetLocalScale({1, 1, 1});
        // Pages 1000 wide with a spacing of 20 lie at 0, 1020 and 2040, and the content rests at
        // the negative of these.
        Place(i).SetAnchoredPosition(stride * static_cast<float>(i));
    }
    // Three such pages need 1000 + 2 * 1020 = 3040. The lower bound keeps the content one page
    // large when there are none.
    place(*Content(), size + stride * static_cast<float>(std::max(PlacesCount() - 1, 0)));
}

void UiMansionSwipe::OnContentMoving(Vector2 position) {
    for (int i = 0; i < PlacesCount(); ++i) {
        const float height = Place(i).Height();
        if (height <= 0) continue;
        // With pages 800 high and the content at -1000, page 0 gives 1.25, cut to 1, page 1 gives
        // 0.25, and page 2 is negative, cut to 0.
        const float hidden = (std::abs(position.y) - height * static_cast<float>(i)) / height;
        OnPageHid.Raise(i, std::clamp(hidden, 0.0f, 1.0f));
    }
}

// A finger that trembles on a button does not drag.
void UiMansionSwipe::OnBeginDrag(PointerEventData& data) {
    if (!CanBeDragged() || data.delta.Length() <= dragSensitivity) return;
    BeginSwipe(data);
    OnSwipeBegin.Raise();
}

void UiMansionSwipe::OnDrag(PointerEventData& data) {
    // A movement too small to begin a drag leaves the row unheld, so each further one tries again.
    if (!IsHeld()) return OnBeginDrag(data);
    UiSwipePager::OnDrag(data);
}

// A map

void UiBoltwingSwipe::Fields(Engine::FieldVisitor& visit) {
    UiSwipePager::Fields(visit);
    visit("currentPoint", current);
    visit("points", places);
    FIELDS(canvasTransform, swipeCentrScreen);
}

void UiBoltwingSwipe::OnBeginDrag(PointerEventData& data) {
    if (!CanBeDragged()) return;
    OnSwipeBegin.Raise();
    BeginSwipe(data);
}

Engine::Vector2 UiBoltwingSwipe::RestingPlace(int index) const {
    const Vector2 point = Place(index).AnchoredPosition();
    const float window = canvasTransform->Height();
    const float end = Content()->Height();
    // Near the upper end the window stops at the edge of the map. With a window of 1000 and a map
    // of 3000, a point at 2800 rests at -2000, one at 1200 is centred at -700, and one at 300
    // stays at 0.
    if (end - point.y < window / 2) return {-point.x, -(end - window)};
    return {-point.x, -(swipeCentrScreen ? std::max(point.y - window / 2, 0.0f) : point.y)};
}

}  // namespace Trazzle::Ui
