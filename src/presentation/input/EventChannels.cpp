#include "presentation/input/EventChannels.h"

#include "game/SceneActorLifecycle.h"

namespace Core {

void NotifierEvents::Register(IEvent& event) {
    static const bool isPumping = [] {
        Trazzle::SceneActorLifecycle::OnLateUpdate.Add(&NotifierEvents::Pump);
        return true;
    }();
    (void)isPumping;
    events.push_back(&event);
}

void NotifierEvents::Pump(float) {
    while (!events.empty()) {
        const Engine::Ref<IEvent> event = events.front();
        events.pop_front();
        if (event) event->Notify();
    }
}

}  // namespace Core
