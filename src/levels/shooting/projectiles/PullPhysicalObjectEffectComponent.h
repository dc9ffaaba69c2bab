#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// The glow of an object that the gravity gun pulls, by its shape and size.
class PullPhysicalObjectEffectComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Disable() override;
    void StopPulledEffect();

private:
    void ProjectilePullThrowComponent_OnObjectPull(LevelObject* pulledObject, Engine::Rigidbody*);
    void ProjectilePullThrowComponent_OnObjectReleased(LevelObject* releasedObject);

    std::string startEffectKey;
    std::string effectKey;  // loops
    Engine::Vector3 effectsScale{1, 1, 1};
    Effects::EffectLoan pulledEffectHandler;
};

}  // namespace Trazzle
