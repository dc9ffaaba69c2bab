#pragma once

#include "levels/objects/walls/RopeComponent.h"
#include "levels/objects/walls/RopeSegment.h"

namespace Trazzle {

class PhysicalLevelObject;

// Builds the chain between the objects that the rope is linked to.
class RopeCreateComponent final : public RopeComponent {
public:
    // The object, the body of the rope that shall hold it, and where, in the object's space.
    static inline Engine::Event<LevelObject*, Engine::Rigidbody*, Engine::Vector3> OnShouldConnectLevelObject;
    static inline Engine::Event<Rope&, const RopeSegmentsRef&> OnRopeGenerated;
    static inline Engine::Event<Rope&> OnRopeDestroyed;
    // It no longer hangs between two objects.
    static inline Engine::Event<Rope&> OnRopeBecomeEmpty;

    void Initialize(Rope& owner) override;
    void Enable() override;
    void Disable() override;

    void GenerateRope();
    void DestroyRope();

private:
    struct Way {
        Engine::Vector2 start;
        Engine::Vector2 end;     // at the hung object
        Engine::Vector2 target;  // beyond it when the rope is longer
        int count = 0;           // of segments
    };
    Way FindWay() const;
    // It points along the rope. False without a template for it.
    bool AddSegment(Engine::Vector2 start, Engine::Vector2 place);
    void HoldHook();
    // The first segment, a frame after the chain has been made.
    void MoveToHook();

    void Rope_OnLinksSet(const LevelObject::LevelObjects& linkedObjects);
    void Rope_OnPrepareForCome();
    void RopeStageComponent_OnObjectsCame(Rope& changed);
    void MainObject_OnPreDestroy(PhysicalLevelObject* object);
    void HookObject_OnPreDestroy(PhysicalLevelObject* object);
    void ListenToMainObject(bool shouldListen);
    void ListenToHookObject(bool shouldListen);

    Engine::Ref<PhysicalLevelObject> mainObject;
    Engine::Ref<PhysicalLevelObject> hookObject;
    RopeSegmentsRef ropeSegments = std::make_shared<RopeSegments>();
};

}  // namespace Trazzle
