#pragma once

#include "engine/physics/Joint.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Holds a target to the object that it stands on, until it falls.
class FixedJointLevelTargetComponent final : public LevelTargetComponent {
public:
    void Initialize(LevelTarget& target) override;
    void Disable() override { BreakJoint(); }

private:
    void BreakJoint();
    void LevelTarget_OnLinksSet(const LevelObject::LevelObjects& linkedObjects);
    void LevelTarget_OnShouldSetImmortal(bool isImmortal);

    Engine::Ref<Engine::FixedJoint> fixedJoint2D;
    Engine::Ref<LevelObject> linkedObject;
};

}  // namespace Trazzle
