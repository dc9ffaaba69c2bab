#pragma once

#include "engine/animation/skeleton/BoneFollower.h"
#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "game/types/ShooterColorType.h"
#include "game/types/SkinTypes.h"

namespace Trazzle {

// The figure of a pet. All pets share one template and bring their own skeleton.
class PetSkinLink final : public Engine::Component {
public:
    void Initialize(PetSkinType type, ShooterColorType colorType);

    // Who it was last.
    PetSkinType SkinType() const { return skinType; }
    void SetSkinType(PetSkinType value) { skinType = value; }
    Engine::SkeletonAnimation* SkeletonAnimation() const { return skeletonAnimation.Get(); }
    // Places of its effects: where it comes and goes, and where it does magic.
    Engine::Node* FxInOut() const { return &fxInOutBone->Owner(); }
    Engine::Node* FxMagic() const { return &fxMagicBone->Owner(); }

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<Engine::BoneFollower> fxInOutBone;
    Engine::Ref<Engine::BoneFollower> fxMagicBone;
    PetSkinType skinType = PetSkinType::None;
};

}  // namespace Trazzle
