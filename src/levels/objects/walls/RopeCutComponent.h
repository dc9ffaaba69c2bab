#pragma once

#include "levels/objects/walls/RopeComponent.h"
#include "levels/objects/walls/RopeSegment.h"

namespace Trazzle {

// Projectiles cut the rope where they touch it.
class RopeCutComponent final : public RopeComponent {
public:
    // All pieces that there are now, from the hook on. Each ends with its last segment twice, as a whole rope does.
    static inline Engine::Event<Rope&, const std::vector<RopeSegmentsRef>&> OnRopeCut;

    RopeCutComponent(Engine::ParticleSystem* effect, std::string soundKey)
        : effect(effect), soundKey(std::move(soundKey)) {}

    void Enable() override;
    void Disable() override;

private:
    // Before the first segment of a piece. The piece above it goes on as far as this with a segment of its own.
    struct Cut {
        size_t place;
        Engine::Ref<RopeSegment> end;
    };

    void RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments);
    void RopeCreateComponent_OnRopeDestroyed(Rope& destroyed);
    RopeSegment* AddEnd(size_t place) const;
    void ForgetCuts();
    void RopeSegment_OnProjectileTouch(RopeSegment& segment, Engine::Vector2 velocity);
    std::vector<RopeSegmentsRef> Pieces() const;
    void ShowCut(Engine::Vector3 place) const;

    Engine::Ref<Engine::ParticleSystem> effect;
    std::string soundKey;
    RopeSegmentsRef ropeSegments;
    std::vector<Cut> cuts;  // in order
};

}  // namespace Trazzle
