#include "levels/controllers/LevelSoundProjectileController.h"

#include "levels/flow/Level.h"
#include "levels/shooting/projectiles/Projectile.h"
#include "levels/shooting/projectiles/ProjectileComponent.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void LevelSoundProjectileController::Initialize() {
    ProjectileShotComponent::OnShotProduced.Add(this, &LevelSoundProjectileController::Add);
    ProjectileStayApplyComponent::OnStopProjectile.Add(this, &LevelSoundProjectileController::Remove);
    ProjectileSmashApplyComponent::OnSmashProjectile.Add(this, &LevelSoundProjectileController::Remove);
    Level::OnLevelStateChanged.Add(this, &LevelSoundProjectileController::HandleLevelState);
}

void LevelSoundProjectileController::Deinitialize() {
    ProjectileShotComponent::OnShotProduced.Remove(this, &LevelSoundProjectileController::Add);
    ProjectileStayApplyComponent::OnStopProjectile.Remove(this, &LevelSoundProjectileController::Remove);
    ProjectileSmashApplyComponent::OnSmashProjectile.Remove(this, &LevelSoundProjectileController::Remove);
    Level::OnLevelStateChanged.Remove(this, &LevelSoundProjectileController::HandleLevelState);
    Clear();
}

// The projectiles of the stage before go without a word.
void LevelSoundProjectileController::HandleLevelState(LevelState state) {
    if (state == LevelState::StageChanging) Clear();
}

void LevelSoundProjectileController::Add(Projectile* projectile) {
    projectile->OnShouldDestroy.Add(this, &LevelSoundProjectileController::Remove);
    projectiles.emplace_back(projectile);
    Refresh();
}

void LevelSoundProjectileController::Remove(Projectile* projectile) {
    projectile->OnShouldDestroy.Remove(this, &LevelSoundProjectileController::Remove);
    std::erase(projectiles, Engine::Ref<Projectile>(projectile));
    Refresh();
}

void LevelSoundProjectileController::Clear() {
    for (const Engine::Ref<Projectile>& projectile : projectiles) {
        if (projectile) projectile->OnShouldDestroy.Remove(this, &LevelSoundProjectileController::Remove);
    }
    projectiles.clear();
    Refresh();
    soundGuid = {};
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
