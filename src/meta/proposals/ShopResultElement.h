#pragma once

#include "engine/ui/UiText.h"
#include "meta/rewards/UiRewardElement.h"

namespace Trazzle {

// One thing on a shelf, with its price.
class ShopResultElement final : public UiRewardElement {
public:
    void Initialize(const RewardRef& reward) override;
    void InitializeButtons() override;

    // In the world.
    Engine::Vector3 RewardIconPosition() const { return fxReceivedRoot->Position(); }

    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void ReceiveReward(RecievePlacement placement) override;
    void OnReceivedFromVideo() override;

private:
    void ShowAmount();
    void ShowPicture();
    void ShowPrice();
    State StateByReceiveType() const;
    void CurrencyButton_OnPressed();
    void PlayBuyEffect();

    Engine::Ref<Engine::Button> buyForCurrencyButton;
    Engine::Ref<Engine::UiText> receivedCurrencyText;
    std::vector<Engine::Ref<Engine::UiText>> currencyToReceiveTexts;
    std::vector<Engine::Ref<Engine::UiImage>> weaponSkinImages;  // of every kind of reward
    std::vector<Engine::Ref<Engine::UiImage>> currencyIcons;     // of the price
    Engine::Ref<Engine::UiText> priceText;
    Engine::Ref<Engine::Node> fxReceivedRoot;
};

}  // namespace Trazzle
