#pragma once

#include <utility>

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Trazzle {

// Tells when the animation on its node has come to its next event.
class AnimationEventsListener final : public Engine::Component {
public:
    // Each is told once, however often it was added. Who wants to hear of the event after that adds itself again.
    void AddListener(const Engine::Action<>& listener) {
        RemoveListener(listener);
        onEvent.Add(listener);
    }
    void RemoveListener(const Engine::Action<>& listener) { onEvent.Remove(listener); }
    void AnimationEvent() { std::exchange(onEvent, {}).Raise(); }

private:
    Engine::Event<> onEvent;
};

}  // namespace Trazzle
