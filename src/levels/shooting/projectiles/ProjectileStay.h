#pragma once

#include "engine/physics/Joint.h"
#include "levels/shooting/projectiles/ProjectileBody.h"

namespace Trazzle {

class ILevelEnemies;
class LevelTargetLimb;

// Lets the projectile stick in what it hits.
class ProjectileStayComponent : public ProjectileSettingsComponent {
public:
    static inline Engine::Event<Projectile*> OnProjectileStay;

    explicit ProjectileStayComponent(CollisionNotifier* notifier) : projectileCollisionNotifier(notifier) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

protected:
    // And where it then is.
    virtual bool CanStayProjectileOnCollision(CollidableObject& collidableObject, Engine::Vector3& position) = 0;
    virtual std::string FxKeyOnStop() const = 0;
    virtual std::string SfxKeyOnStop() const = 0;
    void ApplySettings(const WeaponSettings& settings) override;

    float offset = 0;  // how deep it goes in

private:
    void Notifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    // Some walls travel, and take along what sticks in them.
    void TravelWith(Engine::Node& wall);

    Engine::Ref<CollisionNotifier> projectileCollisionNotifier;
};

// In walls that it meets steeply enough; on others it breaks, once in a flight.
class ProjectileMonolithStayComponent final : public ProjectileStayComponent {
public:
    using ProjectileStayComponent::ProjectileStayComponent;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    static constexpr float minAngleToStayInMonolith = 60;

    bool CanStayProjectileOnCollision(CollidableObject& collidableObject, Engine::Vector3& position) override;
    std::string FxKeyOnStop() const override { return {}; }
    std::string SfxKeyOnStop() const override { return {}; }
    void ProjectileSmashApplyComponent_OnSmashProjectile(Projectile* projectile);
    void SmashOn(CollidableObject& collidableObject);

    bool wasProjectileSmashed = false;
    std::string fxKeyOnSmash;
    std::string sfxKeyOnSmash;
};

// What sticks in a wall quivers about its tip, and the camera feels the blow.
class ProjectileQuiverComponent final : public ProjectileComponent {
public:
    void Initialize(Projectile& projectile, WeaponType weaponType) override;
    void Deinitialize() override;

private:
    void ProjectileStayComponent_OnProjectileStay(Projectile* projectile);
    void Turn(float seconds);

    std::optional<Engine::Vector3> place;  // of the picture while it quivers
};

// Tells everybody that the projectile has stopped.
class ProjectileStayApplyComponent final : public ProjectileComponent {
public:
    static inline Engine::Event<Projectile*> OnStopProjectile;

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void Projectile_OnShouldStop() { OnStopProjectile.Raise(mainProjectile); }
};

// In the limb of a target, once nobody of its colour is left to be hit. It falls when the limb bursts.
class ProjectileLevelTargetStuckComponent final : public ProjectileCollisionComponent {
public:
    explicit ProjectileLevelTargetStuckComponent(CollisionNotifier* notifier);

    void Deinitialize() override;

private:
    void OnTriggerEnter(CollidableObject& collidableObject) override;
    void OnCollisionEnter(CollidableObject&) override {}
    void Limb_OnExploded();
    void ForgetLimb();

    ILevelEnemies& enemies;
    Engine::Ref<Engine::FixedJoint> fixedJoint2D;
    Engine::Ref<LevelTargetLimb> stuckedLimbs;
};

// Sparks where a bullet bounces off.
class ProjectileReboundComponent final : public ProjectileComponent {
public:
    static inline Engine::Event<Projectile*> OnRebound;

    ProjectileReboundComponent(CollisionNotifier* notifier, std::vector<CollidableObjectType> typesToRebound)
        : collisionNotifier(notifier), typesToRebound(std::move(typesToRebound)) {}

    void Initialize(Projectile& projectile, WeaponType weaponType) override;

private:
    void Notifier_OnCustomCollisionEnter2D(Engine::Node* own, const Engine::Collision& collision);

    Engine::Ref<CollisionNotifier> collisionNotifier;
    std::vector<CollidableObjectType> typesToRebound;
};

}  // namespace Trazzle
