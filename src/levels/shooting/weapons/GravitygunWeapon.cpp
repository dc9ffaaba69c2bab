#include "levels/shooting/weapons/GravitygunWeapon.h"

#include "core/store/CustomDebug.h"
#include "game/content/Content.h"
#include "game/content/ContentManagement.h"
#include "levels/shooting/projectiles/ProjectilePullThrowComponent.h"
#include "presentation/input/TouchManager.h"
#include "presentation/sounds/AudioKeys.h"

namespace Trazzle {

void GravitygunWeapon::Shot(const Trajectory& trajectory) {
    const Engine::Vector2 direction = TrajectoryDirection(trajectory);
    switch (shotState) {
        case ShotState::Pulling:
            SetProjectilesCount(ProjectilesCount() - 1);
            OnShouldThrowObject.Raise(direction);
            shotState = ShotState::Idle;
            break;
        case ShotState::Idle:
            shotState = ShotState::Pulling;  // before the pull, which may miss at once
            Content::Management().CreateProjectile(projectileType, Type(), ShooterColorType::Default, trajectory);
            OnShouldPullObject.Raise(projectilesSpawnRoot.Get(), direction);
            break;
        default:
            Modules::General::CustomDebug::LogFormat("Logic in {0} dont implemented for state {1}", "GravitygunWeapon",
                                                     shotState);
    }
    OnShot.Raise(direction);
    StopSound();
}

void GravitygunWeapon::SubscribeToEvents() {
    listening.To(ProjectilePullThrowComponent::OnPullMiss, this,
                 &GravitygunWeapon::ProjectilePullThrowComponent_OnPullMiss);
    listening.To(AimingEvents::OnStartAiming, this, &GravitygunWeapon::Shooter_OnStartAiming);
    listening.To(TouchManager::OnEnded, this, &GravitygunWeapon::TouchManager_OnEnded);
}

void GravitygunWeapon::Deinitialize() {
    StopSound();
    Weapon::Deinitialize();
}

void GravitygunWeapon::ProjectilePullThrowComponent_OnPullMiss() {
    SetProjectilesCount(ProjectilesCount() - 1);
    shotState = ShotState::Idle;
}

void GravitygunWeapon::Shooter_OnStartAiming() {
    if (shotState != ShotState::Idle) return;
    StopSound();
    soundGuid = SoundManager::Instance()->PlaySound(AudioKeys::Ingame::GRAVYGUNBEAMLOOP, 1, true);
}

void GravitygunWeapon::StopSound() {
    if (SoundManager* sounds = SoundManager::InstanceIfExist()) sounds->StopSound(std::exchange(soundGuid, {}));
}

}  // namespace Trazzle
