#pragma once

#include "engine/render/Gradient.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// What the settings of a weapon may offer to its projectiles. Each component asks for what it needs.

class IProjectileSpeedSettings {
public:
    virtual ~IProjectileSpeedSettings() = default;
    virtual float Speed() const = 0;  // units per second
};

class IProjectilePhysicsSettings {
public:
    virtual ~IProjectilePhysicsSettings() = default;
    virtual float Mass() const = 0;
    virtual float GravityScale() const = 0;
};

class IProjectilePhysicsMaterialSettings {
public:
    virtual ~IProjectilePhysicsMaterialSettings() = default;
    virtual float Friction() const = 0;
    virtual float Bounciness() const = 0;
};

class IProjectileTriggerColliderRadiusSettings {
public:
    virtual ~IProjectileTriggerColliderRadiusSettings() = default;
    virtual float TriggerColliderRadius() const = 0;
};

class IProjectilePhysicsColliderRadiusSettings {
public:
    virtual ~IProjectilePhysicsColliderRadiusSettings() = default;
    virtual float PhysicsColliderRadius() const = 0;
};

class IProjectileImpulsMagnitudeSetting {
public:
    virtual ~IProjectileImpulsMagnitudeSetting() = default;
    virtual float ImpulsMagnitude() const = 0;
};

class IProjectileLaserDelayDestroy {
public:
    virtual ~IProjectileLaserDelayDestroy() = default;
    virtual float LaserDestroyDelay() const = 0;
    virtual const ColorAnimation& LaserDestroyColorAnimation() const = 0;
};

class IProjectileLineRendererSettings {
public:
    virtual ~IProjectileLineRendererSettings() = default;
    virtual float BeginWidth() const = 0;
    virtual float EndWidth() const = 0;
    virtual const Engine::Gradient& LineGradient() const = 0;
};

}  // namespace Trazzle
