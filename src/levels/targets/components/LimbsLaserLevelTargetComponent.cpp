/*
 * Burns a target when its laser event is raised. The start marks it doomed, turns the burning
 * sound on, sets the attached limbs alight and schedules the finish, which turns the sound off,
 * marks the hit and ends the game for the target. A boss whose damage may not be shown is only
 * marked as hit, and a boss changing his stage ignores the laser until a delay has passed.
 */
#include "levels/targets/components/LimbsLaserLevelTargetComponent.h"

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "game/IngameData.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/PerfectsManager.h"
#include "levels/targets/bosses/StageLevelTargetComponents.h"

namespace Trazzle {

using Modules::General::Scheduler;

void LimbsLaserLevelTargetComponent::Enable() {
    wasDestroyStarted = false;
    allowBossHits = true;
    listening.To(levelTarget->OnShouldStartLaserDestroy, this, &LimbsLaserLevelTargetComponent::StartLaserDestroy);
    listening.To(StageLevelTargetComponent::OnShouldChangeStage, this,
                 &LimbsLaserLevelTargetComponent::StageLevelTargetComponent_OnShouldChangeStage);
}

void LimbsLaserLevelTargetComponent::Disable() {
    // A finish still pending would otherwise mark the hit on a disabled target; since it no longer
    // comes, the sound has to be stopped here.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    StopBurning();
}

void LimbsLaserLevelTargetComponent::StartLaserDestroy() {
    if (wasDestroyStarted || (levelTarget->IsBoss() && !allowBossHits)) return;
    PerfectsManager::PerfectReceiveNotify(PerfectType::LaserHit, levelTarget->Owner().Position(), levelTarget);
    // Leaves before wasDestroyStarted is set, so a later laser can hit the boss again.
    if (levelTarget->IsBoss() && !levelTarget->AllowVisualizeDamage()) return levelTarget->MarkHitted();
    wasDestroyStarted = true;
    isBurning = true;
    levelTarget->MarkDoomed();
    OnShouldSetLaserSoundEnabled.Raise(true);
    const auto& times = IngameData::Settings().levelTarget;
    Scheduler::Instance().CallMethodWithDelay(this, {this, &LimbsLaserLevelTargetComponent::FinishLaserDestroy},
                                              times ? times->laserDestroyDuration : 0);
    for (const auto& limb : levelTarget->Limbs()) {
        if (limb && !levelTarget->IsChoppedOffLimb(limb->RootBoneName())) limb->StartLaserDestroy();
    }
}

void LimbsLaserLevelTargetComponent::FinishLaserDestroy() {
    StopBurning();
    levelTarget->MarkHitted();
    levelTarget->FinishGame();
}

void LimbsLaserLevelTargetComponent::StopBurning() {
    // Both the finish and Disable come through here; the exchange lets only the first of them
    // after a start raise the event.
    if (std::exchange(isBurning, false)) OnShouldSetLaserSoundEnabled.Raise(false);
}

void LimbsLaserLevelTargetComponent::StageLevelTargetComponent_OnShouldChangeStage(int, LevelTarget* target) {
    // The event is static and reports the stage changes of other targets too.
    if (target != levelTarget) return;
    allowBossHits = false;
    const auto& settings = IngameData::Settings().bossLevelSettings;
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { allowBossHits = true; }},
                                              settings ? settings->delayBetweenStages : 0);
}

}  // namespace Trazzle
