#pragma once

#include "levels/targets/LevelTarget.h"

namespace Trazzle {

// Lets a target fall: its bones become bodies that go on as fast as it moved.
class RagdollLevelTargetComponent final : public LevelTargetComponent {
public:
    // The bodies are there.
    static inline Engine::Event<LevelTarget*> OnRagdollApplied;

    void Initialize(LevelTarget& target) override;
    void Enable() override;

private:
    void ApplyRagdoll();
};

// Turns some bones as the target falls, away from where it looks.
class RagdollEffectsComponent final : public LevelTargetComponent {
public:
    void Enable() override;

private:
    void RagdollLevelTargetComponent_OnRagdollApplied(LevelTarget* target);
};

}  // namespace Trazzle
