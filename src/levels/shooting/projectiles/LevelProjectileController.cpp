#include "levels/shooting/projectiles/LevelProjectileController.h"

#include <algorithm>

#include "core/pool/PoolManager.h"
#include "engine/base/Contains.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/base/ProjectileComponent.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/projectiles/ProjectileStay.h"

namespace Trazzle {

void LevelProjectileController::Initialize() {
    LevelObjectsFieldController::Initialize();
    listening.To(ProjectileShotComponent::OnShotProduced, this, &LevelProjectileController::AddProjectile);
    listening.To(StageRequests::OnShouldChangeStage, this,
                 &LevelProjectileController::StageLevelTargetComponent_OnShouldChangeStage);
    listening.To(ProjectileStayApplyComponent::OnStopProjectile, this,
                 &LevelProjectileController::AddStoppedProjectile);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this,
                 &LevelProjectileController::AddStoppedProjectile);
}

void LevelProjectileController::Deinitialize() { DestroyActiveProjectiles(); }

void LevelProjectileController::AddProjectile(Projectile* projectile) {
    listening.To(projectile->OnShouldDestroy, this, &LevelProjectileController::RemoveProjectile);
    activeProjectiles.emplace_back(projectile);
}

void LevelProjectileController::AddStoppedProjectile(Projectile* projectile) {
    if (Engine::Contains(activeProjectiles, projectile) && !Engine::Contains(stoppedProjectiles, projectile))
        stoppedProjectiles.emplace_back(projectile);
}

void LevelProjectileController::RemoveProjectile(Projectile* projectile) {
    const Engine::Ref<Projectile> removed(projectile);
    if (std::erase(activeProjectiles, removed) > 0) {
        std::erase(stoppedProjectiles, removed);
        Release(*projectile);
    }
    OnProjectileLeftGameZone.Raise();
}

void LevelProjectileController::DestroyActiveProjectiles() {
    stoppedProjectiles.clear();
    for (const Engine::Ref<Projectile>& projectile : std::exchange(activeProjectiles, {})) {
        if (projectile) Release(*projectile);
    }
}

void LevelProjectileController::Release(Projectile& projectile) {
    projectile.Deinitialize();
    listening.NoMoreTo(projectile.OnShouldDestroy);
    if (Pool::ComponentPool* pool = Pool::PoolManager::Instance().GetComponentPool(&projectile, true, 1))
        pool->Push(&projectile);
}

void LevelProjectileController::OnCheckGameZone() {
    for (size_t i = activeProjectiles.size(); i-- > 0;) {
        Projectile* projectile = i < activeProjectiles.size() ? activeProjectiles[i].Get() : nullptr;
        if (!projectile) continue;
        if (IsOutOfGameZone(projectile->Owner().Position())) {
            projectile->Destroy();
        } else if (projectile->IsFlying() && !projectile->MainRigidbody2D()->IsAwake()) {
            projectile->StopTrajectoryPath();  // it came down on its tail, where nothing ends a flight
        }
    }
}

std::vector<ShooterColorType> LevelProjectileController::ActiveProjectilesColorTypes() const {
    std::vector<ShooterColorType> colors;
    for (const Engine::Ref<Projectile>& projectile : activeProjectiles) colors.push_back(projectile->ColorType());
    return colors;
}

bool LevelProjectileController::IsAnyActiveProjectileExists(ProjectileType type) const {
    return std::any_of(activeProjectiles.begin(), activeProjectiles.end(),
                       [type](const auto& projectile) { return projectile->Type() == type; });
}

bool LevelProjectileController::IsAnyActiveProjectileExists(ShooterColorType colorType) const {
    return std::any_of(activeProjectiles.begin(), activeProjectiles.end(),
                       [colorType](const auto& projectile) { return projectile->ColorType() == colorType; });
}

bool LevelProjectileController::IsAnyActiveProjectileExists(ProjectileType type, ShooterColorType colorType) const {
    return std::any_of(activeProjectiles.begin(), activeProjectiles.end(), [=](const auto& projectile) {
        return projectile->Type() == type && projectile->ColorType() == colorType;
    });
}

}  // namespace Trazzle
