#include "levels/controllers/LevelSoundProjectileController.h"

#include "core/init/Scheduler.h"
#include "game/ILevelControllerService.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "levels/progress/LevelContext.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "levels/targets/LevelTargetController.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void LevelSoundProjectileController::Initialize() {
    listening.To(ProjectileShotComponent::OnShotProduced, this, &LevelSoundProjectileController::Add);
    listening.To(ProjectileStayApplyComponent::OnStopProjectile, this, &LevelSoundProjectileController::Remove);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this, &LevelSoundProjectileController::Remove);
    listening.To(LevelEvents::OnLevelStateChanged, this, &LevelSoundProjectileController::HandleLevelState);
    listening.To(Controllers().Target().OnTargetHitted, this, [this](LevelTargetType) { isMiss = false; });
}

void LevelSoundProjectileController::Deinitialize() { Clear(); }

// The projectiles of the stage before go without a word.
void LevelSoundProjectileController::HandleLevelState(LevelState state) {
    if (state == LevelState::StageChanging) Clear();
}

void LevelSoundProjectileController::Add(Projectile* projectile) {
    listening.To(projectile->OnShouldDestroy, this, &LevelSoundProjectileController::Remove);
    if (projectiles.empty()) isMiss = true;
    projectiles.emplace_back(projectile);
    Refresh();
}

void LevelSoundProjectileController::Remove(Projectile* projectile) {
    listening.NoMoreTo(projectile->OnShouldDestroy);
    const bool wasFlying = std::erase(projectiles, Engine::Ref<Projectile>(projectile)) > 0;
    Refresh();
    if (!wasFlying || !projectiles.empty()) return;
    constexpr float secondsToSeeIt = 0.5f;
    Scheduler::Instance().CallMethodWithDelay(this, {this, &LevelSoundProjectileController::Laugh}, secondsToSeeIt);
}

void LevelSoundProjectileController::Clear() {
    for (const Engine::Ref<Projectile>& projectile : projectiles) {
        if (projectile) listening.NoMoreTo(projectile->OnShouldDestroy);
    }
    projectiles.clear();
    Refresh();
    soundGuid = {};
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
}

void LevelSoundProjectileController::Laugh() {
    const LevelContext& context = *Context();
    if (isMiss && projectiles.empty() && context.Mode() == GameMode::Draw && !context.IsBossLevel() &&
        !context.IsBonusLevel())
        SoundManager::Instance()->PlaySound(SoundGroupKeys::RandomEnemyLaughKey());
}

void LevelSoundProjectileController::Refresh() {
    SoundManager* sounds = SoundManager::Instance();
    if (projectiles.empty()) {
        sounds->StopSound(soundGuid);
    } else if (!sounds->IsActive(soundGuid)) {
        soundGuid = sounds->PlaySound(AudioKeys::Ingame::DART_FLYING_LOOP, 1, true);
    }
}

}  // namespace Trazzle
