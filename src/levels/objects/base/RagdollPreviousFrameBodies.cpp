#include "levels/objects/base/RagdollPreviousFrameBodies.h"

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

void RagdollPreviousFrameBodies::Initialize() {
    previousRigidbodies.Clear();
    listening.To(RagdollEvents::OnRagdollApplied, this,
                 &RagdollPreviousFrameBodies::RagdollLevelTargetComponent_OnRagdollApplied);
}

void RagdollPreviousFrameBodies::Deinitialize() {
    StopListening();
    for (const auto& [body, previousFrame] : previousRigidbodies) previousFrame->Deinitialize();
    previousRigidbodies.Clear();
}

PreviousFrameRigidbody2D* RagdollPreviousFrameBodies::GetPreviousRigidbody(const Engine::Rigidbody* body) const {
    const auto* found = previousRigidbodies.Find(body);
    return found ? found->get() : nullptr;
}

void RagdollPreviousFrameBodies::RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target) {
    if (target != &levelTarget || !levelTarget.Ragdoll2D()) return;
    for (const auto& body : levelTarget.Ragdoll2D()->Bodies()) {
        if (!body) continue;
        const auto previousFrame = std::make_shared<PreviousFrameRigidbody2D>(body.Get());
        previousFrame->Initialize();
        previousRigidbodies.Set(body.Get(), previousFrame);
    }
}

}  // namespace Trazzle
