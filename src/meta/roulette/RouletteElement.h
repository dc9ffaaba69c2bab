#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/SkeletonGraphic.h"
#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "meta/rewards/UiRewardElement.h"

namespace Trazzle {

// A closed box. What lies in it is decided when it is opened.
class RouletteElement final : public UiRewardElement {
public:
    static constexpr const char* FreeReceiveTrigger = "FreeReceive";
    static constexpr const char* VideoReceiveTrigger = "VideoReceive";
    static constexpr const char* MoveUpAnimation = "UpAnimation";

    // Shows what was in it.
    void Initialize(const RewardRef& reward) override;
    void Deinitialize() override;
    // Draws attention to itself.
    void PlayMoveupAnimation() { SetTrigger(MoveUpAnimation); }

    // In the world; from there a won currency flies.
    Engine::Vector3 RewardIconPosition() const { return fxReceivedRoot->Position(); }
    // Until one can see into it.
    float LidDelay() const { return fxSuitReceivedDelay; }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnFreeReceived() override;
    void OnReceivedFromVideo() override;

private:
    void SetTrigger(const char* trigger);
    void PlayOpenAnimation();

    Engine::Ref<Engine::UiText> receivedCurrencyText;
    std::vector<Engine::Ref<Engine::UiImage>> skinImages;
    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::SkeletonGraphic> skeletonGraphics;
    std::string openSkeletonAnimation;
    std::string openedSkeletonAnimation;  // from then on
    Engine::Ref<Engine::Node> fxReceivedRoot;
    float fxSuitReceivedDelay = 0;
    Engine::Ref<Engine::Node> fxSuitReceivedRoot;
};

}  // namespace Trazzle
