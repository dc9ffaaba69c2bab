#include "levels/objects/physical/PhysicsCalculation.h"

#include <algorithm>
#include <limits>
#include <numbers>

#include "engine/physics/Physics.h"
#include "game/IngameData.h"
#include "levels/objects/base/CommonLevelTargetSettings.h"
#include "levels/objects/base/LevelTarget.h"
#include "levels/objects/base/Projectile.h"
#include "levels/objects/physical/ArcAimSettings.h"
#include "levels/objects/physical/CommonPhysicalObjectsSettings.h"
#include "levels/objects/physical/PhysicalLevelObject.h"
#include "levels/objects/physical/ProjectileSmashSettings.h"
#include "levels/objects/walls/CommonMonolithSettings.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

using Engine::Vector2;

namespace {

// A limb's bodies together with what hits them: the mean mass, and the sum of the limb's velocities.
struct LimbBodies {
    float mass;
    Vector2 velocity;
    int count = 1;

    LimbBodies(const LevelTargetLimb& limb, const LevelTarget& target, float otherMass) : mass(otherMass) {
        for (const std::string& bone : limb.PartsBonesNames()) {
            const Engine::Rigidbody* body = target.Ragdoll2D() ? target.Ragdoll2D()->BodyOf(bone) : nullptr;
            if (!body) continue;
            mass += body->Mass();
            velocity = velocity + VelocityBefore(*body, target);
            ++count;
        }
    }
    // What stopped the limb has taken its speed already.
    static Vector2 VelocityBefore(const Engine::Rigidbody& body, const LevelTarget& target) {
        const PreviousFrameRigidbody2D* before =
            target.RigidbodyPairs() ? target.RigidbodyPairs()->GetPreviousRigidbody(&body) : nullptr;
        return before ? before->Velocity() : body.Velocity();
    }
    float MeanMass() const { return mass / static_cast<float>(count); }
};

float FlyTime(float height, const ArcAimSettings& aim) {
    const float range = aim.distanceForMaxFlyTime - aim.distanceForMinFlyTime;
    const float share = range != 0 ? Engine::Clamp01((std::abs(height) - aim.distanceForMinFlyTime) / range) : 0;
    return Engine::Lerp(aim.minProjectileFlyTime, aim.maxProjectileFlyTime,
                        AnimationUtility::LinearCurve().Evaluate(share));
}

float WallMass() {
    const auto& wall = IngameData::Settings().monolith;
    return wall ? wall->mass : 0;
}

}  // namespace

float PhysicsCalculation::GetImpulsMagnitude(const PreviousFrameRigidbody2D& a, const PreviousFrameRigidbody2D& b) {
    return (a.Mass() + b.Mass()) / 2 * (a.Velocity() - b.Velocity()).Length();
}

float PhysicsCalculation::GetImpulsMagnitudeWithMonolith(const PreviousFrameRigidbody2D& body) {
    return (body.Mass() + WallMass()) / 2 * body.Velocity().Length();
}

float PhysicsCalculation::GetImpulsFromEnemy(const PreviousFrameRigidbody2D& object,
                                             const PreviousFrameRigidbody2D& enemy, float enemyMass) {
    const auto& settings = IngameData::Settings().levelTarget;
    return (object.Velocity() - enemy.Velocity()).Length() * enemyMass *
           (settings ? settings->physicalObjectDamageMultiplier : 1);
}

Vector2 PhysicsCalculation::GetCollisionImpulsForObject(const Projectile* projectile, float impulsMagnitude) {
    if (!projectile || !projectile->PreviousFrameRigidbody2D()) return {};
    return projectile->PreviousFrameRigidbody2D()->Velocity().Normalized() * impulsMagnitude;
}

float PhysicsCalculation::CalculateLimbReceivedPureDamage(const PhysicalLevelObject& object,
                                                          const LevelTargetLimb& limb, const LevelTarget& target) {
    if (!object.Rigidbody2D() || !object.PreviousFrameRigidbody2D()) return 0;
    const LimbBodies bodies(limb, target, object.Rigidbody2D()->Mass());
    return bodies.MeanMass() * (object.PreviousFrameRigidbody2D()->Velocity() - bodies.velocity).Length();
}

float PhysicsCalculation::CalculateLimbReceivedDamage(const PhysicalLevelObject& object, const LevelTargetLimb& limb,
                                                      const LevelTarget& target) {
    const auto& settings = IngameData::Settings().physicalObject;
    const PhysicalLevelObjectData* kind = object.PhysicalData();
    const float multiplier = settings && kind ? settings->GetDamageImpulsMultiplier(*kind) : 1;
    return CalculateLimbReceivedPureDamage(object, limb, target) * multiplier;
}

float PhysicsCalculation::CalculateLimbReceivedDamageForChopOffAll(const PhysicalLevelObject& object,
                                                                   const LevelTargetLimb& limb,
                                                                   const LevelTarget& target) {
    const auto& settings = IngameData::Settings().physicalObject;
    const PhysicalLevelObjectData* kind = object.PhysicalData();
    const float multiplier = settings && kind ? settings->GetAllLimbsChopOffDamageImpulsMultiplier(*kind) : 1;
    return CalculateLimbReceivedPureDamage(object, limb, target) * multiplier;
}

float PhysicsCalculation::CalculateLimbReceivedDamageFromMonolit(const LevelTargetLimb& limb,
                                                                 const LevelTarget& target) {
    const LimbBodies bodies(limb, target, WallMass());
    const auto& wall = IngameData::Settings().monolith;
    return (wall ? wall->damageConversionImpulsMultiplier : 0) * bodies.MeanMass() * bodies.velocity.Length();
}

float PhysicsCalculation::CalculateLimbDamageFromRigidbody(const LevelTargetLimb& limb, const LevelTarget& target,
                                                           const Engine::Rigidbody* other) {
    if (!other) return 0;
    const LimbBodies bodies(limb, target, other->Mass());
    const auto& settings = IngameData::Settings().levelTarget;
    return (settings ? settings->limbPartDamageReceiveImpulsMultiplier : 1) * bodies.MeanMass() *
           (other->Velocity() - bodies.velocity).Length();
}

float PhysicsCalculation::AverageLimbVelocityMagnitude(const LevelTargetLimb& limb, const LevelTarget& target) {
    float sum = 0;
    int count = 0;
    for (const std::string& bone : limb.PartsBonesNames()) {
        const Engine::Rigidbody* body = target.Ragdoll2D() ? target.Ragdoll2D()->BodyOf(bone) : nullptr;
        if (!body) continue;
        sum += body->Velocity().Length();
        ++count;
    }
    return count > 0 ? sum / static_cast<float>(count) : 0;
}

float PhysicsCalculation::CalculateAcceleration(float beginVelocity, float endVelocity, float time) {
    return (endVelocity - beginVelocity) / std::max(time, std::numeric_limits<float>::denorm_min());
}

float PhysicsCalculation::CalculateAutoAimProjectileSpeed(Vector2 aimVector, const ArcAimSettings& aimSettings,
                                                          float gravityScale) {
    const float time = FlyTime(aimVector.y, aimSettings);
    return aimVector.x / time / std::cos(CalculateAngle(aimVector, aimSettings, gravityScale));
}

float PhysicsCalculation::CalculateAngle(Vector2 direction, const ArcAimSettings& aimSettings, float gravityScale) {
    const float time = FlyTime(direction.y, aimSettings);
    const float fall = time * time * Engine::Physics::Gravity().y * gravityScale;
    const float angle = std::atan((2 * direction.y - fall) / (2 * std::abs(direction.x)));
    return direction.x < 0 ? std::numbers::pi_v<float> - angle : angle;
}

void PhysicsSolutions::ApplySmashSettings(Projectile& projectile, Vector2 smashPosition,
                                          CollidableObjectType smashType) {
    static const ProjectileSmashSettings::Data nothing;
    const auto& settings = IngameData::Settings().projectileSmashSettings;
    const ProjectileSmashSettings::Data* found = settings ? settings->Find(smashType) : nullptr;
    const ProjectileSmashSettings::Data& smash = found ? *found : nothing;
    Engine::Rigidbody& body = *projectile.MainRigidbody2D();
    body.SetVelocity(body.Velocity() * smash.savedVelocityPart);
    body.SetAngularVelocity(0);
    const Vector2 away = (projectile.PreviousFrameRigidbody2D()->Position().XY() - smashPosition).Normalized();
    body.AddTorqueImpulse(smash.torque);
    body.AddImpulse(away * smash.aditionalSmashForce);
    if (found)
        smash.gravityScaleAnimation.Play({&body, &Engine::Rigidbody::SetGravityScale}, &projectile).InPhysicsStep();
}

}  // namespace Trazzle
