/*
 * Puts a copy of one row at the top or bottom edge of the view while the row itself is beyond that
 * edge, and takes it away when the row is back. Scrolling and, between StartChecking and
 * FinishChecking, each frame's update both lead to RefreshLocking, which compares the row's height
 * in the view with two limits. The copy hangs on the viewport and not on the scrolled content, so
 * it stays put. Initialize and Deinitialize belong together, as the scroll callback holds this
 * object.
 */
#include "liveops/league/UiLeagueLeaderBoardElementScrollLocker.h"

#include "game/SceneActorLifecycle.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"

namespace Trazzle {

UiLeagueLeaderBoardElementScrollLocker::UiLeagueLeaderBoardElementScrollLocker(
    UiLeagueLeaderBoardElement& elementToLock, IScrollHelper& scrollHelper)
    : elementToLock(&elementToLock), scrollHelper(scrollHelper) {}

float UiLeagueLeaderBoardElementScrollLocker::LockBottomPositionY() const {
    // Heights count downwards from the top of the view as negative numbers. A row of 100 in a view
    // of 800 gives -750 here and -50 for the top.
    return elementToLock->RectTransform().Height() * 0.5f - scrollHelper.ViewportRectTransform().Height();
}
float UiLeagueLeaderBoardElementScrollLocker::LockTopPositionY() const {
    return elementToLock->RectTransform().Height() * -0.5f;
}

void UiLeagueLeaderBoardElementScrollLocker::Initialize() {
    scrollHelper.AddOnValueChangedCallback(
        {this, &UiLeagueLeaderBoardElementScrollLocker::ScrollHelper_OnValueChanged});
}

void UiLeagueLeaderBoardElementScrollLocker::Deinitialize() {
    // Both sources of RefreshLocking end before the copy goes, or a late call could make a new
    // one.
    FinishChecking();
    scrollHelper.RemoveOnValueChangedCallback(
        {this, &UiLeagueLeaderBoardElementScrollLocker::ScrollHelper_OnValueChanged});
    DestroyCopy();
}

void UiLeagueLeaderBoardElementScrollLocker::StartChecking() {
    listening.To(SceneActorLifecycle::OnUpdate, this,
                 &UiLeagueLeaderBoardElementScrollLocker::SceneActorLifecycle_OnUpdate);
}

void UiLeagueLeaderBoardElementScrollLocker::FinishChecking() { listening.End(); }

void UiLeagueLeaderBoardElementScrollLocker::RefreshLocking() {
    if (!elementToLock) return;
    const float y = scrollHelper.GetElementViewPosition(elementToLock->RectTransform()).y;
    const bool isBelow = y < LockBottomPositionY();
    // The limits themselves still count as in sight: with -750 and -50, a row at -750 needs no
    // copy.
    if (!isBelow && y <= LockTopPositionY()) return DestroyCopy();
    // One copy serves as long as the row stays out of sight, so later changes of the row reach it
    // through RenewCopy.
    if (!lockedElement) CreateCopy();
    PlaceCopy(isBelow);
}

void UiLeagueLeaderBoardElementScrollLocker::RenewCopy() {
    DestroyCopy();
    RefreshLocking();
}

void UiLeagueLeaderBoardElementScrollLocker::CreateCopy() {
    lockedElement =
        Content::Management().CreateUiLeagueLeaderBoardElement(&scrollHelper.ViewportRectTransform().Owner());
    if (!lockedElement) return;
    lockedElement->CopyFrom(*elementToLock);
    lockedElement->Initialize();
}

void UiLeagueLeaderBoardElementScrollLocker::PlaceCopy(bool isBelow) {
    if (!lockedElement) return;
    if (isBelow) {
        lockedElement->EnableTopMask();
    } else {
        lockedElement->EnableBottomMask();
    }
    const Engine::RectTransform& row = elementToLock->RectTransform();
    Engine::RectTransform& copy = lockedElement->RectTransform();
    // An anchored position counts from the anchors, so these are taken over first. From the row's
    // place x and z are kept, while y is the limit at the edge.
    copy.SetAnchors(row.AnchorMin(), row.AnchorMax());
    const Engine::Vector3 place = row.AnchoredPosition3D();
    copy.SetAnchoredPosition3D({place.x, isBelow ? LockBottomPositionY() : LockTopPositionY(), place.z});
}

void UiLeagueLeaderBoardElementScrollLocker::DestroyCopy() {
    if (!lockedElement) return;
    lockedElement->Deinitialize();
    Content::Management().DestroyUiLeagueLeaderBoardElement(lockedElement.Get());
    lockedElement = nullptr;
}

}  // namespace Trazzle
