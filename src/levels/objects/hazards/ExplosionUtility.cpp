#include "levels/objects/hazards/ExplosionUtility.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "engine/base/Contains.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "game/IngameData.h"
#include "levels/looks/IngameCamera.h"
#include "levels/objects/base/CollidableObject.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "presentation/device/VibrationManager.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/SoundManager.h"

namespace Trazzle {

using Modules::General::CustomDebug;

namespace {

void SwitchOffJoint(const Engine::Rigidbody& body) {
    if (auto* joint = body.Get<Engine::Joint>()) joint->SetEnabled(false);
}

// The bones of one limb, without those of the limbs that begin on it.
bool BelongsToLimb(const Engine::Bone* bone, const std::string& root, const LevelTarget& target) {
    for (; bone; bone = bone->Parent()) {
        if (bone->Name() == root) return true;
        const auto isOther = [bone](const auto& limb) { return limb && limb->RootBoneName() == bone->Name(); };
        if (std::ranges::any_of(target.Limbs(), isOther)) return false;
    }
    return false;
}

}  // namespace

ExplosionUtility::Reached ExplosionUtility::FindReached(const Engine::Node& explosion, const ExplosionData& data,
                                                        Colliders& castColliders,
                                                        const Engine::Collider* exceptedCollider) {
    Engine::Physics::CircleOverlap(explosion.Position().XY(), data.radius, castColliders,
                                   DynamiteSettings::ExplosionMask());
    if (castColliders.size() > MaxColliders) castColliders.resize(MaxColliders);
    Reached reached;
    for (const auto& collider : castColliders) {
        if (collider.Get() == exceptedCollider) continue;
        CollidableObject* collidable = CollidableObject::Of(*collider);
        if (collidable && Engine::Contains(DynamiteSettings::ExplosibleTypes, collidable->Type()))
            reached.emplace_back(collidable);
    }
    // Friends first: whoever hits the last enemy and a friend with one blast has lost the friend.
    std::ranges::stable_partition(reached, [](const auto& collidable) {
        const LevelTarget* target = TargetOf(collidable.Get());
        return target && LevelTargetTypeExtension::IsFriendly(target->Type());
    });
    return reached;
}

LevelTarget* ExplosionUtility::TargetOf(const CollidableObject* collidable) {
    if (!collidable) return nullptr;
    const bool isFigure = collidable->Type() == CollidableObjectType::EnemyTrigger ||
                          collidable->Type() == CollidableObjectType::EnemyStand;
    return isFigure ? collidable->LevelTarget() : nullptr;
}

bool ExplosionUtility::IsFallen(const LevelTarget& target) {
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    return ragdoll && ragdoll->IsActive();
}

Engine::Rigidbody* ExplosionUtility::BodyOf(const LevelTarget& target, const LevelTargetLimbPart* part) {
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    return ragdoll && part ? ragdoll->BodyOf(part->BoneName()) : nullptr;
}

// An explosion that this one sets off may have thrown something out of the level meanwhile.
void ExplosionUtility::ApplyExplodeAtPhysicsObjects(const Reached& reached, const Engine::Node& explosion,
                                                    const ExplosionData& data) {
    for (const auto& collidable : reached) {
        if (!collidable || collidable->Type() != CollidableObjectType::PhysicalObject) continue;
        PhysicalLevelObject* object = collidable->PhysicalLevelObject();
        if (!object || !object->Owner().IsActive()) continue;
        const bool isDynamite =
            object->PhysicalData() && object->PhysicalData()->type == PhysicalLevelObjectType::Dynamite;
        if (isDynamite || object->Strength() <= data.damage) {
            object->DestroyObject();
        } else if (Engine::Rigidbody* body = object->Rigidbody2D()) {
            body->AddImpulse(GetExplosionForce(explosion, body->Owner(), data, data.explosionForce));
        }
    }
}

void ExplosionUtility::ApplyExplodeAtBodies(const Bodies& bodies, const Engine::Node& explosion,
                                            const ExplosionData& data) {
    for (const auto& body : bodies) {
        if (!body) continue;
        body->SetVelocity({});
        body->SetAngularVelocity(0);
        body->AddImpulse(GetExplosionForce(explosion, body->Owner(), data, data.enemyExplosionForce));
    }
}

void ExplosionUtility::PlayExplosion(const Engine::Node& explosion, const std::string& soundKey) {
    EffectManager::Instance()->PlaySystemOnce("FxObjectBombExplosion", explosion.Position(), explosion.Rotation());
    SoundManager::Instance()->PlayOneShot(soundKey);
    VibrationManager::Play(IngameVibrationType::DynamiteExplosion);
    if (const auto& shakes = IngameData::Settings().cameraShakeSettings)
        IngameCamera::Instance()->Shake(shakes->dynamiteExplosion, true);
}

Engine::Vector2 ExplosionUtility::GetExplosionForce(const Engine::Node& explosion, const Engine::Node& affected,
                                                    const ExplosionData& data, float force) {
    const Engine::Vector2 way = affected.Position().XY() - explosion.Position().XY();
    const float closeness = data.radius > 0 ? std::max(1 - way.Length() / data.radius, 0.0f) : 0;
    return way.Normalized() * (data.distanceDependence.Evaluate(closeness) * force);
}

void ExplosionUtility::ExplodeLimb(const std::string& boneName, LevelTarget& target) {
    const auto limb = std::ranges::find_if(
        target.Limbs(), [&boneName](const auto& one) { return one && one->RootBoneName() == boneName; });
    if (limb == target.Limbs().end()) return CustomDebug::Log("Not found explosive limb with name: " + boneName);
    Engine::Skeleton* pose = target.SkeletonAnimation() ? target.SkeletonAnimation()->Pose() : nullptr;
    if (!pose || !pose->FindBone(boneName))
        return CustomDebug::Log("Not found data with name = " + boneName + ", " + (*limb)->RootBoneName());
    for (Engine::Slot& slot : pose->Slots()) {
        if (BelongsToLimb(&slot.Owner(), boneName, target)) slot.SetAttachment("");
    }
    const Engine::Ragdoll* ragdoll = target.Ragdoll2D();
    if (const Engine::Rigidbody* root = ragdoll ? ragdoll->BodyOf(boneName) : nullptr) SwitchOffJoint(*root);
    for (const auto& part : (*limb)->LimbParts()) {
        if (!part) continue;
        if (part->MainCollider()) part->MainCollider()->SetEnabled(false);
        Engine::Rigidbody* body = ragdoll ? ragdoll->BodyOf(part->BoneName()) : nullptr;
        if (!body) continue;
        body->SetSimulated(false);
        SwitchOffJoint(*body);
        body->Owner().SetActive(false);
    }
    (*limb)->MarkLimbExploded();
    target.MarkLimbExploded(boneName);
}

}  // namespace Trazzle
