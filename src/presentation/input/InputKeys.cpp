#include "presentation/input/InputKeys.h"

#include "game/SceneActorLifecycle.h"

namespace Core {

void InputKeys::KeyEvent::Subscribe(Engine::KeyCode key, const Engine::Action<>& action) {
    static const bool isPolling = [] {
        Trazzle::SceneActorLifecycle::OnUpdate.Add(Engine::Action<float>(&InputKeys::Poll));
        return true;
    }();
    (void)isPolling;
    FilteredEvent::Subscribe(key, action);
}

void InputKeys::KeyEvent::Poll() {
    for (const auto& [key, handlers] : Actions()) {
        if (test(key)) Register(key);
    }
}

void InputKeys::Poll(float) {
    for (KeyEvent* event : {&EventInputKey, &EventInputKeyDown, &EventInputKeyUp}) event->Poll();
}

}  // namespace Core
