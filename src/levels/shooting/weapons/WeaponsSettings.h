#pragma once

#include "game/modes/WeaponSettings.h"
#include "levels/shooting/projectiles/ProjectileSettings.h"

namespace Trazzle {

// What every weapon with a line has.
class LineWeaponSettings : public WeaponSettings, public IProjectileLineRendererSettings {
public:
    float shotRendererWidth = 0;
    Engine::Gradient shotRendererGradient;

    float BeginWidth() const override { return shotRendererWidth; }
    float EndWidth() const override { return shotRendererWidth; }
    const Engine::Gradient& LineGradient() const override { return shotRendererGradient; }

    void Fields(Engine::FieldVisitor& visit) override;
};

// A weapon whose projectiles are single bodies that push, and that a laser burns.
class BulletWeaponSettings : public LineWeaponSettings,
                             public IProjectileLaserDelayDestroy,
                             public IProjectileSpeedSettings,
                             public IProjectileTriggerColliderRadiusSettings,
                             public IProjectileImpulsMagnitudeSetting,
                             public IProjectilePhysicsSettings {
public:
    float colliderRadius = 0;
    float speed = 0;     // units per second
    float lifeTime = 0;  // seconds
    float mass = 1;
    float projectileImpulsMagnitude = 0;
    float gravityScale = 1;
    float additionalOffsetForMonolithEnter = 0;  // how deep it goes into a wall
    // Of a line that no weapon draws.
    float borderShotRendererWidthStart = 0;
    float borderShotRendererWidthFinish = 0;
    float lineSegmentSize = 0.15f;
    float smoothDuration = 0.15f;  // of a turn into the next stretch of its path
    float laserDestroyDelay = 0;
    ColorAnimation laserDestroyColorAnimation;

    float Speed() const override { return speed; }
    float TriggerColliderRadius() const override { return colliderRadius; }
    float ImpulsMagnitude() const override { return projectileImpulsMagnitude; }
    float Mass() const override { return mass; }
    float GravityScale() const override { return gravityScale; }
    float LaserDestroyDelay() const override { return laserDestroyDelay; }
    const ColorAnimation& LaserDestroyColorAnimation() const override { return laserDestroyColorAnimation; }

    void Fields(Engine::FieldVisitor& visit) override;
};

// The weapon of the drawn shots.
class SniperSettings : public BulletWeaponSettings {
public:
    Trazzle::ProjectileType ProjectileType() const override { return Trazzle::ProjectileType::Arrow; }
};

class BossLauncherSettings final : public SniperSettings {
public:
    Trazzle::ProjectileType ProjectileType() const override { return Trazzle::ProjectileType::BossRocket; }
};

// A bullet that bounces.
class BoltwingSniperSettings final : public BulletWeaponSettings,
                                     public IProjectilePhysicsMaterialSettings,
                                     public IProjectilePhysicsColliderRadiusSettings {
public:
    float friction = 0;
    float bonciness = 0;

    Trazzle::ProjectileType ProjectileType() const override { return Trazzle::ProjectileType::BoltwingSniperBullet; }
    float Friction() const override { return friction; }
    float Bounciness() const override { return bonciness; }
    float PhysicsColliderRadius() const override { return colliderRadius; }

    void Fields(Engine::FieldVisitor& visit) override;
};

class BoltwingShotgunSettings final : public LineWeaponSettings,
                                      public IProjectileImpulsMagnitudeSetting,
                                      public IProjectileSpeedSettings,
                                      public IProjectilePhysicsSettings,
                                      public IProjectileTriggerColliderRadiusSettings,
                                      public IProjectilePhysicsColliderRadiusSettings {
public:
    float colliderRadius = 0;
    float speed = 0;
    float lifeTime = 0;
    float mass = 1;
    float gravityScale = 1;
    int projectilesCountPerShot = 0;
    float spawnWidth = 0;  // over which the projectiles of one shot are spread
    float maxImpulsPerShot = 0;
    float projectileImpulsMagnitude = 0;

    Trazzle::ProjectileType ProjectileType() const override { return Trazzle::ProjectileType::BoltwingShotgunBullet; }
    float ImpulsMagnitude() const override { return projectileImpulsMagnitude; }
    float Speed() const override { return speed; }
    float Mass() const override { return mass; }
    float GravityScale() const override { return gravityScale; }
    float TriggerColliderRadius() const override { return colliderRadius; }
    float PhysicsColliderRadius() const override { return colliderRadius; }

    void Fields(Engine::FieldVisitor& visit) override;
};

class BoltwingPortalgunSettings final : public LineWeaponSettings, public IProjectileSpeedSettings {
public:
    float projectileSpeed = 0;

    Trazzle::ProjectileType ProjectileType() const override { return Trazzle::ProjectileType::BoltwingPortalgun; }
    float Speed() const override { return projectileSpeed; }

    void Fields(Engine::FieldVisitor& visit) override;
};

class BoltwingGravitygunSettings final : public LineWeaponSettings, public IProjectileSpeedSettings {
public:
    // A limb that comes by itself once it is off.
    struct LimbsPullData {
        std::string limbsBoneName;
        float pullMultiplier = 0;

        void Fields(Engine::FieldVisitor& visit);
    };

    float minDistanceFactorForThrowHit = 0;  // of the way that a thing must have come to be thrown, and not dropped
    // Speeds.
    float throwImpulsMagnitudeObjects = 0;
    float throwImpulsMagnitudeLevelTarget = 0;
    float throwImpulsMagnitudeLimbs = 0;
    float fallImpulsMagnitude = 0;
    FactorAnimation gravityReturnAnimation;  // of what was thrown
    float projectileSpeed = 0;
    float pullSpeedForOneMassUnit = 0;
    float rootCharacterPullMultiplier = 1;
    float distanceToStopPull = 0;  // from the muzzle to what it holds
    // What breaks the grab, in degrees and units.
    float anglePerFrameToStopPull = 0;
    float anglePerFrameToReset = 0;
    float maxObjectsAngleToReset = 0;
    float maxObjectsDistanceToReset = 0;
    float additionalRendererDistanceOnHit = 0;    // nobody adds it yet
    float disableCollisionDurationAfterPull = 0;  // seconds for which nothing hurts a pulled target
    std::vector<LimbsPullData> limbsPullData;

    Trazzle::ProjectileType ProjectileType() const override {
        return Trazzle::ProjectileType::BoltwingGravitygunBullet;
    }
    float Speed() const override { return projectileSpeed; }
    bool AllowPullBodyLimb(const std::string& boneName) const { return FindLimb(boneName) != nullptr; }
    // 0 for one that it does not know.
    float LimbPullMultiplierMagnitude(const std::string& boneName) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const LimbsPullData* FindLimb(const std::string& boneName) const;
};

}  // namespace Trazzle
