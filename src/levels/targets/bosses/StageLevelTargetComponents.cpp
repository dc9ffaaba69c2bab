#include "levels/targets/bosses/StageLevelTargetComponents.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/ILevelControllerService.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/targets/LevelTargetController.h"
#include "levels/targets/bosses/BossHealthBar.h"
#include "levels/targets/bosses/EnemyBossBase.h"
#include "levels/targets/bosses/RocketLaunchComponents.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void StageLevelTargetComponent::Enable() {
    currentStage = 0;
    ListenToHits();
}

void StageLevelTargetComponent::Disable() {
    TouchManager::Instance()->SetEnabled(true);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void StageLevelTargetComponent::LevelTarget_OnHitted(LevelTarget*) {
    IgnoreHits();
    PlayHitSounds();
    PlayHitVfxes();
}

void StageLevelTargetComponent::PlayHitSounds() {
    SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomHitKey());
    SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomBossEmotionKey());
}

void StageLevelTargetComponent::PlayHitVfxes() {
    const auto* boss = dynamic_cast<const EnemyBossBase*>(levelTarget);
    if (boss) EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxObjectBossCollision, boss->CenterPosition());
}

void StageLevelTargetComponent::EnterNextStage() {
    ++currentStage;
    if (currentStage >= LevelStages::StagesCount()) return Defeat();
    Scheduler::Instance().CallMethodWithDelay(this, {this, &StageLevelTargetComponent::HandleStageReady},
                                              IngameData::Settings().bossLevelSettings->delayBetweenStages);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Music::STAGE_STING);
    OnShouldChangeStage.Raise(currentStage, levelTarget);
}

void StageLevelTargetComponent::Defeat() {
    if (auto* boss = dynamic_cast<EnemyBossBase*>(levelTarget)) return boss->MarkDefeated();
    Modules::General::CustomDebug::LogFormat("No logic for enemy {0} in {1}", levelTarget->Type(),
                                             "StageLevelTargetComponent");
}

void BossAttackStageLevelTargetComponent::Enable() {
    StageLevelTargetComponent::Enable();
    isWaitingForRockets = false;
    listening.To(LevelTargetRocketLaunchComponent::OnAllRocketsDestroyed, this,
                 &BossAttackStageLevelTargetComponent::LevelTargetRocketLaunchComponent_OnAllRocketsDestroyed);
    listening.To(LevelEvents::OnLevelStateChanged, this,
                 &BossAttackStageLevelTargetComponent::Level_OnLevelStateChanged);
}

void BossAttackStageLevelTargetComponent::LevelTarget_OnHitted(LevelTarget* target) {
    StageLevelTargetComponent::LevelTarget_OnHitted(target);
    isWaitingForRockets = !isRocketsForStageDestroyed;
    if (isRocketsForStageDestroyed) CountHit();
}

void BossAttackStageLevelTargetComponent::LevelTargetRocketLaunchComponent_OnAllRocketsDestroyed() {
    isRocketsForStageDestroyed = true;
    if (std::exchange(isWaitingForRockets, false)) CountHit();
}

// Whom a rocket has knocked over dies as he comes down, or not at all.
void BossAttackStageLevelTargetComponent::CountHit(float waited) {
    constexpr float nextLook = 0.2f, longestFall = 1.6f;
    const auto count = [this, waited] {
        const LevelTargetController& targets = Controllers().Target();
        const bool mayFallToDeath = waited < longestFall && targets.IsAnyFriendKnockedOver();
        if (mayFallToDeath || targets.IsAnyFriendDoomed()) return CountHit(waited + nextLook);
        EnterNextStage();
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, count}, nextLook);
}

void BossAttackStageLevelTargetComponent::HandleStageReady() {
    StageLevelTargetComponent::HandleStageReady();
    isRocketsForStageDestroyed = false;
}

void BossAttackStageLevelTargetComponent::Level_OnLevelStateChanged(LevelState state) {
    using enum LevelState;
    if (state != FriendlyDeath && state != FinishDrawing && state != ReturnToInitial) return;
    isRocketsForStageDestroyed = false;
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    isWaitingForRockets = false;
    if (state != FinishDrawing) IgnoreHits();
    if (state == ReturnToInitial) ListenToHits();
}

void BossHitStageLevelTargetComponent::LevelTarget_OnHitted(LevelTarget* target) {
    StageLevelTargetComponent::LevelTarget_OnHitted(target);
    EnterNextStage();
}

void BossHitStageLevelTargetComponent::Defeat() {
    if (levelTarget->IsBoss()) SoundManager::Instance()->PlayOneShot(AudioKeys::Ingame::BOSSDEATH);
    StageLevelTargetComponent::Defeat();
}

StageHealthBarLevelTargetComponent::StageHealthBarLevelTargetComponent(BossHealthBar* healthBar)
    : healthBar(healthBar) {}

void StageHealthBarLevelTargetComponent::Enable() {
    auto* boss = dynamic_cast<EnemyBossBase*>(levelTarget);
    if (boss && healthBar) healthBar->Initialize(boss);
}

void StageHealthBarLevelTargetComponent::Disable() {
    if (levelTarget->IsBoss() && healthBar) healthBar->Deinitialize();
}

}  // namespace Trazzle
