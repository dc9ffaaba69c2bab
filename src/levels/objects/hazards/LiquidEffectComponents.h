#pragma once

#include "engine/base/Guid.h"
#include "levels/objects/hazards/LiquidLevelObject.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// Base of what shows the kind of a liquid.
class LiquidGraphicVisualComponent : public LiquidComponent {
public:
    // Overrides call this first.
    void Enable() override;

protected:
    const LiquidLevelObjectVisual* visualSettings = nullptr;  // may be missing
};

// The liquid's colour, bubbles in it, and what rises from its surface.
class LiquidBackgroundIdleComponent final : public LiquidGraphicVisualComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    // So far above the middle, with its emission fitted to the pool.
    template <class F>
    Effects::EffectLoan PlayEffect(const std::string& key, float height, F fit) const;

    Effects::EffectLoan backgroundEffectHandler;
    Effects::EffectLoan backgroundSmokeEffectHandler;
};

// What comes in splashes: a projectile where it enters, everything else at the surface, once with all its limbs.
class LiquidProjectileEffectComponent final : public LiquidGraphicVisualComponent {
public:
    void Enable() override;

private:
    void Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void Splash(Engine::Vector3 place) const;

    Engine::Ref<LevelObject> lastSplashed;
};

// It hisses for as long as somebody is being eaten up.
class LiquidSoundComponent final : public LiquidComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void Limbs_OnShouldSetAcidSoundEnabled(bool isEnabled);

    static inline Engine::Guid hiss;  // one for all pools, which hear of the same victims
    int victimsCount = 0;
};

}  // namespace Trazzle
