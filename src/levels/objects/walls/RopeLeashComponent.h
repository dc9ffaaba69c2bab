#pragma once

#include "engine/physics/Joint.h"
#include "levels/objects/walls/RopeComponent.h"
#include "levels/objects/walls/RopeSegment.h"

namespace Trazzle {

class PhysicalLevelObject;

// Takes the weight of the hung object off the chain, which no load can stretch then, and lets its swinging end some
// time.
class RopeLeashComponent final : public RopeComponent {
public:
    // The joint stands on the hook.
    explicit RopeLeashComponent(Engine::DistanceJoint* joint) : joint(joint) {}

    void Initialize(Rope& owner) override;
    void Enable() override;
    void Disable() override;

private:
    void Hold(float length);
    void Release();

    void Rope_OnLinksSet(const LevelObject::LevelObjects& linkedObjects);
    void RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments);
    void RopeCreateComponent_OnRopeDestroyed(Rope& destroyed);
    void RopeCutComponent_OnRopeCut(Rope& cut, const std::vector<RopeSegmentsRef>&);
    void Load_OnPreDestroy(PhysicalLevelObject*) { Release(); }

    Engine::Ref<Engine::DistanceJoint> joint;
    Engine::Ref<PhysicalLevelObject> load;
    bool isHolding = false;
};

}  // namespace Trazzle
