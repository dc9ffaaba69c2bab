#pragma once

#include "core/ioc/EventAggregator.h"
#include "engine/animation/Animator.h"
#include "engine/render/ParticleSystem.h"

namespace Modules::UiKit {

struct PowerMeterCharacterEffectState {
    Engine::Ref<Engine::Node> hitEffectBlueprint;

    void Fields(Engine::FieldVisitor& visit) { FIELDS(hitEffectBlueprint); }
};

class PowerMeterCharacterEffects final : public Engine::Component {
public:
    void StopAll() const;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(charging, hitEffectRoot, godRays, states); }

    Engine::Ref<Engine::ParticleSystem> charging;  // while he swings back
    Engine::Ref<Engine::Node> hitEffectRoot;
    Engine::Ref<Engine::ParticleSystem> godRays;         // at the second hit
    std::vector<PowerMeterCharacterEffectState> states;  // one for each hit
};

// Strikes the strength meter, the harder the later the hit is. The clips of his animator call "Charging" as he swings
// back, and "Discharge" at the blow.
class PowerMeterCharacterController final : public Engine::Component {
public:
    void Charging();
    void Discharge();

    void OnEnabled() override;
    void OnDisabled() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(animator, effects); }

private:
    void PowerMeter_OnHitStart(int hits);
    void SetHitEffect(int hits);

    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<PowerMeterCharacterEffects> effects;

    Engine::Ref<Engine::Node> hitEffectBlueprint;  // of this hit
    Engine::Ref<Engine::Node> hitEffect;           // the last one that was placed
    Foundation::Ioc::SubscriptionToken onHitStartToken;
};

}  // namespace Modules::UiKit
