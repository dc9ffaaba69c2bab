#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

class LevelTarget;
class LevelTargetLimbPart;

// Base of what spikes do to the targets that enter their trigger.
class LevelTargetCollisionSpikesComponent : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(hitLevelTargetCollisionNotifier); }

protected:
    virtual void OnLevelTargetCollision(LevelTarget&) {}
    virtual void OnLevelLimbTargetCollision(LevelTarget&, LevelTargetLimbPart&) {}

private:
    void HitNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);

    Engine::Ref<CollisionNotifier> hitLevelTargetCollisionNotifier;
};

}  // namespace Trazzle
