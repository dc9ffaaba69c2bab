#pragma once

#include "engine/base/OrderedMap.h"
#include "levels/objects/base/LevelTarget.h"

namespace Trazzle {

// Throws a target through the air, the way its spawner says, and knocks it about when it is hit.
class BirdHuntBehaviourComponent final : public LevelTargetComponent {
public:
    void Enable() override;
    void Disable() override;

private:
    // Of a body, before it flew.
    struct HoldPhysicInfo {
        float mass = 0;
        float gravityScale = 0;
        float linearDrag = 0;
        float angularDrag = 0;
    };

    void Launch(const Engine::Ragdoll& ragdoll);
    void Disappear();
    void LevelTarget_OnHitted(LevelTarget*);

    Engine::OrderedMap<Engine::Ref<Engine::Rigidbody>, HoldPhysicInfo> defaultRbSettings;
};

// Lets a target that is hit in the air fall as everything else does.
class BirdHuntDamageHandleComponent final : public LevelTargetComponent {
public:
    void Enable() override;

private:
    void LevelTarget_OnHitted(LevelTarget*);
};

}  // namespace Trazzle
