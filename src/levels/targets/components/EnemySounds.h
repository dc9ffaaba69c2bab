#pragma once

#include "engine/base/Guid.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Cries out when somebody takes aim, and thuds against walls.
class EnemySounds : public LevelTargetComponent {
public:
    void Enable() override;

private:
    void LimbsVisualDamageLevelTargetComponent_OnMonolithCollision(LevelTargetLimb* limb, float damage);
    void ShooterEnemyAiming_OnAimAtEnemy(LevelTarget* target);
    // The dead fear nothing; their limbs still thud.
    void LevelTarget_OnHitted(LevelTarget*) { StopFear(); }
    void StopFear();

    static inline double nextThud = 0;  // of all: a heap of bodies would rattle

    Engine::Guid aimingSoundGuid;
};

// Asks for slow motion, once in an attempt, at the end of a boss.
class MotionEffectLevelTargetComponent final : public LevelTargetComponent {
public:
    static inline Engine::Event<LevelTarget*> OnShouldPlayEffect;

    void Enable() override;

private:
    void WaitForEnd();
    void PlayEffect();
    void LevelTarget_OnDefeated(LevelTarget*) { PlayEffect(); }
    void BossLevelEndEffectComponent_OnShouldPlayEffects() { PlayEffect(); }
};

}  // namespace Trazzle
