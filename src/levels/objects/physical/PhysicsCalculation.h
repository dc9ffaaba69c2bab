#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/types/CollidableObjectType.h"

namespace Trazzle {

class LevelTarget;
class LevelTargetLimb;
class PhysicalLevelObject;
class PreviousFrameRigidbody2D;
class Projectile;
struct ArcAimSettings;

// How hard things hit each other. Contacts are reported when the bodies have bounced already, so most of this asks how
// they moved one step before.
struct PhysicsCalculation {
    static float GetImpulsMagnitude(const PreviousFrameRigidbody2D& a, const PreviousFrameRigidbody2D& b);
    static float GetImpulsMagnitude(Engine::Vector2 velocity, float mass) { return velocity.Length() * mass; }
    static float GetImpulsMagnitudeWithMonolith(const PreviousFrameRigidbody2D& body);
    static float GetImpulsFromEnemy(const PreviousFrameRigidbody2D& object, const PreviousFrameRigidbody2D& enemy,
                                    float enemyMass);
    // Along the projectile's way.
    static Engine::Vector2 GetCollisionImpulsForObject(const Projectile* projectile, float impulsMagnitude);
    static Engine::Vector2 GetLimbPartImpuls(const Projectile& projectile, float impulsMagnitude) {
        return GetCollisionImpulsForObject(&projectile, impulsMagnitude);
    }

    // What a limb takes from an object, a wall or another body.
    static float CalculateLimbReceivedPureDamage(const PhysicalLevelObject& object, const LevelTargetLimb& limb,
                                                 const LevelTarget& target);
    static float CalculateLimbReceivedDamage(const PhysicalLevelObject& object, const LevelTargetLimb& limb,
                                             const LevelTarget& target);
    // The measure for a blow that takes all limbs off.
    static float CalculateLimbReceivedDamageForChopOffAll(const PhysicalLevelObject& object,
                                                          const LevelTargetLimb& limb, const LevelTarget& target);
    static float CalculateLimbReceivedDamageFromMonolit(const LevelTargetLimb& limb, const LevelTarget& target);
    static float CalculateLimbDamageFromRigidbody(const LevelTargetLimb& limb, const LevelTarget& target,
                                                  const Engine::Rigidbody* other);
    static float AverageLimbVelocityMagnitude(const LevelTargetLimb& limb, const LevelTarget& target);

    static float CalculateAcceleration(float beginVelocity, float endVelocity, float time);

    // The throw that comes down on a point, given from where it begins. The higher the point, the longer the flight.
    static float CalculateAutoAimProjectileSpeed(Engine::Vector2 aimVector, const ArcAimSettings& aimSettings,
                                                 float gravityScale);
    // Radians.
    static float CalculateAngle(Engine::Vector2 direction, const ArcAimSettings& aimSettings, float gravityScale);
};

struct PhysicsSolutions {
    // A projectile keeps a part of its speed, is kicked away from what it broke on, and tumbles.
    static void ApplySmashSettings(Projectile& projectile, Engine::Vector2 smashPosition,
                                   CollidableObjectType smashType);
};

}  // namespace Trazzle
