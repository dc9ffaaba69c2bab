/*
 * Shows one reward in a slot: its picture, scale and amount, and the frame of the amount.
 * Initialize picks these by the kind of reward, and PlayReceiveAnimation scales the icon when
 * asked.
 */
#include "meta/strength/ForcemeterRewardElement.h"

#include "meta/rewards/Rewards.h"

namespace Trazzle {

static const Engine::ComponentClass<ForcemeterRewardElement> component("ForcemeterRewardElement");

void ForcemeterRewardElement::Initialize(const RewardRef& reward) {
    rewardData = reward;
    // Both casts give null for a reward of another kind and for no reward at all. An empty
    // reference therefore takes the picture away, leaves no text and switches the frame off.
    const auto* pictured = dynamic_cast<const IForcemeterReward*>(reward.get());
    const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
    spriteRenderer->SetPicture(pictured ? pictured->GetForcemeterRewardSprite() : nullptr);
    const float scale = currency ? currencyScale : lookScale;
    spriteRenderer->Owner().SetLocalScale({scale, scale, 1});
    SetAttachmentEnabled(currency != nullptr);
    rewardText->SetText(currency ? currency->UiRewardText() : std::string());
}

void ForcemeterRewardElement::SetAttachmentEnabled(bool value) {
    Engine::Skeleton* skeleton = forcemeterSkeleton ? forcemeterSkeleton->Pose() : nullptr;
    if (Engine::Slot* slot = skeleton ? skeleton->FindSlot(textSlotName) : nullptr)
        slot->SetAttachment(value ? textAttachmentName : "");
}

void ForcemeterRewardElement::PlayReceiveAnimation() {
    const Engine::Action<Engine::Vector3> scale(scaleIconRoot.Get(), &Engine::Node::SetLocalScale);
    // Both animations are started with this as their key, the one that Deinitialize kills.
    scaleInCurrencyAnimation.Play(scale, this);
    scaleOutCurrencyAnimation.Play(scale, this);
}

void ForcemeterRewardElement::Fields(Engine::FieldVisitor& visit) {
    FIELDS(root, scaleIconRoot, spriteRenderer, currencyScale, lookScale, rewardText, forcemeterSkeleton, textSlotName,
           textAttachmentName, scaleInCurrencyAnimation, scaleOutCurrencyAnimation);
}

}  // namespace Trazzle
