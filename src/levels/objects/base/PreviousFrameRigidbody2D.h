#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

// Remembers how a body moved one physics step ago: when a contact is reported, the bodies have bounced already.
class PreviousFrameRigidbody2D final : public Engine::Listener {
public:
    explicit PreviousFrameRigidbody2D(Engine::Rigidbody* mainRigidbody2D) : mainRigidbody2D(mainRigidbody2D) {}

    void Initialize();
    void Deinitialize() { listening.End(); }

    // Zero for a body that is missing.
    Engine::Vector2 Velocity() const { return velocity; }
    Engine::Vector3 Position() const { return position; }
    float Mass() const { return mainRigidbody2D ? mainRigidbody2D->Mass() : 0; }

private:
    void SaveFrame(float);

    Engine::Ref<Engine::Rigidbody> mainRigidbody2D;
    Engine::Vector2 savedVelocity, velocity;
    Engine::Vector3 savedPosition, position;
};

}  // namespace Trazzle
