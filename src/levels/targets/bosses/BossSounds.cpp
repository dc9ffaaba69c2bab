/*
 * Gives a boss its sounds and its lasting effects. Delayed sounds go through the scheduler with
 * the component as their target, so that Disable can call off those still waiting. The idle
 * effects simply run from Enable to Disable.
 */
#include "levels/targets/bosses/BossSounds.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "levels/looks/BossLevelTargetSettings.h"
#include "levels/objects/base/BossLevelSettings.h"
#include "levels/progress/LevelStages.h"
#include "levels/targets/bosses/EnemyBoss.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void BossSounds::Enable() {
    EnemySounds::Enable();
    // A target of another type goes without laughter and death sounds but still gets the level's
    // opening sound below.
    if (auto* boss = dynamic_cast<EnemyBoss*>(levelTarget)) {
        listening.To(boss->OnAppeared, this, &BossSounds::EnemyBoss_OnAppeared);
        listening.To(boss->OnDefeated, this, &BossSounds::EnemyBoss_OnDefeated);
    }
    PlaySound(AudioKeys::Ingame::BOSSLEVELSTART, IngameData::Settings().bossLevelSettings->soundGreetingDelay);
}

void BossSounds::Disable() { Scheduler::Instance().UnscheduleAllMethodForTarget(this); }

void BossSounds::PlaySound(const std::string& sound, float delay) {
    // The name is copied into the callback, because the reference may be gone by the time the
    // delay is over.
    const auto play = [sound] { SoundManager::Instance()->PlayOneShot(sound); };
    Scheduler::Instance().CallMethodWithDelay(this, {this, play}, delay);
}

void BossSounds::EnemyBoss_OnAppeared() {
    SoundManager::Instance()->PlayOneShot(SoundGroupKeys::GetBossLaughterKey(LevelStages::CurrentStageIndex()));
}

void BossSounds::EnemyBoss_OnDefeated(LevelTarget*) {
    const BossLevelTargetSettings& settings = *IngameData::Settings().bossLevelTargetSettings;
    PlaySound(AudioKeys::Ingame::BOSSDEATH, settings.defeatSoundDelay);
    // The delays all count from the defeat, not from one another: 0.2 and 0.5 give explosions 0.2
    // and 0.5 seconds after it.
    for (const float delay : settings.defeatExplodeSoundsDelay) PlaySound(AudioKeys::Ingame::EXPLODE_1, delay);
}

void BossIdleFxComponent::Enable() {
    // The cast serves the log message alone; the effects start for any target.
    if (!dynamic_cast<EnemyBossBase*>(levelTarget)) {
        Modules::General::CustomDebug::LogFormat(
            "No impleted logic for simple level target. Can't detect stages and appear callback in {0}",
            "BossIdleFxComponent");
    }
    for (IdleEffect& effect : idleEffects) effect.CreateAndPlayEffect();
}

void BossIdleFxComponent::Disable() {
    for (IdleEffect& effect : idleEffects) effect.StopEffect();
}

}  // namespace Trazzle
