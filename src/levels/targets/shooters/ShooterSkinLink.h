#pragma once

#include "engine/animation/skeleton/Ragdoll.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "game/types/SkinTypes.h"
#include "levels/objects/base/LevelTargetLimb.h"
#include "levels/targets/shooters/ShooterAimingAnimation.h"

namespace Trazzle {

// The figure of one build, which a shooter wears.
class ShooterSkinLink final : public Engine::Component {
public:
    Engine::SkeletonAnimation* SkeletonAnimation() const { return skeletonAnimation.Get(); }
    // Places for the effects of the strength meter.
    Engine::Node* ForcemeterFxRoot() const { return forcemeterFxRoot.Get(); }
    Engine::Node* ForcemeterHammerFxRoot() const { return forcemeterHammerFxRoot.Get(); }
    const std::vector<Engine::Ref<Engine::Collider>>& StandColliders() const { return standColliders; }
    Engine::Ragdoll* Ragdoll2D() const { return ragdoll2D.Get(); }
    const std::vector<Engine::Ref<LevelTargetLimbPart>>& LimbsParts() const { return limbsParts; }
    const std::vector<Engine::Ref<LevelTargetLimb>>& Limbs() const { return limbs; }
    ShooterAimingAnimation* AimingAnimation() const { return aimingAnimation.Get(); }
    Trazzle::SkinSkeletonType SkinSkeletonType() const { return skinSkeletonType; }
    // Draws the figure in parts, so that the pet can be between them. Nothing when it has only one.
    Engine::SkeletonAnimation* SkeletonRenderSeparator() const {
        return skeletonAnimation->PartCount() > 1 ? skeletonAnimation.Get() : nullptr;
    }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<Engine::Node> forcemeterFxRoot;
    Engine::Ref<Engine::Node> forcemeterHammerFxRoot;
    std::vector<Engine::Ref<Engine::Collider>> standColliders;
    Engine::Ref<Engine::Ragdoll> ragdoll2D;
    std::vector<Engine::Ref<LevelTargetLimbPart>> limbsParts;
    std::vector<Engine::Ref<LevelTargetLimb>> limbs;
    Engine::Ref<ShooterAimingAnimation> aimingAnimation;
    Trazzle::SkinSkeletonType skinSkeletonType = Trazzle::SkinSkeletonType::None;
};

}  // namespace Trazzle
