#pragma once

#include "levels/objects/hazards/ExplosionUtility.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

class LevelTarget;
class LevelTargetLimbPart;

// Makes an object explode when it breaks. Other dynamite in reach explodes in the midst of it, and is heard first.
class DynamiteExplosion final : public PhysicalLevelObjectComponent {
public:
    // For each part of a target that it reaches.
    static inline Engine::Event<LevelTarget*, LevelTargetLimbPart*, const DynamiteSettings::ExplosionData&>
        OnLimbPartExploded;

    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override;

private:
    void SourceLevelObject_OnPreDestroy(PhysicalLevelObject* levelObject);
    void Explode();
    void ApplyExplodeAtEnemies(const ExplosionUtility::Reached& reached);

    const DynamiteSettings::ExplosionData* explosionData = nullptr;  // nothing: it only breaks
    std::vector<Engine::Ref<Engine::Collider>> castColliders;
};

}  // namespace Trazzle
