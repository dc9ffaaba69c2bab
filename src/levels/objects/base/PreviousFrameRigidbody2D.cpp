#include "levels/objects/base/PreviousFrameRigidbody2D.h"

namespace Trazzle {

void PreviousFrameRigidbody2D::Initialize() {
    SaveFrame(0);
    SaveFrame(0);
    listening.To(SceneActorLifecycle::OnFixedUpdate, this, &PreviousFrameRigidbody2D::SaveFrame);
}

void PreviousFrameRigidbody2D::SaveFrame(float) {
    if (!mainRigidbody2D) return;
    velocity = std::exchange(savedVelocity, mainRigidbody2D->Velocity());
    position = std::exchange(savedPosition, mainRigidbody2D->Owner().Position());
}

}  // namespace Trazzle
