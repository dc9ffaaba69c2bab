#pragma once

#include <memory>

#include "engine/ui/Button.h"
#include "engine/ui/UiText.h"
#include "game/player/LoopedInvokeTimer.h"
#include "meta/rewards/Rewards.h"
#include "presentation/screens/ScreenInterfaces.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// What a finished room has earned since the last claim. The player may take it at any time.
class UiMansionRewardPropose final : public Engine::Component,
                                     public IButtonsHolder,
                                     public IInitializable,
                                     public IDeinitializable {
public:
    // Both with the index of the room: its next cycle is to begin; the player has seen the claim.
    Engine::Event<int> OnClaimStart;
    Engine::Event<int> OnClaimEnd;
    Engine::Event<const RewardRef&> OnShouldReceiveReward;

    void Initialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void SetEnabled(bool isShown) { root->SetActive(isShown); }

    void SetupRoom(int index);
    void Refresh() { RefreshReward(); }
    void RefreshReward();
    // Every reward flies from here.
    bool TryFindReward(const RewardData& reward, Engine::Vector3& position) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct RewardButtonInfo {
        Engine::Ref<Engine::UiText> rewardCountText;
        Engine::Ref<Engine::Node> root;
        Engine::Ref<Engine::UiImage> progressBarImage;

        void Hide() const;
        void Fields(Engine::FieldVisitor& visit) { FIELDS(rewardCountText, root, progressBarImage); }
    };

    void SetCurrentRewardButtonInfo(const RewardButtonInfo& info);
    void RefreshBar();
    void ClaimButton_OnClick();
    void SetRewardProgress(float value);
    void HandleClaimed();

    Engine::Ref<Engine::Node> root;
    Engine::Ref<Engine::Button> claimButton;
    Engine::Ref<Engine::RectTransform> currencyRewardRoot;
    Engine::Ref<Engine::UiText> perHourRewardCountText;
    Engine::Ref<Engine::Node> perHourRewardCountTextRoot;
    RewardButtonInfo availableRewardButtonInfo;
    RewardButtonInfo unavailableRewardButtonInfo;
    FactorAnimation progressBarAnimation;  // it begins where the bar stands

    std::unique_ptr<LoopedInvokeTimer> loopedInvokeTimer;
    std::shared_ptr<CurrencyReward> currencyReward;     // to be had now
    std::shared_ptr<CurrencyReward> currencyRewardMax;  // of a whole cycle
    const RewardButtonInfo* currentRewardButtonInfo = &unavailableRewardButtonInfo;
    int roomIndex = 0;
    bool canClaim = false;
    bool wasClaimingApplied = false;  // the bar follows the clock
    float rewardProgress = 0;
};

}  // namespace Trazzle
