#pragma once

#include "engine/animation/skeleton/SkeletonAnimation.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/text/TextRenderer.h"
#include "meta/rewards/RewardData.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// A slot of the strength meter, with what can be won there.
class ForcemeterRewardElement final : public Engine::Component {
public:
    void Initialize(const RewardRef& reward);
    void Deinitialize() { Engine::Tweens::Kill(this); }

    const RewardRef& RewardData() const { return rewardData; }
    Engine::Vector3 IconCurrencyPosition() const { return root->Position(); }
    void PlayReceiveAnimation();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    void SetAttachmentEnabled(bool value);

    Engine::Ref<Engine::Node> root;
    Engine::Ref<Engine::Node> scaleIconRoot;
    Engine::Ref<Engine::SpriteRenderer> spriteRenderer;
    float currencyScale = 1;
    float lookScale = 1;  // it needs no room for an amount
    Engine::Ref<Engine::TextRenderer> rewardText;
    // The frame of the amount.
    Engine::Ref<Engine::SkeletonAnimation> forcemeterSkeleton;
    std::string textSlotName;
    std::string textAttachmentName;
    VectorAnimation scaleInCurrencyAnimation;
    VectorAnimation scaleOutCurrencyAnimation;
    RewardRef rewardData;
};

}  // namespace Trazzle
