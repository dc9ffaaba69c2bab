#include "liveops/league/UiLeagueLeaderBoardElementScrollLocker.h"

#include "game/SceneActorLifecycle.h"
#include "game/content/Content.h"
#include "levels/content/ContentManagement.h"

namespace Trazzle {

UiLeagueLeaderBoardElementScrollLocker::UiLeagueLeaderBoardElementScrollLocker(
    UiLeagueLeaderBoardElement& elementToLock, IScrollHelper& scrollHelper)
    : elementToLock(&elementToLock),
      scrollHelper(scrollHelper),
      lockBottomPositionY(elementToLock.RectTransform().Height() * 0.5f -
                          scrollHelper.ViewportRectTransform().Height()),
      lockTopPositionY(elementToLock.RectTransform().Height() * -0.5f) {}

void UiLeagueLeaderBoardElementScrollLocker::Initialize() {
    scrollHelper.AddOnValueChangedCallback(
        {this, &UiLeagueLeaderBoardElementScrollLocker::ScrollHelper_OnValueChanged});
}

void UiLeagueLeaderBoardElementScrollLocker::Deinitialize() {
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
    if (lockBottomPositionY <= y && y <= lockTopPositionY) return DestroyCopy();
    if (!lockedElement) CreateCopy(y < lockBottomPositionY);
}

void UiLeagueLeaderBoardElementScrollLocker::RenewCopy() {
    DestroyCopy();
    RefreshLocking();
}

void UiLeagueLeaderBoardElementScrollLocker::CreateCopy(bool isBelow) {
    lockedElement =
        Content::Management().CreateUiLeagueLeaderBoardElement(&scrollHelper.ViewportRectTransform().Owner());
    if (!lockedElement) return;
    lockedElement->CopyFrom(*elementToLock);
    lockedElement->Initialize();
    if (isBelow) {
        lockedElement->EnableTopMask();
    } else {
        lockedElement->EnableBottomMask();
    }
    const Engine::RectTransform& row = elementToLock->RectTransform();
    Engine::RectTransform& copy = lockedElement->RectTransform();
    copy.SetAnchors(row.AnchorMin(), row.AnchorMax());
    const Engine::Vector3 place = row.AnchoredPosition3D();
    copy.SetAnchoredPosition3D({place.x, isBelow ? lockBottomPositionY : lockTopPositionY, place.z});
}

void UiLeagueLeaderBoardElementScrollLocker::DestroyCopy() {
    if (!lockedElement) return;
    lockedElement->Deinitialize();
    Content::Management().DestroyUiLeagueLeaderBoardElement(lockedElement.Get());
    lockedElement = nullptr;
}

}  // namespace Trazzle
