#pragma once

#include "engine/ui/Button.h"
#include "game/RewardEvents.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "meta/roulette/RouletteElement.h"

namespace Trazzle {

// Boxes to choose from between two levels, under a picture of the best prize. The first one is free, each further one
// costs a video.
class RouletteScreen final : public RewardReceiveScreen, public IProposalRewardScreen, public RouletteScreenEvents {
public:
    Trazzle::ScreenType ScreenType() const override { return Trazzle::ScreenType::Roulette; }

    int BoxesCount() const { return static_cast<int>(rouletteElements.size()); }
    // As many as there are boxes.
    void SetReward(const Rewards& pack) override;
    // A look, or something for an event; else the most gems, or the most of what there is.
    RewardRef FindBestReward() const;

    void OnInitialize() override;
    void Deinitialize() override;
    using RewardReceiveScreen::Show;
    void Show() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& rewardData) const override;
    void PlayTrailFx(const CurrencyReward& reward, Engine::Vector3 start, const Engine::Action<>& callback,
                     float additionalTrailHideDelay) override;

private:
    struct BestRewardVisual {
        RewardType rewardType = RewardType::None;
        Engine::Ref<Engine::Node> root;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(rewardType, root); }
    };

    void ShowBestReward(const RewardRef& reward);
    void Element_OnShouldReceive(UiRewardElement& element, UiRewardElement::RecievePlacement placement);
    // Nothing when everything has been given.
    RewardRef Draw() const;
    void Give(const RewardRef& reward);
    void Claim(UiRewardElement& opened);
    void LetLeave();

    Engine::Ref<Engine::Button> nextButton;
    std::vector<Engine::Ref<RouletteElement>> rouletteElements;
    std::vector<BestRewardVisual> bestRewardVisuals;
    Engine::Ref<Engine::UiText> bestRewardCurrency;
    std::vector<Engine::Ref<Engine::UiImage>> bestRewardIcons;
    Engine::Ref<Engine::UiText> skipText;
    Rewards currentReward;
    Engine::Tween tw;  // of the way out
};

}  // namespace Trazzle
