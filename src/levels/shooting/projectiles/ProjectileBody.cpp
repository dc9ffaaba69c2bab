#include "levels/shooting/projectiles/ProjectileBody.h"

#include <algorithm>

#include "game/modes/GameModeExtension.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/physical/PhysicsCalculation.h"
#include "levels/shooting/weapons/WeaponsSettings.h"
#include "presentation/sounds/SoundGroupKeys.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

void ProjectileCollisionComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectileCollisionNotifier->OnCustomTriggerEnter2D, this,
                 &ProjectileCollisionComponent::Notifier_OnCustomTriggerEnter2D);
    listening.To(projectileCollisionNotifier->OnCustomCollisionEnter2D, this,
                 &ProjectileCollisionComponent::Notifier_OnCustomCollisionEnter2D);
    projectile.MainRigidbody2D()->SetSimulated(true);
}

void ProjectileCollisionComponent::StopCheckCollisions() {
    listening.NoMoreTo(projectileCollisionNotifier->OnCustomTriggerEnter2D);
    listening.NoMoreTo(projectileCollisionNotifier->OnCustomCollisionEnter2D);
}

void ProjectileCollisionComponent::Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    if (CollidableObject* collidableObject = CollidableObject::Of(other)) OnTriggerEnter(*collidableObject);
}

void ProjectileCollisionComponent::Notifier_OnCustomCollisionEnter2D(Engine::Node*,
                                                                     const Engine::Collision& collision) {
    if (CollidableObject* collidableObject = CollidableObject::Of(collision)) OnCollisionEnter(*collidableObject);
}

void ProjectileCircleColliderComponent::ApplySettings(const WeaponSettings& settings) {
    if (!circleCollider2D) return;
    if (circleCollider2D->IsTrigger()) {
        if (const auto* offered =
                Ask<IProjectileTriggerColliderRadiusSettings>(settings, "IProjectileTriggerColliderRadiusSettings"))
            circleCollider2D->SetRadius(offered->TriggerColliderRadius());
    } else if (const auto* offered = Ask<IProjectilePhysicsColliderRadiusSettings>(
                   settings, "IProjectilePhysicsColliderRadiusSettings")) {
        circleCollider2D->SetRadius(offered->PhysicsColliderRadius());
    }
}

void ProjectileRigidbodySettingsComponent::ApplySettings(const WeaponSettings& settings) {
    const auto* offered = Ask<IProjectilePhysicsSettings>(settings, "IProjectilePhysicsSettings");
    if (!offered) return;
    mainProjectile->MainRigidbody2D()->SetMass(offered->Mass());
    mainProjectile->MainRigidbody2D()->SetGravityScale(offered->GravityScale());
}

void ProjectilePhysicsMaterialComponent::ApplySettings(const WeaponSettings& settings) {
    const auto* offered = Ask<IProjectilePhysicsMaterialSettings>(settings, "IProjectilePhysicsMaterialSettings");
    if (!offered) return;
    Engine::PhysicsMaterial material;
    material.friction = offered->Friction();
    material.bounciness = offered->Bounciness();
    mainProjectile->MainRigidbody2D()->SetMaterial(material);
}

ProjectileShaftComponent::ProjectileShaftComponent(const CollisionNotifier* notifier)
    : shaft(notifier ? notifier->Owner().Get<Engine::Collider>() : nullptr) {}

void ProjectileShaftComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    SetSolid(false);
    listening.To(projectile.OnShouldSmash, this, &ProjectileShaftComponent::Projectile_OnShouldSmash);
    listening.To(projectile.OnShouldStop, this, &ProjectileShaftComponent::Projectile_OnShouldStop);
}

void ProjectileShaftComponent::SetSolid(bool value) {
    if (shaft) shaft->SetTrigger(!value);
}

void ProjectileCollisionVelocitySaveComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                 &ProjectileCollisionVelocitySaveComponent::Notifier_OnCustomCollisionEnter2D);
    listening.To(ProjectileShotComponent::OnShotProduced, this,
                 &ProjectileCollisionVelocitySaveComponent::ProjectileShotComponent_OnShotProduced);
}

void ProjectileCollisionVelocitySaveComponent::Deinitialize() {
    previousFrameRigidbody.Deinitialize();
    ProjectileComponent::Deinitialize();
}

void ProjectileCollisionVelocitySaveComponent::ProjectileShotComponent_OnShotProduced(Projectile* projectile) {
    if (projectile == mainProjectile) previousFrameRigidbody.Initialize();
}

void ProjectileCollisionVelocitySaveComponent::Notifier_OnCustomCollisionEnter2D(Engine::Node*,
                                                                                 const Engine::Collision&) {
    Engine::Rigidbody& body = *mainProjectile->MainRigidbody2D();
    body.SetVelocity(body.Velocity().Normalized() * previousFrameRigidbody.Velocity().Length());
}

// An arrow rings on metal only.
static std::string ReboundKey(const Projectile& projectile, const CollidableObject& hit) {
    const PhysicalLevelObject* object = hit.PhysicalLevelObject();
    const bool isMetal =
        object && object->PhysicalData() && object->PhysicalData()->type == PhysicalLevelObjectType::Metal;
    const bool rings = projectile.Type() != ProjectileType::Arrow || isMetal;
    return rings ? SoundGroupKeys::RandomRicochetKey() : SoundGroupKeys::RandomArrowWallKey();
}

void ProjectileSfxCollisionComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                 &ProjectileSfxCollisionComponent::Notifier_OnCustomCollisionEnter2D);
}

void ProjectileSfxCollisionComponent::Notifier_OnCustomCollisionEnter2D(Engine::Node*,
                                                                        const Engine::Collision& collision) {
    const CollidableObject* collidableObject = CollidableObject::Of(collision);
    if (!collidableObject) return;
    SoundManager& sounds = *SoundManager::Instance();
    if (std::ranges::find(typesToRebound, collidableObject->Type()) != typesToRebound.end())
        sounds.PlayOneShot(ReboundKey(*mainProjectile, *collidableObject));
    if (collidableObject->LevelTarget())
        sounds.PlayOneShot(IngameData::Settings().projectileSkinsSettings->GetLevelTargetCollisionSfx(
            WeaponTypeExtension::ToWeaponSkinType(currentWeaponType)));
}

void WeaponTriggerImpuls::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileSettingsComponent::Initialize(projectile, weaponType);
    listening.To(collisionNotifier->OnCustomTriggerEnter2D, this,
                 &WeaponTriggerImpuls::Notifier_OnCustomTriggerEnter2D);
}

void WeaponTriggerImpuls::ApplySettings(const WeaponSettings& settings) {
    if (const auto* offered = Ask<IProjectileImpulsMagnitudeSetting>(settings, "IProjectileImpulsMagnitudeSetting"))
        impulsMagnitude = offered->ImpulsMagnitude();
}

void WeaponTriggerImpuls::Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    const CollidableObject* collidableObject = CollidableObject::Of(other);
    PhysicalLevelObject* object = collidableObject ? collidableObject->PhysicalLevelObject() : nullptr;
    if (!object || !CanTakeCollision(*object) || mainProjectile->IsSpent()) return;
    const Engine::Vector2 impuls = PhysicsCalculation::GetCollisionImpulsForObject(mainProjectile, impulsMagnitude);
    object->AddImpuls(mainProjectile->PreviousFrameRigidbody2D()->Position(), impuls);
    if (!OnShouldLog.IsEmpty())
        OnShouldLog.Raise(Engine::Format("Projectile hit {0}. Impuls to add {1}", object->Name(), impuls.Length()));
}

bool SniperTriggerImpuls::CanTakeCollision(const PhysicalLevelObject& object) const {
    return object.PhysicalData() && object.PhysicalData()->type != PhysicalLevelObjectType::Wood;
}

}  // namespace Trazzle
