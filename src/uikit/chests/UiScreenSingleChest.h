#pragma once

#include "engine/animation/Tweens.h"
#include "uikit/chests/ChestItem.h"
#include "uikit/popups/StockPopups.h"
#include "uikit/rewards/RewardsPool.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

struct SingleChestSettings final : IAdvertisedScreenSettings {
    std::vector<std::string> RewardPoolLists;
    std::string GiftName;                                           // the prize's own name when empty
    std::function<std::shared_ptr<Reward>()> GetCurrencyForReward;  // when the lists are exhausted
    // Gives the prize, at the moment in which the video was watched.
    Engine::Action<const Reward&> OnClaimedCallback;
    Engine::Action<bool> OnScreenHide;  // whether the player got it
    Engine::Action<> OnGiftOpenStart;

    REQUIRED_FUNCTIONS(GetCurrencyForReward, OnClaimedCallback)
    std::string Placement() const override { return "SingleChestReward"; }
};

// A gift in a chest, which opens for a video. Whoever declines is offered the same one the next time.
class UiScreenSingleChest : public UiScreen {
public:
    enum class State { None = 0, Gifts = 1, AdsClaim = 2, Claim = 3 };

    static constexpr const char* RewardsPoolSlot = "single_chest";

    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnCreated() override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using VideoState = RewardedVideoButton::RewardedVideoShowingAdsState;
    using AdActionResultType = General::Abstraction::AdActionResultType;

    virtual void SetState(State state);
    virtual void RewardedVideoButton_OnRewardedVideoButtonShow(VideoState buttonState, AdActionResultType resultType,
                                                               float);
    void Reveal();
    Engine::Tween Jump(float height, float duration);
    virtual void HideScreen();

private:
    Engine::Ref<RewardedVideoButton> rewardButton;
    Engine::Ref<Engine::UiText> headerGiftText;
    Engine::Ref<Engine::Node> giftClaimPanel;
    Engine::Ref<Engine::Button> claimButton;
    Engine::Ref<Engine::UiImage> giftImage;
    Engine::Ref<Engine::Node> giftOpenConfetti;
    std::vector<Engine::Ref<Engine::ParticleSystem>> chestParticleSystems;
    Engine::Ref<Engine::ParticleSystem> shineSystem;
    Engine::Ref<Engine::Node> rewardPanel;
    Engine::Ref<Engine::UiImage> rewardIcon;
    Engine::Ref<Engine::UiText> rewardAmountText;
    Engine::Ref<Engine::Animator> iconIdleAnimation;  // rests until the picture has jumped
    Engine::Ref<Engine::Node> chestModel;
    Engine::Ref<Engine::Node> chestRoot;
    float shineScaleDelay = 0;
    Engine::Curve iconJumpCurve;
    float iconFirstJumpOffset = 100;
    float iconSecondJumpOffset = 50;
    float iconFirstJumpDuration = 0.4f;  // up and down
    float iconSecondJumpDuration = 0.4f;
    float iconJumpDelay = 0.1f;
    float iconScaleDuration = 0.1f;
    SoundSettings openChestSoundSettings;

    std::shared_ptr<SingleChestSettings> settings;
    std::shared_ptr<Reward> currentReward;
    Engine::Ref<ChestAnimator> chestAnimator;
    bool isReceived = false;
    bool isOpen = false;
};

}  // namespace Modules::UiKit
