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
    // Along the whole pool.
    Effects::EffectLoan PlayEffect(const std::string& key, float height) const;

    Effects::EffectLoan backgroundEffectHandler;
    Effects::EffectLoan backgroundSmokeEffectHandler;
};

// A projectile splashes where it enters.
class LiquidProjectileEffectComponent final : public LiquidGraphicVisualComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
};

// Everything else splashes at the surface, once, with however many limbs it comes in.
class LiquidSplashEffectComponent final : public LiquidGraphicVisualComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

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
