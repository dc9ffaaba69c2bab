/*
 * Finds a drag handler above itself at the start, then switches that component off while the
 * pointer is over this area and on again when it leaves. Without a handler it logs a message and
 * destroys itself.
 */
#include "presentation/ui/ScrollLocker.h"

#include "core/store/CustomDebug.h"

namespace Trazzle {

static const Engine::ComponentClass<ScrollLocker> scrollLocker("ScrollLocker");

void ScrollLocker::OnStart() {
    dragHandler = dynamic_cast<Engine::Component*>(Owner().GetAbove<Engine::IDragHandler>());
    if (dragHandler) return;
    Modules::General::CustomDebug::Log(
        "Scroll Locker could not found IDragHandler implementation in parent transforms");
    Destroy();
}

void ScrollLocker::OnPointerEnter(Engine::PointerEventData&) {
    if (dragHandler) dragHandler->SetEnabled(false);
}

void ScrollLocker::OnPointerExit(Engine::PointerEventData&) {
    if (dragHandler) dragHandler->SetEnabled(true);
}

}  // namespace Trazzle
