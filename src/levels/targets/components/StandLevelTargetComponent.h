#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// The body of a target that stands. It goes when the target falls, and comes back for the next play.
class StandLevelTargetComponent final : public LevelTargetComponent {
public:
    static inline Engine::Event<LevelTarget*> OnStandRigidbodyRemoved;

    explicit StandLevelTargetComponent(std::vector<Engine::Ref<Engine::Collider>> standColliders)
        : standColliders(std::move(standColliders)) {}

    void Initialize(LevelTarget& target) override;
    void Enable() override;
    void Disable() override;

private:
    void SetCollidersEnabled(bool value);
    void RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target);

    std::vector<Engine::Ref<Engine::Collider>> standColliders;
};

}  // namespace Trazzle
