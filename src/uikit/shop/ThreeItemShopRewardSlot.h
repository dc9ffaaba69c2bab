#pragma once

#include "engine/ui/UiImage.h"
#include "uikit/shop/ThreeItemShopSettings.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

// A card with an offer. It can be taken once.
class ThreeItemShopRewardSlot final : public Engine::Component {
public:
    enum class Mode { Price = 0, Ads = 1 };
    using Opened = Engine::Action<ThreeItemShopRewardInfo&>;

    void Init(ThreeItemShopRewardInfo& slotInfo, Opened onOpenSlot, std::function<int()> money,
              Engine::Action<int> spend, const std::string& itsPlacement);
    const ThreeItemShopRewardInfo& RewardInfo() const { return *info; }
    bool IsOpened() const { return isOpened; }
    bool CanBeOpened() const { return currentMode == Mode::Ads || getMoney() >= price; }
    // After the player's money has changed.
    void RefreshLabels();
    // For nothing.
    void Open();
    // For its price, if the player has as much. Throws std::logic_error for an offer that wants a video.
    void OpenForMoney();

    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void RewardVideoButton_OnShow(General::Abstraction::AdActionResultType result);
    void ShowOffer(bool isPrice, bool isAds) const;
    void ShowReward() const;

    Engine::Ref<Engine::UiImage> rewardImage;
    Engine::Ref<Engine::Button> commonButton;  // the whole card
    Engine::Ref<Engine::Node> priceOpened;
    Engine::Ref<Engine::Node> priceButtonRoot;
    Engine::Ref<Engine::Node> priceOutline;
    Engine::Ref<Engine::Button> priceButton;
    Engine::Ref<Engine::Node> adsOpened;
    Engine::Ref<Engine::Node> adsButtonRoot;
    Engine::Ref<Engine::Node> adsOutline;
    Engine::Ref<RewardedVideoAdvertisingButton> rewardVideoButton;
    std::vector<Engine::Ref<Engine::UiText>> textPriceLabels;
    Engine::Ref<Engine::UiText> textTicketsReward;
    Engine::Ref<Engine::Node> notEnoughTicketsRoot;
    Engine::Ref<Engine::Node> ticketsRoot;
    Engine::Ref<Engine::Node> inventoryItemRoot;

    Mode currentMode = Mode::Price;
    int price = 0;
    bool isOpened = false;
    ThreeItemShopRewardInfo* info = nullptr;  // among the settings, which the screen holds
    Opened onOpen;
    std::function<int()> getMoney;
    Engine::Action<int> spendMoney;
    std::string placement;
};

}  // namespace Modules::UiKit
