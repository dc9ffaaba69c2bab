#pragma once

#include "game/player/CurrencyType.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// A projectile that hits the object gives the player what it holds.
class RewardCollectComponent final : public PhysicalLevelObjectComponent {
public:
    // What was given, and how much of it.
    static inline Engine::Event<PhysicalLevelObject*, CurrencyType, float> OnRewardDropped;

    // Without a reward it does nothing.
    bool IsComponentEnabled() const { return isComponentEnabled; }

    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override;
    void Disable() override;

private:
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void DropReward();

    BonusLevelObjectData bonusData;
    bool isComponentEnabled = false;
    bool isRewardDropped = false;
};

// What is seen and heard of it.
class RewardCollectVisualComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;

private:
    void RewardCollectComponent_OnRewardDropped(PhysicalLevelObject* from, CurrencyType type, float);
};

}  // namespace Trazzle
