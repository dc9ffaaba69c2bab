#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Lets a target fall: its bones become bodies that go on as fast as it moved.
class RagdollLevelTargetComponent final : public LevelTargetComponent, public RagdollEvents {
public:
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
