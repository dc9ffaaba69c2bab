#include "levels/shooting/projectiles/ProjectileSmash.h"

#include "engine/animation/Tweens.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/IngameCamera.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/ColorTypesSolutions.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void ProjectileSmashHandlerComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileCollisionComponent::Initialize(projectile, weaponType);
    const WeaponSkinType skin = WeaponTypeExtension::ToWeaponSkinType(weaponType);
    const auto& skins = IngameData::Settings().projectileSkinsSettings;
    fxKeyOnSmash = skins->GetEffectOnSmashKey(skin);
    sfxKeyOnSmash = skins->GetProjectilesBetweenCollisionSfx(skin);
}

void ProjectileSmashHandlerComponent::Deinitialize() {
    Engine::Tweens::Kill(mainProjectile);
    ProjectileCollisionComponent::Deinitialize();
}

// The physics of breaking are applied here, and once more by whoever hears of it: that is how it tumbles as it should.
void ProjectileSmashHandlerComponent::SmashWithCollidableObject(CollidableObject& collidableObject) {
    if (mainProjectile->IsSpent() || !AllowSmash(collidableObject)) return;
    const Engine::Node& place = mainProjectile->Owner();
    EffectManager::Instance()->PlaySystemOnce(fxKeyOnSmash, place.Position(), place.Rotation());
    SoundManager::Instance()->PlayOneShot(sfxKeyOnSmash);
    VibrationManager::Play(IngameVibrationType::AcidProjectileBroke);
    mainProjectile->Smash(&collidableObject);
    PhysicsSolutions::ApplySmashSettings(*mainProjectile, collidableObject.Owner().Position().XY(),
                                         collidableObject.Type());
    Smash(collidableObject);
}

bool ProjectileSmashComponent::AllowSmash(const CollidableObject& collidableObject) const {
    const Projectile* other = collidableObject.Projectile();
    return collidableObject.Type() == CollidableObjectType::Projectile && other &&
           ColorTypesSolutions::ShouldSmashProjectiles(*mainProjectile, *other);
}

bool ProjectileEnemiesSmashComponent::AllowSmash(const CollidableObject& collidableObject) const {
    const LevelTarget* target = collidableObject.LevelTarget();
    return target && ColorTypesSolutions::ShouldSmashProjectile(*mainProjectile, *target);
}

void ProjectileEnemiesSmashComponent::Smash(CollidableObject& collidableObject) {
    if (LevelTarget* target = collidableObject.LevelTarget()) OnSmash.Raise(target);
}

bool ProjectileObjectsSmashComponent::AllowSmash(const CollidableObject& collidableObject) const {
    const PhysicalLevelObject* object = collidableObject.PhysicalLevelObject();
    if (!object || !object->PhysicalData()) return false;
    const PhysicalLevelObjectType type = object->PhysicalData()->type;
    return type != PhysicalLevelObjectType::Dynamite && type != PhysicalLevelObjectType::Bonus;
}

void ProjectileSmashApplyComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldSmash, this, &ProjectileSmashApplyComponent::Projectile_OnShouldSmash);
}

void ProjectileSmashApplyComponent::Deinitialize() {
    Engine::Tweens::Kill(mainProjectile);
    ProjectileComponent::Deinitialize();
}

void ProjectileSmashApplyComponent::Projectile_OnShouldSmash(CollidableObject* collidableObject) {
    if (!collidableObject) return;
    OnSmashProjectile.Raise(mainProjectile);
    PhysicsSolutions::ApplySmashSettings(*mainProjectile, collidableObject->Owner().Position().XY(),
                                         collidableObject->Type());
}

void ProjectileSmashShakeComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldSmash, this, &ProjectileSmashShakeComponent::Projectile_OnShouldSmash);
}

void ProjectileSmashShakeComponent::Projectile_OnShouldSmash(CollidableObject* collidableObject) {
    const auto& shakes = IngameData::Settings().projectileSmashShakeSettings;
    const auto* shake = collidableObject && shakes ? shakes->FindShake(collidableObject->Type()) : nullptr;
    if (!shake) return;
    listening.NoMoreTo(mainProjectile->OnShouldSmash);
    IngameCamera::Instance()->Shake(*shake, true);
}

}  // namespace Trazzle
