#pragma once

#include <array>

#include "uikit/popups/StockPopups.h"
#include "uikit/shop/ThreeItemShopRewardSlot.h"
#include "uikit/shop/ThreeItemShopView.h"
#include "uikit/widgets/MoneyWidget.h"

namespace Modules::UiKit {

// Three offers, for money or a video. When there is nothing left that the player can take, he goes on.
class ThreeItemShopScreenBase : public UiScreen {
public:
    static constexpr const char* RewardsPoolMetaPrefix = "three_item_shop_";  // followed by the card's number from 1 on
    static constexpr size_t SlotsCount = 3;

    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    virtual void ReactOnUnlock();
    virtual void RewardSlot_OnOpen(ThreeItemShopRewardInfo& info);
    virtual void ButtonClose_OnClick();

private:
    using Rewards = std::array<std::shared_ptr<Reward>, SlotsCount>;

    Rewards ChooseRewards() const;
    static void Show(Engine::CanvasGroup& group, bool isShown);
    void OfferToContinue();

    Engine::Ref<ThreeItemShopView> shopViewBlueprint;
    Engine::Ref<Engine::Button> buttonClose;
    Engine::Ref<MoneyWidget> moneyWidget;
    std::vector<Engine::Ref<ThreeItemShopRewardSlot>> slots;  // from the left
    Engine::Ref<Engine::CanvasGroup> slotsCanvasGroup;
    Engine::Ref<Engine::Button> continueButton;
    Engine::Ref<Engine::CanvasGroup> continueCanvasGroup;

    Engine::Ref<ThreeItemShopView> shopView;
    std::shared_ptr<ThreeItemShopScreenSettings> settings;
    bool isOpen = false;
};

}  // namespace Modules::UiKit
