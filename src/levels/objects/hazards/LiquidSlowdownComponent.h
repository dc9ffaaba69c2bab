#pragma once

#include "engine/base/OrderedMap.h"
#include "levels/objects/hazards/LiquidLevelObject.h"

namespace Trazzle {

// Bodies move slowly in a liquid.
class LiquidSlowdownComponent final : public LiquidComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    void Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void Liquid_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other);
    // By the values of the type, times the factor.
    void ChangeDrag(Engine::Rigidbody& body, CollidableObjectType type, float factor) const;

    // With the kind of collider for which each was slowed down.
    Engine::OrderedMap<Engine::Ref<Engine::Rigidbody>, CollidableObjectType> slowedRigidbody;
    Engine::Ref<LiquidSettings> settings;
};

}  // namespace Trazzle
