#include "levels/objects/physical/RollingComponent.h"

#include <algorithm>

#include "game/SceneActorLifecycle.h"

namespace Trazzle {

// In units per second. What rolls faster is left alone, since levels count on its way.
static constexpr float creep = 1.5f;
static constexpr float slowdown = 4;

void RollingComponent::Enable() {
    listening.To(SceneActorLifecycle::OnFixedUpdate, this, &RollingComponent::SceneActorLifecycle_OnFixedUpdate);
}

void RollingComponent::SceneActorLifecycle_OnFixedUpdate(float seconds) {
    if (!rigidbody2D) return;
    const float speed = rigidbody2D->Velocity().Length();
    if (speed == 0 || speed > creep) return;
    // Only its spin: a ball that falls or hangs goes its way.
    const float kept = std::max(0.0f, 1 - slowdown * seconds / speed);
    rigidbody2D->SetAngularVelocity(rigidbody2D->AngularVelocity() * kept);
}

}  // namespace Trazzle
