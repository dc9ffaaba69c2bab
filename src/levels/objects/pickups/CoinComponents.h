#pragma once

#include "levels/objects/base/LevelObjectInterfaces.h"
#include "levels/objects/pickups/CurrencyLevelObject.h"

namespace Trazzle {

// Finds out who collects the coin. Whoever counts coins listens to the event.
class CoinCollectComponent final : public LevelObjectComponentTemplate<CurrencyLevelObject> {
public:
    // Once for each coin.
    static inline Engine::Event<CurrencyLevelObject*, ICoinCollector*> OnShouldCollectCoin;

    explicit CoinCollectComponent(CollisionNotifier* notifier) : collisionNotifier(notifier) {}

    void Enable() override;

private:
    void CollisionNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    Engine::Ref<CollisionNotifier> collisionNotifier;
};

// Spins the coin, and lets it end with a flash.
class CoinVisualComponent final : public LevelObjectComponentTemplate<CurrencyLevelObject> {
public:
    explicit CoinVisualComponent(Engine::MeshRenderer* renderer) : mainRenderer(renderer) {}

    void Enable() override;
    void Disable() override;
    // As its currency looks.
    void SwitchModel();

private:
    void CoinCollectComponent_OnShouldCollectCoin(CurrencyLevelObject* coin, ICoinCollector*);
    // The next play goes on where this one stops.
    void SaveRotation();

    Engine::Ref<Engine::MeshRenderer> mainRenderer;
};

}  // namespace Trazzle
