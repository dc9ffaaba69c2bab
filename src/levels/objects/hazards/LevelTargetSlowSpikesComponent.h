/*
 * Declares the component together with the record it keeps for each caught limb. A record starts
 * with a body and a pending task, and gains a joint once the delay is over.
 */
#pragma once

#include "core/init/Scheduler.h"
#include "engine/physics/Joint.h"
#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Lets the limbs of a fallen target sink in for a moment, and then holds them.
class LevelTargetSlowSpikesComponent final : public PhysicalLevelObjectComponent {
public:
    void Enable() override;
    void Disable() override;
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(hitLevelTargetCollisionNotifier); }

private:
    struct SlowedRigidbody {
        Engine::Ref<Engine::Rigidbody> body;
        // Kept so that the hold can be cancelled if the limb leaves before the delay is over.
        Modules::General::SchedulerTaskHandle slowTask;
        Engine::Ref<Engine::FixedJoint> fixedJoint2D;  // once it is held
    };

    void HitNotifier_OnCustomTriggerEnter2D(Engine::Node*, Engine::Collider& other);
    void HitNotifier_OnCustomTriggerExit2D(Engine::Node*, Engine::Collider& other);
    void SlowRigidbdoy(Engine::Rigidbody& limb);
    void FixRigidbody(const Engine::Ref<Engine::Rigidbody>& limb);
    // Does nothing for a limb that has no entry, such as one that was not allowed on entering.
    void FreeRigidbody(const Engine::Rigidbody& limb);
    SlowedRigidbody* FindSlowed(const Engine::Rigidbody& limb);
    static void Free(const SlowedRigidbody& slowed);

    Engine::Ref<CollisionNotifier> hitLevelTargetCollisionNotifier;
    std::vector<SlowedRigidbody> slowedRigidbody;
};

}  // namespace Trazzle
