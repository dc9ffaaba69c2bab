#pragma once

#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "levels/looks/IdleEffect.h"
#include "meta/rewards/Rewards.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// A sector of the wheel of fortune, with what may be won there.
class SkelanimRouletteElement final : public Engine::Component {
public:
    // How one kind of reward is shown.
    struct RewardVisual {
        RewardType type = RewardType::None;
        Engine::Ref<Engine::Node> root;
        Engine::Ref<Engine::UiImage> activeIcon;
        Engine::Ref<Engine::UiImage> claimedIcon;
        Engine::Ref<Engine::UiText> textInfo;
        Engine::Ref<Engine::Node> availableRoot;
        Engine::Ref<Engine::Node> claimedRoot;

        void Fields(Engine::FieldVisitor& visit);
    };

    void SetupReward(const RewardRef& reward);
    const RewardRef& RewardData() const { return rewardData; }
    // A look that the player has by now is shown as taken.
    void Redraw();
    void SetBackColor(Engine::Color color) { back->SetTint(color); }
    // From where a won currency flies.
    const Engine::Node* IconCurrencyTransform() const { return iconCurrencyTransform.Get(); }

    void ShowWinEffect();
    void HideWinEffect();
    void StopWinEffect() { idleRewardEffect.StopEffect(); }
    void Deinitialize();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct Look {
        std::string text;
        Engine::Sprite* active = nullptr;
        Engine::Sprite* claimed = nullptr;
        bool isAvailable = false;
    };
    Look FindLook() const;

    Engine::Ref<Engine::UiImage> back;
    std::vector<RewardVisual> rewardVisuals;
    IdleEffect idleRewardEffect;
    Engine::Ref<Engine::Node> idleRewardEffectWorldRoot;
    FactorAnimation idleRewardFadeAnimation;
    Engine::Ref<Engine::Node> iconCurrencyTransform;
    RewardRef rewardData;
};

}  // namespace Trazzle
