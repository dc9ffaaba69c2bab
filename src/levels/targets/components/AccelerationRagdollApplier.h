#pragma once

#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Lets a standing target fall over when the ground under it falls.
class AccelerationRagdollApplier final : public LevelTargetComponent {
public:
    static constexpr int AccelerationFramesRagdoll = 10;  // physics steps in a row
    static constexpr float FramesFactor = 0.5f;           // of what it gains in a free fall

    void Initialize(LevelTarget& target) override;
    void Enable() override;

private:
    void SceneActorLifecycle_OnFixedUpdate(float);
    void StandLevelTargetComponent_OnStandRigidbodyRemoved(LevelTarget* target);

    Engine::Ref<Engine::Rigidbody> checkRigidbody;
    float acceleration = 0;  // units per second, in one step
    float previousVelocity = 0;
    int accelerationFrames = 0;
};

}  // namespace Trazzle
