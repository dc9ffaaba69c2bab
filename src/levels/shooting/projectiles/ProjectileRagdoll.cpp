#include "levels/shooting/projectiles/ProjectileRagdoll.h"

#include "core/init/Scheduler.h"
#include "engine/base/Contains.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/looks/ShooterSettings.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/objects/base/LevelTarget.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

void ProjectileApplyRagdollComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectileCollisionNotifier->OnCustomTriggerEnter2D, this,
                 &ProjectileApplyRagdollComponent::Notifier_OnCustomTriggerEnter2D);
}

void ProjectileApplyRagdollComponent::Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidableObject = CollidableObject::Of(other);
    LevelTarget* target = collidableObject ? collidableObject->LevelTarget() : nullptr;
    if (!target || !CanHitTarget(*target, collidableObject->Type())) return;
    PlayHitSound(*target);
    target->ApplyRagdoll();
}

void ProjectileApplyRagdollComponent::PlayHitSound(LevelTarget& target) {
    const Engine::Ref<LevelTarget> heard(&target);
    if (Engine::Contains(heardTargets, heard)) return;
    heardTargets.push_back(heard);
    SoundManager::Instance()->PlayOneShot(IngameData::Settings().projectileSkinsSettings->GetLevelTargetCollisionSfx(
        WeaponTypeExtension::ToWeaponSkinType(currentWeaponType)));
}

bool ProjectileEnemyApplyRagdollComponent::CanHitTarget(const LevelTarget& target, CollidableObjectType type) const {
    return (type == CollidableObjectType::EnemyStand || type == CollidableObjectType::EnemyTrigger) &&
           target.Type() != LevelTargetType::Shooter;
}

bool ProjectileColoredEnemyApplyRagdollComponent::CanHitTarget(const LevelTarget& target,
                                                               CollidableObjectType type) const {
    return ProjectileEnemyApplyRagdollComponent::CanHitTarget(target, type) &&
           ColorTypesSolutions::CanHitEnemy(*mainProjectile, target);
}

void ProjectileShooterApplyRagdollComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileApplyRagdollComponent::Initialize(projectile, weaponType);
    listening.To(projectileCollisionNotifier->OnCustomTriggerExit2D, this,
                 &ProjectileShooterApplyRagdollComponent::Notifier_OnCustomTriggerExit2D);
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { isMinTimeForSelfCollisionPassed = true; }},
                                              IngameData::Settings().shooter->collision.delayToSelfKillAllow);
}

void ProjectileShooterApplyRagdollComponent::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    StopCheckShootersLeft();
    ProjectileApplyRagdollComponent::Deinitialize();
}

bool ProjectileShooterApplyRagdollComponent::CanHitTarget(const LevelTarget& target, CollidableObjectType type) const {
    if (type != CollidableObjectType::EnemyStand || target.Type() != LevelTargetType::Shooter) return false;
    return target.ColorType() == mainProjectile->ColorType() ? AllowSelfColorCollision()
                                                             : ColorTypesSolutions::CanHitShooter();
}

void ProjectileShooterApplyRagdollComponent::Notifier_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidableObject = CollidableObject::Of(other);
    const LevelTarget* target = collidableObject ? collidableObject->LevelTarget() : nullptr;
    const bool isShooter = target && target->Type() == LevelTargetType::Shooter;
    if (!isShooter || target->ColorType() != mainProjectile->ColorType()) return;
    isProjectileExitFromShooter = true;
    StopCheckShootersLeft();
}

void ProjectileShooterApplyRagdollComponent::StopCheckShootersLeft() {
    listening.NoMoreTo(projectileCollisionNotifier->OnCustomTriggerExit2D);
}

}  // namespace Trazzle
