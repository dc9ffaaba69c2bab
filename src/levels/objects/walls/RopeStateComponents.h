#pragma once

#include "levels/objects/walls/RopeComponent.h"
#include "levels/objects/walls/RopeSegment.h"

namespace Trazzle {

// Knows when everything that the rope holds has come into the level.
class RopeStageComponent final : public RopeComponent {
public:
    static inline Engine::Event<Rope&> OnObjectsCame;

    void Initialize(Rope& owner) override;
    void Enable() override;
    void Disable() override { objects.clear(); }

private:
    void Rope_OnLinksSet(const LevelObject::LevelObjects& linkedObjects);
    void RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef&);
    void LevelObject_OnStageCame();

    std::vector<Engine::Ref<LevelObject>> objects;  // the hung one, then the one above
    int camedObjectsCount = 0;
};

// Gives the chain its weight, which is another one when it does not hang between two objects.
class EmptyRopeComponent final : public RopeComponent {
public:
    explicit EmptyRopeComponent(float emptySegmentsScale) : emptySegmentsScale(emptySegmentsScale) {}

    void Enable() override;

private:
    void RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments);
    void RopeCreateComponent_OnRopeBecomeEmpty(Rope& emptied);
    void SetGravityScale(float scale) const;

    float emptySegmentsScale;
    RopeSegmentsRef ropeSegments;
};

}  // namespace Trazzle
