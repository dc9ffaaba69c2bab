#include "levels/targets/components/HittedLevelTargetComponent.h"

#include "core/init/Scheduler.h"
#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void HittedLevelTargetComponent::Enable() {
    listening.To(levelTarget->OnHitted, this, &HittedLevelTargetComponent::LevelTarget_OnHitted);
}

void HittedLevelTargetComponent::Disable() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    ForgetDeath();
}

void HittedLevelTargetComponent::LevelTarget_OnHitted(LevelTarget* target) {
    if (target != levelTarget) {
        return Modules::General::CustomDebug::Log(
            "Link are not eqauls to subscriber in HittedLevelTargetComponent Something went wrong.");
    }
    if (levelTarget->IsBoss()) return levelTarget->ApplyRagdoll();
    const CommonLevelTargetSettings& settings = *IngameData::Settings().levelTarget;
    const auto cry = [] { SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomCharacterEmotionKey()); };
    Scheduler::Instance().CallMethodWithDelay(
        this, {this, cry}, settings.SimultaneousDeathSoundDelay * static_cast<float>(simultaneousDeathCount));
    if (!std::exchange(isDeathCounted, true)) ++simultaneousDeathCount;
    Scheduler::Instance().CallMethodWithDelay(this, {this, &HittedLevelTargetComponent::ForgetDeath},
                                              settings.SimultaneousDeathDuration);
    levelTarget->ApplyRagdoll();
}

void HittedLevelTargetComponent::ForgetDeath() {
    if (std::exchange(isDeathCounted, false)) --simultaneousDeathCount;
}

void LevelTargetImmortalityComponent::Enable() {
    listening.To(levelTarget->OnShouldSetImmortal, this,
                 &LevelTargetImmortalityComponent::LevelTarget_OnShouldSetImmortal);
}

void LevelTargetImmortalityComponent::Disable() {
    LevelTarget_OnShouldSetImmortal(false);  // the body may serve in another level
}

void LevelTargetImmortalityComponent::LevelTarget_OnShouldSetImmortal(bool immortallityEnabled) {
    if (Engine::Rigidbody* body = levelTarget->StandRigidbody()) body->SetSimulated(!immortallityEnabled);
}

}  // namespace Trazzle
