#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/targets/LevelTargetAnimationNamesSettings.h"

namespace Trazzle {

class Projectile;

// Plays the animations of a target: it idles, panics when it is aimed at, and pulls a face when it falls.
class LevelTargetAnimation : public LevelTargetComponent {
public:
    LevelTargetAnimation(Engine::SkeletonAnimation* skeletonAnimation, const EnemyAnimationNames* animationNames);

    void Initialize(LevelTarget& target) override;
    void Enable() override;

protected:
    enum Track { MainIndex = 0, FaceIndex = 1, ColorIndex = 3 };

    // Of a target that has seen the player lose.
    virtual std::string CharacterLoseAnimation() const { return animationNames->RandomDanceAnimation(); }
    virtual void Level_OnLevelStateChanged(LevelState state);

    // The whole body moves no more once it has fallen.
    void PlayAnimation(const std::string& name, bool isLoop, int track);
    void AddAnimation(const std::string& name, bool isLoop, int track, float delay = 0);
    void PlayAnimation(const EnemyAnimationNames::ComplexAnimation& animation, int track);
    // Special idles follow idles. Once for each skeleton.
    void ListenToState();
    void ClearAnimationState();
    void EnablePanicOnAim();
    void DisableOnAimAnimations();
    void PlayBurnAnimation();

    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<const EnemyAnimationNames> animationNames;

private:
    int GetRandomIdlesCount() const;
    void AnimationState_Complete(Engine::TrackEntry& entry);
    void CheckIdleAnimation();
    void CheckSpecialIdleAnimation();
    void ShooterEnemyAiming_OnAimAtEnemy(LevelTarget* target);
    void LevelTarget_OnShouldApplyRagdoll();

    int minIdlesCount = 0;
    int maxIdlesCount = 0;
    int idlesCountForSpecialIdle = 0;
    int idlesCount = 0;
    std::string specialIdleName;                                          // while it plays
    std::optional<EnemyAnimationNames::ComplexAnimation> panicAnimation;  // while it plays
    bool isCharacterAimingAtEnemy = false;
};

// Laughs at a shot that went wrong, and dies with a face.
class EnemyAnimation : public LevelTargetAnimation {
public:
    using LevelTargetAnimation::LevelTargetAnimation;

    void Enable() override;

protected:
    // For the rest of the play.
    void StopLaughing();

private:
    void LevelTarget_OnHitted(LevelTarget*);
    void OnShouldPlayBurnAnimation();
    void PlayLaughtAnimation(Projectile*);
};

// Is glad when the player wins.
class HostageAnimation final : public EnemyAnimation {
public:
    using EnemyAnimation::EnemyAnimation;

private:
    std::string CharacterLoseAnimation() const override { return animationNames->DefeatAnimation(); }
    void Level_OnLevelStateChanged(LevelState state) override;
};

}  // namespace Trazzle
