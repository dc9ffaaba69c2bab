#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"
#include "presentation/effects/EffectHandler.h"

namespace Trazzle {

// Certain projectiles break the object at once, however slow they are.
class WeaponDestroy : public PhysicalLevelObjectComponent {
public:
    WeaponDestroy() = default;
    explicit WeaponDestroy(std::vector<ProjectileType> projectileTypes) : projectileTypes(std::move(projectileTypes)) {}

    void Enable() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(projectileTypes); }

protected:
    virtual void PerformObjectDestroy();

private:
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    std::vector<ProjectileType> projectileTypes;
};

// The object shrinks first.
class WeaponAnimatedDestroy final : public WeaponDestroy {
public:
    void Enable() override;
    void Disable() override;

private:
    void PerformObjectDestroy() override;
};

// What is seen and heard of an object that breaks.
class DestroyVfxComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void SourceLevelObject_OnPreDestroy(PhysicalLevelObject* object);

    std::string effectName;
    std::vector<std::string> soundKeys;  // one of them
    Effects::EffectLoan effectHandler;
};

}  // namespace Trazzle
