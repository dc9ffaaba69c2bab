#pragma once

#include "engine/ui/ScrollRect.h"
#include "engine/ui/Toggle.h"
#include "uikit/gallery/GalleryItem.h"
#include "uikit/popups/StockPopups.h"
#include "uikit/widgets/HorizontalScroll.h"
#include "uikit/widgets/MoneyWidget.h"
#include "uikit/widgets/RewardedVideoButtons.h"

namespace Modules::UiKit {

// Things to collect, on tabs: in one grid that scrolls, or on pages. The player opens a random one for money, earns
// money by a video, and selects what he has. What he has not seen yet bears a mark.
class GalleryScreenBase : public UiScreen {
public:
    static constexpr const char* ReceivedItemsKey = "gallery_received_items";
    static constexpr const char* VideoPlacement = "GalleryReward";

    void Initialize(Settings screenSettings, StateEvents stateEvents) override;
    virtual void SetActiveTab(int index);

    void OnEnabled() override;
    void OnDestroyed() override;
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnShow() override;
    void OnHide() override;

    using AdActionResultType = General::Abstraction::AdActionResultType;
    using Items = std::vector<std::shared_ptr<GalleryItemData>>;

    // Tabs

    void InitializeTab(int index);
    virtual void Fill(GalleryTabData& tab) const;
    virtual void OnTabChanged(int index, bool forceRefresh);
    // The cells that were there before stay as they are.
    void BuildTab(bool isAnimated);
    void FillPages(const Items& items, bool isAnimated);
    virtual GalleryItem& GetOrCreateItem(int index, Engine::Node& parent, bool isAnimated);
    void Arrange(Engine::GridLayoutGroup& grid) const;
    int PageSize() const { return gridColumnsCount * gridColumnsCount; }
    bool IsNewItem(int tab, int index, bool save);

    // Items

    GalleryTabData& CurrentTab() { return settings->Data.at(static_cast<size_t>(currentTabIndex)); }
    virtual void OnItemSelected(int index);
    virtual void OnRandomRewardButtonClick();
    virtual void OnRewardShown(const std::shared_ptr<GalleryItemData>& item);
    virtual void OnRewardedVideoButtonShow(AdActionResultType type);
    virtual void CheckButtons();
    virtual void OnCloseButtonClick();

private:
    Engine::Ref<Engine::Button> closeButton;
    Engine::Ref<MoneyWidget> moneyWidget;
    Engine::Ref<Engine::UiText> titleText;
    std::string title;  // a term, for settings without one
    float delayBetweenItems = 0.2f;
    float itemScaleAnimationTime = 0.3f;
    Engine::Ref<Engine::Sprite> temporalItemSprite;
    std::vector<Engine::Ref<Engine::Toggle>> tabsToggles;
    std::vector<Engine::Ref<Engine::UiImage>> tabsInactiveIcons;
    std::vector<Engine::Ref<Engine::UiImage>> tabsActiveIcons;
    std::vector<Engine::Ref<Engine::Node>> tabsNewIndicators;
    std::vector<Engine::Ref<GalleryItem>> galleryItems;  // templates: one for each tab, or one for all
    Engine::Ref<Engine::Node> buttonsContainer;
    Engine::Ref<RewardedVideoAdvertisingButton> rewardedVideoAdvertisingButton;
    Engine::Ref<Engine::UiText> rewardedVideoPrice;
    Engine::Ref<Engine::Button> randomRewardButton;
    Engine::Ref<Engine::UiText> randomRewardPrice;
    Engine::Ref<Engine::Node> randomRewardButtonInactiveIndicator;
    int gridColumnsCount = 3;
    GalleryScrollDirection gridScrollDirection = GalleryScrollDirection::Vertical;
    Engine::Ref<Engine::ScrollRect> verticalScroll;
    Engine::Ref<HorizontalScroll> horizontalScroll;
    Engine::Ref<Engine::GridLayoutGroup> gridLayoutGroup;
    // The size of a cell, and as its place the space between them.
    Engine::Rect cellSize3Columns;
    Engine::Rect cellSize4Columns;

    int currentTabIndex = -1;
    std::vector<std::vector<Engine::Ref<GalleryItem>>> itemsPool;  // by tab
    std::shared_ptr<GallerySettings> settings;
    std::vector<std::vector<int>> receivedItems;  // by tab
    Engine::Listening tabs;
    bool isUnlocking = false;
};

}  // namespace Modules::UiKit
