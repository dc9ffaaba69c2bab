#pragma once

#include "levels/objects/base/Projectile.h"

namespace Trazzle {

// The drawn shot: it follows its path.
class SniperProjectile final : public Projectile {
public:
    Trazzle::ProjectileType Type() const override { return Trazzle::ProjectileType::Arrow; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Components CoreComponents() const override;

    Engine::Ref<CollisionNotifier> wallsCollisionNotifier;    // of the narrower one that walls stop
    Engine::Ref<CollisionNotifier> physicsCollisionNotifier;  // of the solid collider
    std::vector<CollidableObjectType> typesToRebound;
};

// A boss's rocket: it follows the path that the level gives it, and explodes.
class RocketProjectile final : public Projectile {
public:
    Trazzle::ProjectileType Type() const override { return Trazzle::ProjectileType::BossRocket; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Components CoreComponents() const override;

    std::vector<CollidableObjectType> typesToRebound;
    std::vector<CollidableObjectType> typesToExplodeOnCollision;
};

// The straight bullet that bounces off.
class BoltwingSniperBulletProjectile final : public Projectile {
public:
    Trazzle::ProjectileType Type() const override { return Trazzle::ProjectileType::BoltwingSniperBullet; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Components CoreComponents() const override;

    Engine::Ref<CollisionNotifier> physicsCollisionNotifier;
    std::vector<CollidableObjectType> typesToRebound;
    Engine::Ref<Engine::CircleCollider> triggerCollider;
    Engine::Ref<Engine::CircleCollider> physicsCollider;
};

// One pellet.
class BoltwingShotgunProjectile final : public Projectile {
public:
    Trazzle::ProjectileType Type() const override { return Trazzle::ProjectileType::BoltwingShotgunBullet; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Components CoreComponents() const override;

    Engine::Ref<Engine::CircleCollider> triggerCollider;
    std::vector<CollidableObjectType> typesToRebound;
};

// Flies nowhere: it carries the pulling and throwing of the gravity gun.
class BoltwingGravitygunProjectile final : public Projectile {
public:
    Trazzle::ProjectileType Type() const override { return Trazzle::ProjectileType::BoltwingGravitygunBullet; }

private:
    Components CoreComponents() const override;
};

}  // namespace Trazzle
