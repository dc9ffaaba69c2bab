#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Tells when something flies that the level has marked for it; that is worth slow motion.
class BossLevelEndEffectComponent final : public PhysicalLevelObjectComponent {
public:
    static inline Engine::Event<> OnShouldPlayEffects;

    void Enable() override;

private:
    void SceneActorLifecycle_OnUpdate(float);
    void PlayEffect();
};

}  // namespace Trazzle
