#pragma once

#include "levels/objects/base/LevelTarget.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// A glow around a target while the gravity gun holds it.
class PullLevelTargetEffectComponent final : public LevelTargetComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void StopPulledEffect();
    void ProjectilePullThrowComponent_OnObjectPull(LevelObject* levelObject, Engine::Rigidbody* body);
    void ProjectilePullThrowComponent_OnObjectReleased(LevelObject* levelObject);

    Effects::EffectLoan pulledEffectHandler;
};

}  // namespace Trazzle
