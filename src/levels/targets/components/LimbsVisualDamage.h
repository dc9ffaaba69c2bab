#pragma once

#include "levels/targets/components/LimbsDamageHandler.h"

namespace Trazzle {

// Shows what hurts: wounds, and limbs that burst one physics step after a strong blow.
class LimbsVisualDamageLevelTargetComponent : public LimbsDamageHandler {
public:
    // Otherwise there are wounds only.
    static inline bool isDismemberEnabled = true;
    // A limb of any target has met a wall, with this damage.
    static inline Engine::Event<LevelTargetLimb*, float> OnMonolithCollision;

    using LimbsDamageHandler::LimbsDamageHandler;

    void Initialize(LevelTarget& target) override;

protected:
    float HandleMonolithCollision(LevelTargetLimb& limb) override;
    float HandleAnotherLimbPartCollision(const LevelTargetLimbPart& anotherPart, const LevelTarget& anotherLevelTarget,
                                         LevelTargetLimb& currentTargetLimb) override;
    float HandlePhysicalLevelObjectCollision(PhysicalLevelObject& physicalLevelObject, LevelTargetLimb& limb) override;
    bool HandleProjectileCollision(Projectile& projectile, LevelTargetLimb& limb, float& damage) override;
    float HandleLimbExplosion(const std::string& limbName,
                              const DynamiteSettings::ExplosionData& explosionData) override;

private:
    float Visualize(float damage, const std::string& limbRootBone);
};

// Projectiles of every colour hurt, except in the drawing mode: the pool gives a target of one mode to another.
class LimbsVisualDamageBoltwingLevelsLevelTarget final : public LimbsVisualDamageLevelTargetComponent {
public:
    using LimbsVisualDamageLevelTargetComponent::LimbsVisualDamageLevelTargetComponent;

protected:
    bool IsColorMatch(const Projectile& projectile, const LevelTarget& target) const override;
};

// Nothing hurts a hostage of a bonus level.
class LimbsVisualDamageHostageComponent final : public LimbsVisualDamageLevelTargetComponent {
public:
    using LimbsVisualDamageLevelTargetComponent::LimbsVisualDamageLevelTargetComponent;

    void Enable() override;
};

// The first hit takes the target apart.
class LimbsVisualDamageBirdHuntLevelTargetComponent final : public LimbsDamageHandler {
public:
    using LimbsDamageHandler::LimbsDamageHandler;

    void Initialize(LevelTarget& target) override;

protected:
    float HandleMonolithCollision(LevelTargetLimb& limb) override;
    bool HandleProjectileCollision(Projectile& projectile, LevelTargetLimb& limb, float& damage) override;

private:
    void Visualize(const LevelTargetLimb& limb);

    bool wasDamageDealed = false;
};

// Lets a fallen target feel the projectiles that go through it.
class LimbPartsImpulsLevelTargetComponent final : public LevelTargetComponent {
public:
    using Parts = std::vector<Engine::Ref<LevelTargetLimbPart>>;

    static inline Engine::Event<const std::string&> OnShouldLog;

    explicit LimbPartsImpulsLevelTargetComponent(Parts limbsParts) : limbsParts(std::move(limbsParts)) {}

    void Enable() override;

private:
    void LimbPart_OnCollidableObjectHitted(CollidableObject& collidableObject, LevelTargetLimbPart& limbPart);

    Parts limbsParts;
};

}  // namespace Trazzle
