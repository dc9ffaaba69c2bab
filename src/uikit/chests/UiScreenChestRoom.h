#pragma once

#include "uikit/chests/ChestItem.h"
#include "uikit/popups/StockPopups.h"
#include "uikit/rewards/RewardsPool.h"
#include "uikit/widgets/KeysPanel.h"
#include "uikit/widgets/MoneyWidget.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

// What lies in the chests, and the player's keys and money, which the room itself does not keep.
struct ChestRoomSettings final : IScreenSettings {
    std::vector<std::shared_ptr<Reward>> CurrencyRewards;               // eight, each with a picture
    std::vector<std::string> RewardsPoolLists;                          // for the best prize
    int BestPrizeOpenIndex = 0;                                         // how many chests are opened before it comes
    std::function<std::shared_ptr<Reward>()> GetCurrencyForBestReward;  // when the lists are exhausted
    std::function<int()> GetMoney;
    std::function<int()> GetKeys;
    Engine::Action<int> AddKeys;  // or takes them
    // Gives a prize, at the moment in which its chest is pressed.
    Engine::Action<const Reward&> OnClaimedCallback;
    Engine::Action<> OnScreenHide;

    REQUIRED_FUNCTIONS(GetCurrencyForBestReward, GetMoney, GetKeys, AddKeys, OnClaimedCallback)
};

// Nine chests, each for a key. Whichever the player opens, the prizes come in an order that is decided before.
class UiScreenChestRoom : public UiScreen {
public:
    static constexpr const char* RewardsPoolSlot = "chest_room";
    static constexpr const char* VideoPlacement = "9ChestsReward";
    static constexpr int ChestsCount = 9;
    static constexpr int MaxKeysValue = 3;  // for a video

    UiKit::MoneyWidget& MoneyWidget() const { return *moneyWidget; }

    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    void OnEnabled() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    using AdActionResultType = General::Abstraction::AdActionResultType;

    void AddChests();
    void DecidePrizes();
    void LetChestsAppear();
    bool IsAnyOpening() const;

    void Chest_OnClick(ChestItem& chest);
    virtual void TryToShowInterstitialForKeys(ChestItem& chest);
    virtual void OpenChest(ChestItem& chest);
    void HandleOpened(const ChestItem& opened, const std::shared_ptr<Reward>& prize);
    void ShowBestPrize();

    virtual void UpdatePanels();
    void UpdateKeys();
    void UpdateButtons();
    void NoThanksButtonAppearance();

    virtual void RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType type);
    virtual void HideScreen();
    void DropChests();

private:
    Engine::Ref<Engine::CanvasGroup> noThanksGroup;
    Engine::Ref<RewardedVideoAdvertisingButton> rewardVideoAdvertisingButton;
    Engine::Ref<Engine::Node> buttonsRoot;
    Engine::Ref<Engine::UiImage> bestPrizeIcon;
    Engine::Ref<KeysPanel> keysPanel;
    Engine::Ref<ChestItem> chestItem;
    Engine::Ref<Engine::Node> chestTransform;
    Engine::Ref<UiKit::MoneyWidget> moneyWidget;
    float screenAutomaticHideDuration = 1;
    float chestsAppearanceOffset = 0.1f;
    float noThanksDelay = 1;
    float noThanksFadeDuration = 0.3f;
    SoundSettings openChestSoundSettings;
    SoundSettings keysShowSoundSettings;

    std::shared_ptr<ChestRoomSettings> settings;
    std::vector<Engine::Ref<ChestItem>> chests;
    std::vector<std::shared_ptr<Reward>> chestScreenItems;  // in the order in which they come
    std::shared_ptr<Reward> bestPrize;
    int openedChests = 0;
    bool inInterstitialProgress = false;
    bool alreadyClosing = false;
    bool isOpen = false;
};

}  // namespace Modules::UiKit
