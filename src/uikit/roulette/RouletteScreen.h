#pragma once

#include "core/platform/ISoundManager.h"
#include "uikit/popups/StockPopups.h"
#include "uikit/roulette/RouletteElement.h"
#include "uikit/widgets/MoneyWidget.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

// A wheel of fortune: one turn is free in each period, any further one costs a video. Content that was won stays on it,
// marked as taken.
class RouletteScreen : public UiScreen {
public:
    // Its sectors fill it.
    bool IsWhole() const { return rouletteData->HasRoomFor(static_cast<int>(elements.size())); }

    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using AdActionResultType = General::Abstraction::AdActionResultType;

    // The prizes

    virtual void RefreshRouletteItems();
    RouletteRewards GetRouletteRewards(bool refresh) const;
    virtual void SetReward(RouletteRewards rouletteRewards);
    static RouletteRewards LoadRewards();
    void SaveRewards() const;
    virtual void RefreshVisual();

    // A turn

    virtual void FreeSpinButton_OnClicked();
    virtual void RewardedVideoButton_OnRewardedVideoButtonShow(AdActionResultType result);
    // Chooses a prize and gives it.
    std::shared_ptr<RouletteRewardContainer> Win();
    virtual void Spin(const std::shared_ptr<RouletteRewardContainer>& won);
    void PlaySpinSound();
    void HandleArrival(const std::shared_ptr<Reward>& reward);
    void HandleClaimed(const Reward& reward);
    void Rest();

    void ShowSpinButtons(bool isFreeShown, bool isVideoShown);
    virtual void RefreshSpinButtons();
    virtual void Hide();

private:
    Engine::Ref<Engine::Node> rotateTransform;
    Engine::Ref<Engine::ParticleSystem> spinEffect;
    Engine::Ref<RouletteData> rouletteData;
    Engine::Ref<MoneyWidget> moneyWidget;
    Engine::Ref<Engine::Node> reloadTimer;
    Engine::Ref<Engine::UiText> timeForNextRefreshText;
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<SingleRewardedVideoButton> rewardedVideoButton;
    Engine::Ref<Engine::Button> freeSpinButton;
    std::vector<Engine::Ref<RouletteElement>> elements;  // clockwise
    SoundSettings spinSound;
    SoundSettings screenEnterSound;
    SoundSettings rewardGetSound;
    SoundSettings flyingCollectSound;

    std::shared_ptr<RouletteSettings> settings;
    RouletteRewards currentRewards;
    std::shared_ptr<RouletteRewardContainer> nextWon;  // its turn waits for the present one
    Engine::Ref<RouletteElement> lastWinElement;
    General::ISoundManager::Handle spinSoundWrapper;
    bool isInIdle = false;
    bool isOpen = false;
};

}  // namespace Modules::UiKit
