#pragma once

#include "levels/looks/IdleEffect.h"
#include "levels/targets/components/EnemySounds.h"

namespace Trazzle {

// Lets a boss be heard: when the level begins, each time it arrives, and when it blows up.
class BossSounds final : public EnemySounds {
public:
    void Enable() override;
    void Disable() override;

private:
    void PlaySound(const std::string& sound, float delay);
    void EnemyBoss_OnAppeared();
    void EnemyBoss_OnDefeated(LevelTarget*);
};

// The effects that a boss always has about it.
class BossIdleFxComponent final : public LevelTargetComponent {
public:
    explicit BossIdleFxComponent(std::vector<IdleEffect> idleEffects) : idleEffects(std::move(idleEffects)) {}

    void Enable() override;
    void Disable() override;

private:
    std::vector<IdleEffect> idleEffects;
};

}  // namespace Trazzle
