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
    listening.To(ProjectileShotComponent::OnShotProduced, this, &LevelSoundProjectileController::Add);
    listening.To(ProjectileStayApplyComponent::OnStopProjectile, this, &LevelSoundProjectileController::Remove);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this, &LevelSoundProjectileController::Remove);
    listening.To(Level::OnLevelStateChanged, this, &LevelSoundProjectileController::HandleLevelState);
}

void LevelSoundProjectileController::Deinitialize() { Clear(); }

// The projectiles of the stage before go without a word.
void LevelSoundProjectileController::HandleLevelState(LevelState state) {
    if (state == LevelState::StageChanging) Clear();
}

void LevelSoundProjectileController::Add(Projectile* projectile) {
    listening.To(projectile->OnShouldDestroy, this, &LevelSoundProjectileController::Remove);
    projectiles.emplace_back(projectile);
    Refresh();
}

void LevelSoundProjectileController::Remove(Projectile* projectile) {
    listening.NoMoreTo(projectile->OnShouldDestroy);
    std::erase(projectiles, Engine::Ref<Projectile>(projectile));
    Refresh();
}

void LevelSoundProjectileController::Clear() {
    for (const Engine::Ref<Projectile>& projectile : projectiles) {
        if (projectile) listening.NoMoreTo(projectile->OnShouldDestroy);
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
