/*
 * Declares two parts of the strength meter that deal with effects. ForcemeterLevelObject creates
 * both in CreateComponents and hands them copies of its configured idle effects. An effect
 * borrowed from the pool is kept as an EffectLoan, which reads as missing once the effect is back
 * there.
 */
#pragma once

#include "meta/strength/ForcemeterLevelObject.h"

namespace Trazzle {

class ForceMeterUiSettings;

// Light, noise and smoke of the strength meter.
class ForcemeterEffectsComponent final : public ForcemeterComponent {
public:
    // Four parameters of one type: a swapped pair still compiles, so keep their order in step with
    // CreateComponents.
    ForcemeterEffectsComponent(IdleEffect idleEffect, IdleEffect idleLampsEffect, IdleEffect idleWiresEffect,
                               IdleEffect idleSmokeEffect)
        : idleEffect(std::move(idleEffect)),
          idleLampsEffect(std::move(idleLampsEffect)),
          idleWiresEffect(std::move(idleWiresEffect)),
          idleSmokeEffect(std::move(idleSmokeEffect)) {}

    void Enable() override;
    void Disable() override;

private:
    // Rides on a bone of the machine.
    struct Lamp {
        // Test the loan before use: its arrow throws MissingReference once the effect is back in
        // the pool. The follower is a reference of its own and does not empty with it.
        Effects::EffectLoan light;
        Engine::Ref<Engine::Node> follower;
    };

    void Flash(int stage);
    void Shout(int stage);
    void StartFill(int stage);
    void LightLamps(const std::vector<std::string>& bones);
    void ShowLightning(Engine::Node* hammerRoot);
    void FinishFill(int stage);
    void ExplodeLamps();

    IdleEffect idleEffect;
    IdleEffect idleLampsEffect;
    IdleEffect idleWiresEffect;
    IdleEffect idleSmokeEffect;
    Engine::Ref<ForceMeterUiSettings> settings;
    Engine::Listening firstHit;
    std::vector<Lamp> lampsHandlers;
    Effects::EffectLoan hammerTrailtHandler;
};

// What shows that the game is itself a reward.
class ForcemeterRewardDataSceneEffectsComponent final : public ForcemeterComponent {
public:
    explicit ForcemeterRewardDataSceneEffectsComponent(std::vector<IdleEffect> idleEffects)
        : idleEffects(std::move(idleEffects)) {}

    void Enable() override;
    void Disable() override;

private:
    std::vector<IdleEffect> idleEffects;
};

}  // namespace Trazzle
