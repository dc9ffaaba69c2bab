#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Trazzle {

// Tells when the animation on its node has come to its event.
class AnimationEventsListener final : public Engine::Component {
public:
    // A new callback replaces the one before.
    void SetCallback(Engine::Action<> value) { callback = std::move(value); }
    void AnimationEvent() { callback(); }

private:
    Engine::Action<> callback;
};

}  // namespace Trazzle
