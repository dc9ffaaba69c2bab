/*
 * Follows a drag on a scroll view once it has begun on one of the listed buttons. The listener for
 * the beginning stays from Initialize to Deinitialize, while those for movement and end are added
 * for such a drag and taken away when it ends. Whether the finger is still on the button decides
 * what the buttons are told.
 */
#include "presentation/ui/ScrollRectButtonsHolder.h"

namespace Trazzle {

using Engine::PointerEventData;
using Engine::PointerEventType;

void ScrollRectButtonsHolder::Initialize() {
    scrollHelper->AddCallback({this, &ScrollRectButtonsHolder::OnDragScrollStarted}, PointerEventType::BeginDrag);
}

void ScrollRectButtonsHolder::Deinitialize() {
    scrollHelper->RemoveCallback({this, &ScrollRectButtonsHolder::OnDragScrollStarted}, PointerEventType::BeginDrag);
    StopWatching();
}

void ScrollRectButtonsHolder::StopWatching() {
    scrollHelper->RemoveCallback({this, &ScrollRectButtonsHolder::OnDragScroll}, PointerEventType::Drag);
    scrollHelper->RemoveCallback({this, &ScrollRectButtonsHolder::OnDragScrollFinished}, PointerEventType::EndDrag);
}

void ScrollRectButtonsHolder::OnDragScrollStarted(PointerEventData& data) {
    const Engine::Node* selected = data.SelectedNode();
    for (const Engine::Ref<IScrollButton>& button : scrollButtons) {
        if (!selected || !button || &button->ButtonRectTransform().Owner() != selected) continue;
        // Measured once: the content scrolls on with the finger, but later checks compare with the
        // place where the button was at the start.
        startDragRect = button->GetButtonWorldRect(scrollHelper->MainCanvas()->Owner().LocalScale());
        scrollHelper->AddCallback({this, &ScrollRectButtonsHolder::OnDragScroll}, PointerEventType::Drag);
        scrollHelper->AddCallback({this, &ScrollRectButtonsHolder::OnDragScrollFinished}, PointerEventType::EndDrag);
        return;
    }
}

void ScrollRectButtonsHolder::OnDragScroll(PointerEventData& data) {
    if (IsInside(data)) return;
    for (const Engine::Ref<IScrollButton>& button : scrollButtons) {
        // Repeated for every drag event outside the rectangle, so a button must bear several
        // releases in a row.
        if (button) button->OnPointerUp(data);
    }
}

void ScrollRectButtonsHolder::OnDragScrollFinished(PointerEventData& data) {
    StopWatching();
    const bool isInside = IsInside(data);
    for (const Engine::Ref<IScrollButton>& button : scrollButtons) {
        // Lifted inside, the finger causes both calls, the click before the release.
        if (button && isInside) button->OnShouldClick(data);
        if (button) button->OnPointerUp(data);
    }
}

}  // namespace Trazzle
