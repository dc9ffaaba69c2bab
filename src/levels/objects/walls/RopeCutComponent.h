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
    void RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments);
    void RopeSegment_OnProjectileTouch(RopeSegment& segment);
    std::vector<RopeSegmentsRef> Pieces() const;
    void ShowCut(Engine::Vector3 place) const;

    Engine::Ref<Engine::ParticleSystem> effect;
    std::string soundKey;
    RopeSegmentsRef ropeSegments;
    std::vector<size_t> cuts;  // the first segment of each piece but the uppermost, in order
};

}  // namespace Trazzle
