#include "levels/shooting/projectiles/ProjectileStay.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Tweens.h"
#include "game/ILevelControllerService.h"
#include "game/SceneActorLifecycle.h"
#include "game/Settings.h"
#include "game/Shortcuts.h"
#include "game/modes/GameModeExtension.h"
#include "levels/looks/HitMotionSettings.h"
#include "levels/looks/IngameCamera.h"
#include "levels/looks/ProjectileSkinsSettings.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/CollisionUtility.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/walls/MonolithUtility.h"
#include "levels/shooting/projectiles/ProjectileSmash.h"
#include "levels/shooting/weapons/WeaponsSettings.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Engine::Vector2;

void ProjectileStayComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileSettingsComponent::Initialize(projectile, weaponType);
    listening.To(projectileCollisionNotifier->OnCustomTriggerEnter2D, this,
                 &ProjectileStayComponent::Notifier_OnCustomTriggerEnter2D);
    projectile.MainRigidbody2D()->SetSimulated(true);
}

void ProjectileStayComponent::ApplySettings(const WeaponSettings& settings) {
    const auto* sniper = dynamic_cast<const SniperSettings*>(&settings);
    offset = sniper ? sniper->additionalOffsetForMonolithEnter : 0;
}

void ProjectileStayComponent::Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other) {
    CollidableObject* collidableObject = CollidableObject::Of(other);
    Engine::Vector3 position;
    if (!collidableObject || !CanStayProjectileOnCollision(*collidableObject, position)) return;
    mainProjectile->MainRigidbody2D()->SetSimulated(false);
    Engine::Node& place = mainProjectile->Owner();
    EffectManager::Instance()->PlaySystemOnce(FxKeyOnStop(), place.Position(), place.Rotation());
    SoundManager::Instance()->PlayOneShot(SfxKeyOnStop());
    VibrationManager::Play(IngameVibrationType::Ricochet);
    mainProjectile->StopTrajectoryPath();
    place.SetPosition(position);
    if (other.Owner().Get<Engine::Rigidbody>()) TravelWith(other.Owner());
    OnProjectileStay.Raise(mainProjectile);
}

void ProjectileStayComponent::TravelWith(Engine::Node& wall) {
    const auto follow = [this, wall = Engine::Ref<Engine::Node>(&wall),
                         place = wall.ToLocal(mainProjectile->Owner().Position())](float) {
        if (wall) mainProjectile->Owner().SetPosition(wall->ToWorld(place));
    };
    listening.To(SceneActorLifecycle::OnUpdate, this, follow);
}

void ProjectileMonolithStayComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileStayComponent::Initialize(projectile, weaponType);
    wasProjectileSmashed = false;
    const WeaponSkinType skin = WeaponTypeExtension::ToWeaponSkinType(weaponType);
    const auto& skins = IngameData::Settings().projectileSkinsSettings;
    fxKeyOnSmash = skins->GetEffectOnSmashKey(skin);
    sfxKeyOnSmash = skins->GetProjectilesBetweenCollisionSfx(skin);
    listening.To(ProjectileSmashApplyComponent::OnSmashProjectile, this,
                 &ProjectileMonolithStayComponent::ProjectileSmashApplyComponent_OnSmashProjectile);
}

void ProjectileMonolithStayComponent::ProjectileSmashApplyComponent_OnSmashProjectile(Projectile* projectile) {
    if (projectile == mainProjectile) wasProjectileSmashed = true;
}

bool ProjectileMonolithStayComponent::CanStayProjectileOnCollision(CollidableObject& collidableObject,
                                                                   Engine::Vector3& position) {
    const LevelObjectMonolith* monolith = collidableObject.Monolith();
    if (!monolith) {
        if (collidableObject.Type() == CollidableObjectType::Monolith) SmashOn(collidableObject);  // a travelling plank
        return false;
    }
    Engine::Node& place = mainProjectile->Owner();
    const float heading = place.Euler().z * Engine::DegreesToRadians;
    const Vector2 direction{std::cos(heading), std::sin(heading)};
    const auto [left, right] = MonolithUtility::GetLeftAndRightNearPoint(*monolith, mainProjectile->CurrentPosition());
    position = place.Position() + direction * offset;

    // Only from outside, and not along the wall.
    const Vector2 edge = (right - left).XY().Normalized();
    const float along = std::acos(std::clamp(std::abs(Dot(direction, edge)), 0.0f, 1.0f)) * Engine::RadiansToDegrees;
    const bool isStaying =
        CommonUtility::IsDirectedOnAnotherVector(edge, direction) && along > minAngleToStayInMonolith;
    if (!isStaying) SmashOn(collidableObject);
    return isStaying;
}

void ProjectileMonolithStayComponent::SmashOn(CollidableObject& collidableObject) {
    if (wasProjectileSmashed) return;
    const Engine::Node& place = mainProjectile->Owner();
    EffectManager::Instance()->PlaySystemOnce(fxKeyOnSmash, place.Position(), place.Rotation());
    SoundManager::Instance()->PlayOneShot(sfxKeyOnSmash);
    VibrationManager::Play(IngameVibrationType::AcidProjectileBroke);
    mainProjectile->Smash(&collidableObject);
}

void ProjectileQuiverComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(ProjectileStayComponent::OnProjectileStay, this,
                 &ProjectileQuiverComponent::ProjectileStayComponent_OnProjectileStay);
}

void ProjectileQuiverComponent::ProjectileStayComponent_OnProjectileStay(Projectile* projectile) {
    constexpr float duration = 0.5f;
    if (projectile != mainProjectile || !projectile->ProjectileSpriteRoot()) return;
    IngameCamera::Instance()->Shake(Settings<HitMotionSettings>().stuckArrow, false);
    place = projectile->ProjectileSpriteRoot()->LocalPosition();
    Engine::Tweens::Value(0, duration, duration, {this, &ProjectileQuiverComponent::Turn})
        .Ease(Engine::Ease::Linear)
        .Id(this);
}

void ProjectileQuiverComponent::Turn(float seconds) {
    Engine::Node* picture = mainProjectile->ProjectileSpriteRoot();
    if (!picture || !place) return;
    const float angle = 13 * std::exp(-7 * seconds) * std::cos(95 * seconds);
    const Engine::Quaternion turn = Engine::Quaternion::Euler({0, 0, angle});
    picture->SetLocalRotation(turn);
    picture->SetLocalPosition(turn * *place);
}

void ProjectileQuiverComponent::Deinitialize() {
    Engine::Tweens::Kill(this);
    Engine::Node* picture = mainProjectile->ProjectileSpriteRoot();
    if (picture && place) {
        picture->SetLocalRotation({});
        picture->SetLocalPosition(*place);
    }
    ProjectileComponent::Deinitialize();
}

void ProjectileStayApplyComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(projectile.OnShouldStop, this, &ProjectileStayApplyComponent::Projectile_OnShouldStop);
}

ProjectileLevelTargetStuckComponent::ProjectileLevelTargetStuckComponent(CollisionNotifier* notifier)
    : ProjectileCollisionComponent(notifier), enemies(Controllers().Enemies()) {}

void ProjectileLevelTargetStuckComponent::OnTriggerEnter(CollidableObject& collidableObject) {
    if (!mainProjectile->Owner().IsActive()) return;  // the same contact has ended it
    LevelTarget* target = collidableObject.LevelTarget();
    if (!target || !enemies.IsAllEnemiesHitted(mainProjectile->ColorType()) ||
        target->ColorType() != mainProjectile->ColorType() ||
        !CollisionUtility::IsContainsLevelTargetRigidbody(collidableObject))
        return;
    Engine::Rigidbody* body = CollisionUtility::FindLevelTargetRigidbody(collidableObject);
    if (!body) return;
    if (!fixedJoint2D) fixedJoint2D = &body->Owner().Add<Engine::FixedJoint>();
    fixedJoint2D->SetAnchorAutomatic(false);
    fixedJoint2D->SetConnectedAnchor({});
    fixedJoint2D->SetConnectedBody(mainProjectile->MainRigidbody2D());
    fixedJoint2D->SetEnabled(true);
    mainProjectile->StopTrajectoryPath();
    stuckedLimbs = target->GetLimb(*body);
    if (stuckedLimbs)
        listening.To(stuckedLimbs->OnExploded, this, &ProjectileLevelTargetStuckComponent::Limb_OnExploded);
    StopCheckCollisions();
}

void ProjectileLevelTargetStuckComponent::Limb_OnExploded() {
    ForgetLimb();
    if (fixedJoint2D) fixedJoint2D->Destroy();
}

void ProjectileLevelTargetStuckComponent::ForgetLimb() {
    if (stuckedLimbs) listening.NoMoreTo(stuckedLimbs->OnExploded);
    stuckedLimbs = nullptr;
}

void ProjectileLevelTargetStuckComponent::Deinitialize() {
    ForgetLimb();
    if (fixedJoint2D) fixedJoint2D->Destroy();
    ProjectileCollisionComponent::Deinitialize();
}

void ProjectileReboundComponent::Initialize(Projectile& projectile, WeaponType weaponType) {
    ProjectileComponent::Initialize(projectile, weaponType);
    listening.To(collisionNotifier->OnCustomCollisionEnter2D, this,
                 &ProjectileReboundComponent::Notifier_OnCustomCollisionEnter2D);
}

void ProjectileReboundComponent::Notifier_OnCustomCollisionEnter2D(Engine::Node* own,
                                                                   const Engine::Collision& collision) {
    const CollidableObject* collidableObject = CollidableObject::Of(collision);
    if (!collidableObject || std::ranges::find(typesToRebound, collidableObject->Type()) == typesToRebound.end())
        return;
    OnRebound.Raise(mainProjectile);
    const Engine::Vector3 place = !collision.points.empty() ? Engine::Vector3(collision.points.front())
                                  : own                     ? own->Position()
                                                            : mainProjectile->Owner().Position();
    EffectManager::Instance()->PlaySystemOnce("FxRicochetBullet", place);
    VibrationManager::Play(IngameVibrationType::Ricochet);
}

}  // namespace Trazzle
