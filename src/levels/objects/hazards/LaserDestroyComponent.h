#pragma once

#include "engine/render/SpriteRenderer.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// Lets an object burn in a laser: it glows, blackens and is gone, the sooner the smaller it is.
class LaserDestroyComponent final : public PhysicalLevelObjectComponent, public LaserBurningEvents {
public:
    static inline Engine::Event<PhysicalLevelObject*> OnStartDestroy;

    void Enable() override;
    void Disable() override;

    // Only the first call in a play counts.
    void StartDestroy();

private:
    void PlayDestroyEffect();
    void PlayEndEffect() const;
    // Before the object is gone, or when the play ends first.
    void StopBurning();
    void ConnectedObjectComponent_OnShouldLaserDestroy(PhysicalLevelObject* object);
    void SourceLevelObject_OnPreDestroy(PhysicalLevelObject* object);

    Engine::Ref<Engine::SpriteRenderer> mainSpriteRenderer;
    std::string effectKey;
    std::string endCorroseEffectKey;
    Effects::EffectLoan destroyEffectHandler;
    bool wasDestroyStarted = false;
    bool isBurning = false;
};

}  // namespace Trazzle
