#pragma once

#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "levels/targets/components/LevelTargetAnimation.h"

namespace Trazzle {

class EnemyBoss;
class EnemyBossBase;

// Lets a boss greet, mock the player, rage at a hit and go down.
class BossAnimationBase : public LevelTargetAnimation {
public:
    BossAnimationBase(Engine::SkeletonAnimation* skeletonAnimation, const BossEnemyAnimationNames* names);

    void Enable() override;

protected:
    static constexpr int MoveAnimationIndex = 4;  // the track of the whole boss

    void PlayMockeryAnimation();
    // Of arms and face alone.
    void PlayGesture(const std::string& name);
    void Level_OnLevelStateChanged(LevelState state) override;

    Engine::Ref<const BossEnemyAnimationNames> bossAnimationNames;

private:
    // A new skeleton knows nothing of what the old one played.
    void SkeletonAnimation_OnRebuilt();
    void EnemyBoss_OnAppeared();
    void LevelTarget_OnHitted(LevelTarget* target);
    void LevelTarget_OnDefeated(LevelTarget* target);
    void LevelTarget_OnShouldStartLaserDestroy();

    EnemyBossBase* enemyBoss = nullptr;
};

// The boss of the drawing mode also flies, and takes an interest in every rocket.
class BossAnimation final : public BossAnimationBase {
public:
    using BossAnimationBase::BossAnimationBase;

    void Enable() override;

private:
    void Level_OnLevelStateChanged(LevelState state) override;
    void EnemyBoss_OnStartCome(float duration);
    void EnemyBoss_OnStartLeave();
    void LevelTargetRocketLaunchComponent_OnRocketsLaunched(const LevelTargetRocketLaunchComponent::Rockets&);
    void ProjectileExplodeOnCollisionComponent_OnShouldExplode(Projectile* projectile, CollidableObject* object);
    void ProjectileExplodeApplyComponent_OnLevelTargetExploded(LevelTarget* target);
    float LengthOf(const std::string& animation) const;

    EnemyBoss* attackedBoss = nullptr;
};

}  // namespace Trazzle
