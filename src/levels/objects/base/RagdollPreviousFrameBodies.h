#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "levels/objects/base/PreviousFrameRigidbody2D.h"

namespace Trazzle {

class LevelTarget;

// A target has fallen: the bodies of its limbs are there.
struct RagdollEvents {
    static inline Engine::Event<LevelTarget*> OnRagdollApplied;
};

// Remembers how each body of a fallen target moved one physics step ago.
class RagdollPreviousFrameBodies final : public Engine::Listener {
public:
    explicit RagdollPreviousFrameBodies(LevelTarget& levelTarget) : levelTarget(levelTarget) {}

    void Initialize();
    void Deinitialize();
    // Nothing for a body of somebody else.
    PreviousFrameRigidbody2D* GetPreviousRigidbody(const Engine::Rigidbody* body) const;

private:
    void RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target);

    LevelTarget& levelTarget;
    Engine::OrderedMap<const Engine::Rigidbody*, std::shared_ptr<PreviousFrameRigidbody2D>> previousRigidbodies;
};

}  // namespace Trazzle
