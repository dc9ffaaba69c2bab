#pragma once

#include "game/types/LevelState.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/progress/LevelStages.h"

namespace Trazzle {

class BossHealthBar;

// Counts the hits of a boss, one for each stage.
class StageLevelTargetComponent : public LevelTargetComponent, public StageRequests {
public:
    void Enable() override;
    void Disable() override;

protected:
    // Overrides call this first: there is one hit in a stage.
    virtual void LevelTarget_OnHitted(LevelTarget* target);
    void ListenToHits() { listening.To(levelTarget->OnHitted, this, &StageLevelTargetComponent::LevelTarget_OnHitted); }
    void IgnoreHits() { listening.NoMoreTo(levelTarget->OnHitted); }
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

private:
    void LevelTarget_OnHitted(LevelTarget* target) override;
    void HandleStageReady() override;
    void LevelTargetRocketLaunchComponent_OnAllRocketsDestroyed();
    void Level_OnLevelStateChanged(LevelState state);
    // Soon: a friend may be dying of the last rocket.
    void CountHit(float waited = 0);

    bool isRocketsForStageDestroyed = false;  // of the present drawing
    bool isWaitingForRockets = false;         // the boss is hit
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
