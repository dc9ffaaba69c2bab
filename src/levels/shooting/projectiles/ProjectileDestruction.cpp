/*
 * Gives a projectile its ways to end or to stay out of play: a collision, a life time, a laser, a
 * friend's death in a boss level, the shrinking in a bonus level. Each component subscribes
 * through listening in Initialize, after the base has run, and its handler then acts on
 * mainProjectile, at once or through the Scheduler. Delayed calls and tweens are registered under
 * the component itself, so that Deinitialize can stop them by that target before it calls the
 * base.
 */
#include "levels/shooting/projectiles/ProjectileDestruction.h"

#include <algorithm>

#include "core/init/Scheduler.h"
#include "engine/animation/Tweens.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/BonusLevelSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/progress/LevelContext.h"
#include "levels/progress/LevelStages.h"
#include "levels/shooting/weapons/WeaponsSettings.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::Scheduler;

// The effect and sound keys are looked up once, for the skin of the weapon type, so a collision
// only has to play them.
void ProjectileDestroyOnCollisionComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectileCollisionNotifier->OnCustomTriggerEnter2D, this,
                 &ProjectileDestroyOnCollisionComponent::Notifier_OnCustomTriggerEnter2D);
    const WeaponSkinType skin = WeaponTypeExtension::ToWeaponSkinType(weaponType);
    const auto& skins = IngameData::Settings().projectileSkinsSettings;
    effectKeyOnDestroy = skins->GetEffectOnSmashKey(skin);
    soundsEffectKeyOnDestroy = skins->GetDestroySoundEffectKeys(skin);
}

// Two tests in a row. The type must be in typesThatDestroyProjectile, or the colour rule must ask
// for the end; then a physical object must also have data whose type is in
// physicalLevelObjectTypes. With PhysicalObject in the first list and an empty second one, no
// physical object ends the projectile.
bool ProjectileDestroyOnCollisionComponent::IsDestroyedBy(const CollidableObject& collidableObject) const {
    const CollidableObjectType type = collidableObject.Type();
    if (std::ranges::find(typesThatDestroyProjectile, type) == typesThatDestroyProjectile.end() &&
        !ColorTypesSolutions::ShouldDestroyProjectileOnCollision(collidableObject.LevelTarget(),
                                                                 mainProjectile->ColorType()))
        return false;
    if (type != CollidableObjectType::PhysicalObject) return true;
    const PhysicalLevelObject* object = collidableObject.PhysicalLevelObject();
    return object && object->PhysicalData() &&
           std::ranges::find(physicalLevelObjectTypes, object->PhysicalData()->type) != physicalLevelObjectTypes.end();
}

void ProjectileDestroyOnCollisionComponent::Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidableObject = CollidableObject::Of(other);
    if (!collidableObject || !IsDestroyedBy(*collidableObject)) return;
    const Engine::Node& place = mainProjectile->Owner();
    // Effect and sounds come before Destroy, while the owner's place still is that of the hit.
    // Each sound key is played, so an empty list is silent.
    EffectManager::Instance()->PlaySystemOnce(effectKeyOnDestroy, place.Position(), place.Rotation());
    for (const std::string& key : soundsEffectKeyOnDestroy) SoundManager::Instance()->PlayOneShot(key);
    mainProjectile->Destroy();
}

void ProjectileDisableCollidersAfterShotComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    // Off from here on, not just from the shot: the colliders stay disabled while the projectile
    // waits, and until delay has passed after OnShouldShot.
    SetCollidersEnabled(false);
    listening.To(projectile.OnShouldShot, this, &ProjectileDisableCollidersAfterShotComponent::Projectile_OnShouldShot);
}

void ProjectileDisableCollidersAfterShotComponent::Deinitialize() {
    // A call still waiting holds this and would switch the colliders on after the component was
    // deinitialized.
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    ProjectileComponent::Deinitialize();
}

void ProjectileDisableCollidersAfterShotComponent::Projectile_OnShouldShot(const Projectile::Trajectory&) {
    Scheduler::Instance().CallMethodWithDelay(this, {this, [this] { SetCollidersEnabled(true); }}, delay);
}

void ProjectileDisableCollidersAfterShotComponent::SetCollidersEnabled(bool value) {
    for (const auto& collider : collidersToDisable) {
        if (collider) collider->SetEnabled(value);
    }
}

void ProjectileDestroyAfterShotComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileSettingsComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldShot, this, &ProjectileDestroyAfterShotComponent::Projectile_OnShouldShot);
}

void ProjectileDestroyAfterShotComponent::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    ProjectileSettingsComponent::Deinitialize();
}

// Only BulletWeaponSettings give a life time here. Other settings are logged and leave delay as it
// was, 0 at first.
void ProjectileDestroyAfterShotComponent::ApplySettings(const WeaponSettings& settings) {
    if (const auto* bullet = dynamic_cast<const BulletWeaponSettings*>(&settings)) {
        delay = bullet->lifeTime;
    } else {
        Modules::General::CustomDebug::LogFormat("Apply logic for settings {0} not implemented in {1}!",
                                                 settings.Name(), "ProjectileDestroyAfterShotComponent");
    }
}

void ProjectileDestroyAfterShotComponent::Projectile_OnShouldShot(const Projectile::Trajectory&) {
    // Registered under this, not under the projectile, because Deinitialize cancels by this.
    Scheduler::Instance().CallMethodWithDelay(this, {mainProjectile, &Projectile::Destroy}, delay);
}

void ProjectileLaserHitComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileSettingsComponent::Initialize(projectile, weaponType);
    // A former burn may have left its colour on the renderer.
    if (mainRenderer) mainRenderer->SetTint({});
    listening.To(projectile.OnShouldLaserDestroy, this, &ProjectileLaserHitComponent::Projectile_OnShouldLaserDestroy);
}

void ProjectileLaserHitComponent::Deinitialize() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    Engine::Tweens::Kill(this);
    ProjectileSettingsComponent::Deinitialize();
}

void ProjectileLaserHitComponent::ApplySettings(const WeaponSettings& settings) {
    const auto* offered = Ask<IProjectileLaserDelayDestroy>(settings, "IProjectileLaserDelayDestroy");
    if (!offered) return;
    destroyDelay = offered->LaserDestroyDelay();
    colorAnimation = offered->LaserDestroyColorAnimation();
}

// Stops listening first, so a second laser hit can neither restart the burn nor schedule another
// Destroy; Initialize subscribes again. Unless the end is immediate, the tint animation, which is
// handed PlayEffect, and the delayed Destroy run side by side: destroyDelay is not derived from
// the animation. Without a renderer there is no burn and no effect, just the Destroy after
// destroyDelay.
void ProjectileLaserHitComponent::Projectile_OnShouldLaserDestroy(bool isImmediately) {
    listening.NoMoreTo(mainProjectile->OnShouldLaserDestroy);
    if (isImmediately) {
        PlayEffect();
        return mainProjectile->Destroy();
    }
    if (mainRenderer)
        colorAnimation.Play({mainRenderer.Get(), &Engine::SpriteRenderer::SetTint}, this,
                            {this, &ProjectileLaserHitComponent::PlayEffect});
    Scheduler::Instance().CallMethodWithDelay(this, {mainProjectile, &Projectile::Destroy}, destroyDelay);
}

void ProjectileLaserHitComponent::PlayEffect() {
    const Engine::Node& place = mainProjectile->Owner();
    EffectManager::Instance()->PlaySystemOnce("FxProjectileLaserDestroyed", place.Position(), place.Rotation());
}

void ProjectileDestroyBossLevelComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(LevelEvents::OnLevelStateChanged, this,
                 &ProjectileDestroyBossLevelComponent::Level_OnLevelStateChanged);
}

// Does not call Destroy itself but asks the projectile for the immediate laser end. Without a
// level context nothing happens.
void ProjectileDestroyBossLevelComponent::Level_OnLevelStateChanged(LevelState state) {
    const LevelContext* context = Context();
    if (state == LevelState::FriendlyDeath && context && context->IsBossLevel())
        mainProjectile->StartImmediatelyLaserDestroy();
}

void ProjectileDestroyBonusLevelComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(BonusStages::OnStartSpawn, this,
                 &ProjectileDestroyBonusLevelComponent::BonusLevelController_OnStartSpawn);
    listening.To(BonusStages::OnStageBegun, this,
                 &ProjectileDestroyBonusLevelComponent::BonusLevelController_OnStageBegun);
}

void ProjectileDestroyBonusLevelComponent::Deinitialize() {
    // Order matters: completing the tween may write its last scale, so the reset follows it, and
    // the base comes last because the reset needs mainProjectile.
    Engine::Tweens::Complete(this);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    SetInitalScale();
    ProjectileComponent::Deinitialize();
}

void ProjectileDestroyBonusLevelComponent::SetInitalScale() { mainProjectile->Owner().SetLocalScale({1, 1, 1}); }

// Shrinks the projectile without destroying it. The scale before is not remembered: SetInitalScale
// takes 1 on each axis for it.
void ProjectileDestroyBonusLevelComponent::BonusLevelController_OnStartSpawn(int) {
    const VectorAnimation& shrinking = IngameData::Settings().bonusLevelSettings->projectileDestroyAnimation;
    const auto playEffect = [this] {
        EffectManager::Instance()->PlaySystemOnce("FxGUIBonusLevelWeaponDisappear", mainProjectile->Owner().Position());
    };
    // The effect waits for the delay held by the animation's own settings, so one value tunes
    // both.
    Scheduler::Instance().CallMethodWithDelay(this, {this, playEffect}, shrinking.delay);
    shrinking.Play({&mainProjectile->Owner(), &Engine::Node::SetLocalScale}, this);
}

}  // namespace Trazzle
