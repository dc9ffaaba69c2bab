#include "uikit/gallery/GalleryScreen.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Random.h"
#include "engine/scene/Template.h"
#include "engine/text/Localization.h"
#include "services/analytics/CommonEvents.h"
#include "uikit/core/UiManager.h"

namespace Modules::UiKit {

using Engine::Tweens;
using General::CustomPlayerPrefs;

static const Engine::ComponentClass<GalleryScreenBase> component("GalleryScreen");

void GalleryScreenBase::Fields(Engine::FieldVisitor& visit) {
    UiScreen::Fields(visit);
    FIELDS(closeButton, moneyWidget, titleText, title, delayBetweenItems, itemScaleAnimationTime, temporalItemSprite,
           tabsToggles, tabsInactiveIcons, tabsActiveIcons, tabsNewIndicators, galleryItems, buttonsContainer,
           rewardedVideoAdvertisingButton, rewardedVideoPrice, randomRewardButton, randomRewardPrice,
           randomRewardButtonInactiveIndicator, gridColumnsCount, gridScrollDirection, verticalScroll, horizontalScroll,
           gridLayoutGroup, cellSize3Columns, cellSize4Columns);
}

// Coming and going

void GalleryScreenBase::Initialize(Settings screenSettings, StateEvents stateEvents) {
    UiScreen::Initialize(screenSettings, std::move(stateEvents));
    settings = RequireSettings<GallerySettings>(screenSettings);
    receivedItems = CustomPlayerPrefs::GetObjectValue<std::vector<std::vector<int>>>(ReceivedItemsKey)
                        .value_or(std::vector<std::vector<int>>());
    isUnlocking = false;
    titleText->SetText(settings->Title.empty() ? Engine::Localization::Text(title) : settings->Title);
    gridColumnsCount = std::max(settings->RowsCount > 0 ? settings->RowsCount : gridColumnsCount, 1);
    if (settings->ScrollDirection != GalleryScrollDirection::Default) gridScrollDirection = settings->ScrollDirection;
    Arrange(*gridLayoutGroup);
    verticalScroll->Owner().SetActive(gridScrollDirection == GalleryScrollDirection::Vertical);
    horizontalScroll->Owner().SetActive(gridScrollDirection == GalleryScrollDirection::Horizontal);

    tabs.End();
    itemsPool.resize(std::max(itemsPool.size(), settings->Data.size()));
    for (size_t i = 0; i < tabsToggles.size(); ++i) {
        const bool isUsed = i < settings->Data.size();
        tabsToggles[i]->Owner().SetActive(isUsed);
        if (isUsed) InitializeTab(static_cast<int>(i));
    }
    for (GalleryTabData& tab : settings->Data) Fill(tab);
    SetActiveTab(settings->SelectedTab);
    rewardedVideoAdvertisingButton->Initialize(VideoPlacement);
    rewardedVideoPrice->SetText(std::to_string(settings->Reward));
    moneyWidget->Initialize(settings->GetCurrency());
}

void GalleryScreenBase::OnEnabled() {
    UiScreen::OnEnabled();
    listening.To(closeButton->OnClick, this, &GalleryScreenBase::OnCloseButtonClick);
    listening.To(randomRewardButton->OnClick, this, &GalleryScreenBase::OnRandomRewardButtonClick);
    listening.To(rewardedVideoAdvertisingButton->OnSingleRewardedVideoButtonShow, this,
                 &GalleryScreenBase::OnRewardedVideoButtonShow);
}

void GalleryScreenBase::OnShow() {
    UiScreen::OnShow();
    if (const auto ads = UiManager()->UiAdsController()) ads->TryShowGalleryScreenShowInterstitial(nullptr);
}

void GalleryScreenBase::OnHide() {
    UiScreen::OnHide();
    if (const auto ads = UiManager()->UiAdsController()) ads->TryShowGalleryScreenHideInterstitial(nullptr);
}

void GalleryScreenBase::OnDestroyed() {
    tabs.End();
    UiScreen::OnDestroyed();
}

void GalleryScreenBase::OnCloseButtonClick() { UiManager()->ScreenManager().HideCurrent(nullptr, nullptr); }

// Tabs

void GalleryScreenBase::InitializeTab(int index) {
    const auto place = static_cast<size_t>(index);
    const GalleryTabData& tab = settings->Data[place];
    tabs.To(tabsToggles[place]->OnValueChanged, this, [this, index](bool isOn) {
        if (isOn) OnTabChanged(index, false);
    });
    if (tab.icon) {
        for (const auto& icon : {tabsInactiveIcons[place], tabsActiveIcons[place]}) icon->SetPicture(tab.icon.Get());
    }
    bool hasNew = false;
    for (size_t i = 0; i < tab.itemsData.size() && !hasNew; ++i)
        hasNew = tab.itemsData[i]->isOpened && IsNewItem(index, static_cast<int>(i), false);
    tabsNewIndicators[place]->SetActive(hasNew);
}

void GalleryScreenBase::Fill(GalleryTabData& tab) const {
    const size_t count = tab.itemsData.size();
    size_t wanted = count;
    if (tab.fillMode == GalleryFillMode::AddCount) wanted += static_cast<size_t>(std::max(tab.fillCount, 0));
    if (tab.fillMode == GalleryFillMode::MatchCount) wanted = static_cast<size_t>(std::max(tab.fillCount, 0));
    if (tab.fillMode == GalleryFillMode::Fit) {
        const bool isInRows = gridScrollDirection == GalleryScrollDirection::Vertical;
        const auto page = static_cast<size_t>(isInRows ? gridColumnsCount : PageSize());
        wanted = (count + page - 1) / page * page;
    }
    while (tab.itemsData.size() < wanted) {
        tab.itemsData.push_back(std::make_shared<GalleryItemData>());
        tab.itemsData.back()->isTemporal = true;
    }
}

void GalleryScreenBase::SetActiveTab(int index) {
    tabsToggles.at(static_cast<size_t>(index))->SetOn(true);
    OnTabChanged(index, true);
}

void GalleryScreenBase::OnTabChanged(int index, bool forceRefresh) {
    if (index == currentTabIndex && !forceRefresh) return;
    currentTabIndex = index;
    tabsNewIndicators.at(static_cast<size_t>(index))->SetActive(false);
    BuildTab(true);
}

void GalleryScreenBase::BuildTab(bool isAnimated) {
    const GalleryTabData& tab = CurrentTab();
    Items& items = CurrentTab().itemsData;
    std::ranges::stable_partition(items, [](const auto& item) { return item->isOpened; });
    for (const auto& cells : itemsPool) {
        for (const auto& cell : cells) {
            Tweens::Kill(&cell->Owner());
            cell->Owner().SetActive(false);
        }
    }
    buttonsContainer->SetActive(tab.isButtonsVisible);
    if (gridScrollDirection == GalleryScrollDirection::Horizontal) {
        FillPages(items, isAnimated);
    } else {
        if (isAnimated) verticalScroll->SetNormalizedPosition({0, 1});
        for (size_t i = 0; i < items.size(); ++i)
            GetOrCreateItem(static_cast<int>(i), gridLayoutGroup->Owner(), isAnimated);
    }
    randomRewardPrice->SetText(std::to_string(tab.randomUnlockPrice));
    CheckButtons();
}

void GalleryScreenBase::FillPages(const Items& items, bool isAnimated) {
    const auto page = static_cast<size_t>(PageSize());
    horizontalScroll->Initialize(static_cast<int>((items.size() + page - 1) / page));
    const auto& pages = horizontalScroll->Childs();
    for (size_t i = 0; i < pages.size(); ++i) {
        auto& grid = *pages[i]->Owner().GetBelow<Engine::GridLayoutGroup>(true);
        Arrange(grid);
        for (size_t k = i * page; k < std::min((i + 1) * page, items.size()); ++k)
            GetOrCreateItem(static_cast<int>(k), grid.Owner(), isAnimated);
    }
}

void GalleryScreenBase::Arrange(Engine::GridLayoutGroup& grid) const {
    grid.SetConstraint(Engine::GridLayoutGroup::Constraint::FixedColumnCount, gridColumnsCount);
    if (gridColumnsCount != 3 && gridColumnsCount != 4) return;
    const Engine::Rect& cell = gridColumnsCount == 3 ? cellSize3Columns : cellSize4Columns;
    grid.SetCellSize(cell.Size());
    grid.SetSpacing(cell.Min());
}

GalleryItem& GalleryScreenBase::GetOrCreateItem(int index, Engine::Node& parent, bool isAnimated) {
    auto& cells = itemsPool.at(static_cast<size_t>(currentTabIndex));
    if (cells.size() <= static_cast<size_t>(index)) {
        const bool hasOwn = galleryItems.size() == tabsToggles.size();
        const auto& blueprint = hasOwn ? galleryItems[static_cast<size_t>(currentTabIndex)] : galleryItems.back();
        cells.push_back(&Engine::Instantiate(*blueprint, &parent));
    }
    GalleryItem& cell = *cells[static_cast<size_t>(index)];
    const std::shared_ptr<GalleryItemData>& item = CurrentTab().itemsData[static_cast<size_t>(index)];
    item->isClikable = item->isClikable && CurrentTab().isItemsClikable;
    Engine::Node& node = cell.Owner();
    node.SetParent(&parent, false);
    node.SetSiblingIndex(index);
    cell.Initialize(item, {this, [this, index](GalleryItem&) { OnItemSelected(index); }},
                    item->isTemporal ? temporalItemSprite.Get() : nullptr);
    node.SetActive(true);
    if (cell.IsAvailable() && IsNewItem(currentTabIndex, index, true)) cell.ShowNewIndicator();
    node.SetLocalScale(isAnimated ? Engine::Vector3() : Engine::Vector3(1, 1, 1));
    if (isAnimated) Tweens::Scale(node, 1, itemScaleAnimationTime).Unscaled().Delay(delayBetweenItems * static_cast<float>(index));
    return cell;
}

bool GalleryScreenBase::IsNewItem(int tab, int index, bool save) {
    const auto place = static_cast<size_t>(tab);
    if (receivedItems.size() <= place) receivedItems.resize(place + 1);
    std::vector<int>& seen = receivedItems[place];
    if (std::ranges::find(seen, index) != seen.end()) return false;
    if (save) {
        seen.push_back(index);
        CustomPlayerPrefs::SetObjectValue(ReceivedItemsKey, receivedItems);
    }
    return true;
}

// Items

void GalleryScreenBase::OnItemSelected(int index) {
    const Items& items = CurrentTab().itemsData;
    const auto& cells = itemsPool.at(static_cast<size_t>(currentTabIndex));
    for (size_t i = 0; i < items.size(); ++i) {
        items[i]->isSelected = static_cast<int>(i) == index;
        if (!items[i]->isSelected && i < cells.size()) cells[i]->SetSelected(false);
    }
    if (settings->OnItemSelected)
        settings->OnItemSelected(currentTabIndex, index, items.at(static_cast<size_t>(index))->customData);
}

// The item is the player's, and paid, before anything of it is seen.
void GalleryScreenBase::OnRandomRewardButtonClick() {
    GalleryTabData& tab = CurrentTab();
    if (isUnlocking || settings->GetCurrency() < tab.randomUnlockPrice) return;
    std::vector<int> closed;
    for (size_t i = 0; i < tab.itemsData.size(); ++i) {
        if (!tab.itemsData[i]->isOpened && !tab.itemsData[i]->isTemporal) closed.push_back(static_cast<int>(i));
    }
    if (closed.empty()) return CheckButtons();
    isUnlocking = true;
    const int index = closed[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(closed.size())))];
    const std::shared_ptr<GalleryItemData> item = tab.itemsData[static_cast<size_t>(index)];
    {
        const Engine::PreferenceStore::Together together;
        item->isOpened = true;
        settings->AddCurrency(-tab.randomUnlockPrice);
        if (settings->OnItemOpened) settings->OnItemOpened(currentTabIndex, index, item->customData);
        Engine::PreferenceStore::SaveSoon();
    }
    CheckButtons();
    const auto show = [this, item](Engine::Sprite* picture) {
        const auto unlock = std::make_shared<PopupUnlockSettings>();
        unlock->RewardAmount = item->rewardAmount;
        unlock->RewardObject = item->rewardObject;
        if (!item->rewardObject) unlock->RewardSprite = picture;
        unlock->OnScreenHide = {this, [this, item] { OnRewardShown(item); }};
        if (!UiManager()->PopupManager().Show<UiPopup>(UiPopupType::Unlock, unlock, nullptr)) OnRewardShown(item);
    };
    item->GetIcon({this, show});
}

void GalleryScreenBase::OnRewardShown(const std::shared_ptr<GalleryItemData>& item) {
    isUnlocking = false;
    moneyWidget->SetValueWithBounce(settings->GetCurrency());
    BuildTab(false);
    // It has moved to the opened ones.
    const Items& items = CurrentTab().itemsData;
    const auto index = static_cast<size_t>(std::ranges::find(items, item) - items.begin());
    if (index == items.size()) return;
    GalleryItem& cell = *itemsPool[static_cast<size_t>(currentTabIndex)][index];
    cell.Open();
    cell.Owner().SetLocalScale({});
    Tweens::Scale(cell.Owner(), 1, itemScaleAnimationTime).Unscaled().Ease(Engine::Ease::OutBounce);
    if (gridScrollDirection == GalleryScrollDirection::Horizontal)
        horizontalScroll->SetActiveIndex(static_cast<int>(index) / PageSize());
}

void GalleryScreenBase::OnRewardedVideoButtonShow(AdActionResultType type) {
    if (type != AdActionResultType::Success) return;
    General::CommonEvents::SendAdVideoReward(VideoPlacement);
    settings->AddCurrency(settings->Reward);
    Engine::PreferenceStore::SaveSoon();
    moneyWidget->SetValueWithBounce(settings->GetCurrency());
    moneyWidget->CreateVisualMoney(rewardedVideoAdvertisingButton->Owner());
    CheckButtons();
    if (settings->AdvertisingRewardCallback) settings->AdvertisingRewardCallback(VideoPlacement, settings->Reward);
}

// The video steps back while there is money enough, but can still be watched.
void GalleryScreenBase::CheckButtons() {
    const GalleryTabData& tab = CurrentTab();
    const bool hasClosed =
        std::ranges::any_of(tab.itemsData, [](const auto& item) { return !item->isOpened && !item->isTemporal; });
    const bool canUnlock = hasClosed && settings->GetCurrency() >= tab.randomUnlockPrice;
    randomRewardButton->SetInteractable(canUnlock);
    randomRewardButtonInactiveIndicator->SetActive(!canUnlock);
    if (auto* group = rewardedVideoAdvertisingButton->Get<Engine::CanvasGroup>()) group->SetAlpha(canUnlock ? 0.6f : 1);
}

}  // namespace Modules::UiKit
