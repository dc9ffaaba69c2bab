#include "levels/objects/hazards/LaserVisualSpreadComponent.h"

#include <cmath>

#include "engine/base/Contains.h"
#include "game/IngameData.h"
#include "game/SceneActorLifecycle.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/hazards/LaserSettings.h"
#include "levels/objects/hazards/PortalController.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/effects/EffectManager.h"

namespace Trazzle {

namespace {

uint32_t RaycastMask() {
    static const uint32_t mask = ~Engine::Layers::Mask({"Shooter", "Acid"});
    return mask;
}

const LaserSettings* Settings() {
    static const LaserSettings nothing;  // where content has none
    const auto& authored = IngameData::Settings().laserSettings;
    return authored ? authored.Get() : &nothing;
}

}  // namespace

void LaserVisualSpreadComponent::Enable() {
    laserSettings = Settings();
    listening.To(laser->OnShouldDisableLaser, this, &LaserVisualSpreadComponent::DisableLaser);
    listening.To(laser->OnPrepareForCome, this, &LaserVisualSpreadComponent::DisableLaser);
    listening.To(laser->OnStageCame, this, &LaserVisualSpreadComponent::EnableLaser);
    EnableLaser();
}

void LaserVisualSpreadComponent::EnableLaser() {
    if (std::exchange(isShining, true)) return;
    startLineFx.Initialize(laserSettings->startLineFxSettings, laser->FxRoot());
    startLineFx.Play();
    PlayStartRayFx(lineFx, &laser->Owner());
    PlayCollisionFx(lineFxCollision, &laser->Owner());
    for (const LineFx* fx : {&startLineFx, &lineFx}) {
        Engine::Node* place = fx->EffectHandlerTransform();
        if (!place) continue;
        place->SetLocalPosition({});
        place->SetLocalRotation({});
    }
    listening.To(SceneActorLifecycle::OnUpdate, this, &LaserVisualSpreadComponent::SceneActorLifecycle_OnUpdate);
    listening.To(PortalController::OnAllowTeleportRay, this,
                 &LaserVisualSpreadComponent::PortalController_OnAllowTeleportRay);
}

void LaserVisualSpreadComponent::DisableLaser() {
    isShining = false;
    listening.NoMoreTo(SceneActorLifecycle::OnUpdate);
    listening.NoMoreTo(PortalController::OnAllowTeleportRay);
    StopTeleportedRay();
    StopFx(lineFxCollision);
    lineFx.Deinitialize();
    startLineFx.Deinitialize();
}

void LaserVisualSpreadComponent::SceneActorLifecycle_OnUpdate(float) {
    const Engine::Node& origin = laser->FxRoot() ? *laser->FxRoot() : laser->Owner();
    DrawShotDirection(HitFirstObject(origin.Position(), laser->Owner().Right().XY(), false));
}

// Whoever is hit may end the level, and the beam.
float LaserVisualSpreadComponent::HitFirstObject(Vector3 position, Vector2 directionVector, bool isTeleported) {
    Engine::Physics::BoxCast(position.XY(), {laserSettings->shotRendererWidth, 1}, directionVector, hits,
                             Engine::Physics::Unlimited, RaycastMask());
    float distance = laserSettings->defaultRayDistance;
    for (size_t i = 0; i < hits.size(); ++i) {
        const Engine::CastHit hit = hits[i];
        const CollidableObject* collidable = hit.collider ? CollidableObject::Of(*hit.collider) : nullptr;
        if (!collidable) continue;
        if (PortalObject* portal = isTeleported ? nullptr : collidable->PortalObject()) {
            OnShouldTeleportLaser.Raise(*portal, directionVector, Vector3(hit.point), *laser);
            return hit.distance;
        }
        const Meeting meeting = Meet(*hit.collider, *collidable);
        if (meeting == Meeting::Pass) continue;
        if (meeting == Meeting::End) distance = hit.distance;
        break;
    }
    if (!isTeleported) StopTeleportedRay();
    return distance;
}

LaserVisualSpreadComponent::Meeting LaserVisualSpreadComponent::Meet(const Engine::Collider& collider,
                                                                     const CollidableObject& collidable) {
    if (Engine::Contains(StopRayTypes, collidable.Type())) return Meeting::End;
    if (!Engine::Contains(AllowDestroyTypes, collidable.Type())) return Meeting::Ignore;
    const PhysicalLevelObject* object = collidable.PhysicalLevelObject();
    if (object && object->PhysicalData() &&
        Engine::Contains(ExceptedPhysicalLevelObjectTypes, object->PhysicalData()->type))
        return Meeting::End;
    if (LevelTarget* target = collidable.LevelTarget()) target->ApplyRagdoll();
    ILaserDestroyable* victim = FindVictim(collider, collidable);
    if (!victim) return Meeting::Pass;
    const bool isProjectile = collidable.Projectile();
    laser->StartDestroyObject(*victim);
    return isProjectile ? Meeting::Pass : Meeting::End;
}

// Limbs that have come off burn by themselves.
ILaserDestroyable* LaserVisualSpreadComponent::FindVictim(const Engine::Collider& collider,
                                                          const CollidableObject& collidable) {
    if (Projectile* projectile = collidable.Projectile()) return projectile;
    LevelTarget* target = collidable.LevelTarget();
    if (!target) return dynamic_cast<ILaserDestroyable*>(collidable.AnyLevelObject());
    const auto* part = collider.Get<LevelTargetLimbPart>();
    for (const auto& limb : target->Limbs()) {
        if (part && limb && target->IsChoppedOffLimb(limb->RootBoneName()) && limb->ContainLimbPart(part->BoneName()))
            return limb.Get();
    }
    return target;
}

void LaserVisualSpreadComponent::PortalController_OnAllowTeleportRay(LaserLevelObject& teleported, Vector3 position,
                                                                     Vector2 direction) {
    if (&teleported != laser) return;
    teleportPosition = position;
    teleportDirection = direction;
    if (!Engine::Routines::IsRunning(teleportSpreadRoutine))
        teleportSpreadRoutine = SceneActorLifecycle::PlayFiberlet(TeleportSpreadRoutine());
}

// It ends with its effect, which its own first hit may take away.
Engine::Routine LaserVisualSpreadComponent::TeleportSpreadRoutine() {
    const Engine::Ref<LaserLevelObject> self(laser);
    PlayStartRayFx(teleportSpreadLineFx, nullptr);
    PlayCollisionFx(teleportLineFxCollision, nullptr);
    PlayCollisionFx(teleportStartLineFxCollision, nullptr);
    do {
        SpreadTeleportedRay();
        co_await Engine::NextFrame();
    } while (self && teleportSpreadLineFx.EffectHandlerTransform());
}

void LaserVisualSpreadComponent::SpreadTeleportedRay() {
    const float angle = 90 + std::atan2(-teleportDirection.x, teleportDirection.y) * Engine::RadiansToDegrees;
    if (Engine::Node* place = teleportSpreadLineFx.EffectHandlerTransform()) {
        place->SetPosition(teleportPosition);
        place->SetLocalRotation(Engine::Quaternion::Euler({0, 0, angle}));
    }
    const float distance = HitFirstObject(teleportPosition, teleportDirection, true);
    teleportSpreadLineFx.RecalculateDistance(distance);
    SetCollisionFxPosition(teleportLineFxCollision, teleportSpreadLineFx, distance);
    SetCollisionFxPosition(teleportStartLineFxCollision, teleportSpreadLineFx, 0);
}

void LaserVisualSpreadComponent::StopTeleportedRay() {
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(teleportSpreadRoutine, {}));
    StopFx(teleportLineFxCollision);
    StopFx(teleportStartLineFxCollision);
    teleportSpreadLineFx.Deinitialize();
}

void LaserVisualSpreadComponent::DrawShotDirection(float distance) {
    lineFx.RecalculateDistance(distance);
    startLineFx.RecalculateDistance(distance);
    SetCollisionFxPosition(lineFxCollision, lineFx, distance);
}

void LaserVisualSpreadComponent::SetCollisionFxPosition(const EffectLoan& collisionHandler, const LineFx& rayFx,
                                                        float distance) const {
    const Engine::Node* ray = rayFx.EffectHandlerTransform();
    if (!collisionHandler || !ray) return;
    collisionHandler->Owner().SetPosition(ray->Position() +
                                          ray->Right() * (laserSettings->collisionFxOffset + distance));
    collisionHandler->Owner().SetRotation(ray->Rotation());
}

void LaserVisualSpreadComponent::PlayStartRayFx(LineFx& ray, Engine::Node* parent) const {
    ray.Initialize(laserSettings->rayLineFxSettings, parent);
    ray.Play();
}

void LaserVisualSpreadComponent::PlayCollisionFx(EffectLoan& collisionHandler, Engine::Node* parent) {
    StopFx(collisionHandler);
    collisionHandler = EffectManager::Instance()->CreateSystem("FxObjectLaserWallCollision", false, {}, {}, parent,
                                                               TransformMode::World, false);
    if (collisionHandler) collisionHandler->Play(true, true);
}

void LaserVisualSpreadComponent::StopFx(EffectLoan& handler) {
    EffectManager::Instance()->ReturnHandlerToPool(std::exchange(handler, {}));
}

}  // namespace Trazzle
