#pragma once

#include "game/RewardEvents.h"
#include "meta/proposals/ProposalResultController.h"
#include "meta/rewards/RewardReceiveScreen.h"
#include "meta/rewards/UiRewardElement.h"

namespace Trazzle {

class ShopResultElement;

// Rewards to take after a level, each for itself, until the player has enough.
class ProposalResultScreen : public RewardReceiveScreen,
                             public IProposalRewardScreen,
                             public ProposalResultScreenEvents {
public:
    int PlacesCount() const { return static_cast<int>(resultShopElements.size()); }
    // As many as there are places.
    void SetReward(const Rewards& pack) override;

    void OnInitialize() override;
    void Deinitialize() override;
    void InitializeButtons() override;
    void DeinitializeButtons() override;
    void Show() override;
    void Hide() override;
    void HideImmediately() override;

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    Engine::Vector3 GetCurrencyStartPosition(const RewardData& reward) const override;

private:
    void Element_OnShouldReceive(UiRewardElement& element, UiRewardElement::RecievePlacement placement);
    void Give(UiRewardElement& element);
    void SetSkipAlpha(float value);

    Engine::Ref<Engine::Button> nextButton;
    std::vector<Engine::Ref<ShopResultElement>> resultShopElements;  // in the order of the pack
    Engine::Ref<Engine::UiText> skipText;
    Engine::Ref<Engine::CanvasGroup> skipRoot;  // what fades in with the text
    Rewards currentReward;
};

}  // namespace Trazzle
