#pragma once

#include "game/types/LevelState.h"
#include "levels/targets/LevelTarget.h"

namespace Trazzle {

class BossHealthBar;

// Counts the hits of a boss, one for each stage.
class StageLevelTargetComponent : public LevelTargetComponent {
public:
    // The stage to enter, and who asks for it.
    static inline Engine::Event<int, LevelTarget*> OnShouldChangeStage;

    void Enable() override;
    void Disable() override;

protected:
    // Overrides call this first: there is one hit in a stage.
    virtual void LevelTarget_OnHitted(LevelTarget* target);
    void ListenToHits() { levelTarget->OnHitted.Add(this, &StageLevelTargetComponent::LevelTarget_OnHitted); }
    void IgnoreHits() { levelTarget->OnHitted.Remove(this, &StageLevelTargetComponent::LevelTarget_OnHitted); }
    // Or the end, after the last one.
    void EnterNextStage();
    // The boss can be hit again.
    virtual void HandleStageReady() { ListenToHits(); }
    virtual void Defeat();

private:
    int currentStage = 0;

    void PlayHitSounds();
    void PlayHitVfxes();
};

// In the drawing mode a stage ends when the boss is hit and all its rockets are gone.
class BossAttackStageLevelTargetComponent final : public StageLevelTargetComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void LevelTarget_OnHitted(LevelTarget* target) override;
    void HandleStageReady() override;
    void ChangeStage();
    void StopWaitingForRockets();
    void LevelTargetRocketLaunchComponent_OnAllRocketsDestroyed() { isRocketsForStageDestroyed = true; }
    void Level_OnLevelStateChanged(LevelState state);

    bool isRocketsForStageDestroyed = false;  // of the present drawing
};

// In the aiming modes every hit ends a stage.
class BossHitStageLevelTargetComponent final : public StageLevelTargetComponent {
private:
    void LevelTarget_OnHitted(LevelTarget* target) override;
    void Defeat() override;
};

class StageHealthBarLevelTargetComponent final : public LevelTargetComponent {
public:
    explicit StageHealthBarLevelTargetComponent(BossHealthBar* healthBar);

    void Enable() override;
    void Disable() override;

private:
    Engine::Ref<BossHealthBar> healthBar;
};

}  // namespace Trazzle
