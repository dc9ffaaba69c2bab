#pragma once

#include <utility>

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Trazzle {

// Tells when the animation on its node has come to its next event.
class AnimationEventsListener final : public Engine::Component {
public:
    // Called once. A new one replaces the one before.
    void SetCallback(Engine::Action<> value) { callback = std::move(value); }
    void AnimationEvent() { std::exchange(callback, {})(); }

private:
    Engine::Action<> callback;
};

}  // namespace Trazzle
