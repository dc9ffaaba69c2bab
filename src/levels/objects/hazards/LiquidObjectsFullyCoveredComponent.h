#pragma once

#include "levels/objects/hazards/LiquidLevelObject.h"

namespace Trazzle {

class PhysicalLevelObject;

// Destroys the things that have sunk completely.
class LiquidObjectsFullyCoveredComponent final : public LiquidComponent {
public:
    static constexpr float CheckSecondsRate = 0.15f;

    void Enable() override;
    void Disable() override;

private:
    void Liquid_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void SceneActorLifecycle_OnUpdate(float deltaTime);
    void LevelObject_OnPreDestroy(PhysicalLevelObject* object);
    bool IsFullyCovered(const PhysicalLevelObject& object) const;
    void Corrode(PhysicalLevelObject& object);

    std::vector<Engine::Ref<PhysicalLevelObject>> objectsToCheck;  // also those that have left again
    Engine::Ref<LiquidSettings> settings;
    float currentTime = 0;  // since the last check
};

}  // namespace Trazzle
