#pragma once

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/render/SpriteRenderer.h"
#include "levels/looks/IdleEffect.h"
#include "levels/objects/base/ComponentLevelObject.h"
#include "meta/strength/ForcemeterRewardElement.h"

namespace Trazzle {

class ForcemeterLevelObject;

// One concern of the strength meter.
class ForcemeterComponent : public LevelObjectComponent {
public:
    virtual void Initialize(ForcemeterLevelObject& owner) { forcemeter = &owner; }

protected:
    ForcemeterLevelObject* forcemeter = nullptr;
};

// The machine that a shooter hits with a hammer.
class ForcemeterLevelObject final : public ComponentLevelObjectOf<ForcemeterLevelObject, ForcemeterComponent> {
public:
    using RewardElements = std::vector<Engine::Ref<ForcemeterRewardElement>>;

    Engine::SkeletonAnimation* SkeletonAnimation() const { return skeletonAnimation.Get(); }
    // Lights up everything for a moment.
    Engine::SpriteRenderer* FadeSprite() const { return fadeSpriteRenderer.Get(); }
    // Nothing for a stage without one.
    ForcemeterRewardElement* GetRewardElement(int stage) const;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Components CreateComponents() const override;

private:
    Engine::Ref<Engine::SkeletonAnimation> skeletonAnimation;
    Engine::Ref<Engine::SpriteRenderer> fadeSpriteRenderer;
    IdleEffect idleEffect;
    IdleEffect idleLightsEffect;
    IdleEffect idleWiresEffect;
    IdleEffect idleSmokeEffect;
    RewardElements rewardElements;                       // by stage
    std::vector<IdleEffect> rewardDataSceneIdleEffects;  // only when the game is itself a reward
};

}  // namespace Trazzle
