#include "uikit/shop/ThreeItemShopRewardSlot.h"

#include <stdexcept>

#include "engine/storage/PreferenceStore.h"
#include "services/analytics/CommonEvents.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<ThreeItemShopRewardSlot> component("ThreeItemShopRewardSlot");

void ThreeItemShopRewardSlot::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rewardImage, commonButton, priceOpened, priceButtonRoot, priceOutline, priceButton, adsOpened, adsButtonRoot,
           adsOutline, rewardVideoButton, textPriceLabels, textTicketsReward, notEnoughTicketsRoot, ticketsRoot,
           inventoryItemRoot);
}

void ThreeItemShopRewardSlot::OnEnabled() {
    listening.To(commonButton->OnClick, this, [this] {
        if (currentMode == Mode::Price) OpenForMoney();
    });
    listening.To(priceButton->OnClick, this, &ThreeItemShopRewardSlot::OpenForMoney);
    listening.To(rewardVideoButton->OnSingleRewardedVideoButtonShow, this,
                 &ThreeItemShopRewardSlot::RewardVideoButton_OnShow);
}

void ThreeItemShopRewardSlot::Init(ThreeItemShopRewardInfo& slotInfo, Opened onOpenSlot, std::function<int()> money,
                                   Engine::Action<int> spend, const std::string& itsPlacement) {
    info = &slotInfo;
    onOpen = std::move(onOpenSlot);
    getMoney = std::move(money);
    spendMoney = std::move(spend);
    placement = itsPlacement;
    isOpened = false;
    currentMode = info->isAds || info->reward->Type == RewardType::Currency ? Mode::Ads : Mode::Price;
    price = info->price;
    priceOpened->SetActive(false);
    adsOpened->SetActive(false);
    for (const auto& label : textPriceLabels) label->SetText(std::to_string(price));
    ShowOffer(currentMode == Mode::Price, currentMode == Mode::Ads);
    if (currentMode == Mode::Ads) rewardVideoButton->Initialize(placement);
    RefreshLabels();
    ShowReward();
}

void ThreeItemShopRewardSlot::ShowOffer(bool isPrice, bool isAds) const {
    for (Engine::Node* node : {priceOutline.Get(), priceButtonRoot.Get(), &priceButton->Owner()})
        node->SetActive(isPrice);
    for (Engine::Node* node : {adsOutline.Get(), adsButtonRoot.Get(), &rewardVideoButton->Owner()})
        node->SetActive(isAds);
    notEnoughTicketsRoot->SetActive(false);
}

void ThreeItemShopRewardSlot::ShowReward() const {
    const bool isMoney = info->reward->Type == RewardType::Currency;
    ticketsRoot->SetActive(isMoney);
    textTicketsReward->Owner().SetActive(isMoney);
    inventoryItemRoot->SetActive(!isMoney);
    if (isMoney) {
        textTicketsReward->SetText(std::to_string(info->reward->Amount));
    } else {
        rewardImage->SetPicture(info->reward->Icon.Get());
    }
}

void ThreeItemShopRewardSlot::RefreshLabels() {
    if (isOpened || currentMode != Mode::Price) return;
    priceButtonRoot->SetActive(CanBeOpened());
    notEnoughTicketsRoot->SetActive(!CanBeOpened());
}

// Opening

void ThreeItemShopRewardSlot::OpenForMoney() {
    if (currentMode != Mode::Price) throw std::logic_error("An offer for a video has no price");
    if (isOpened || !CanBeOpened()) return;
    // The price and what was bought are saved together.
    const Engine::PreferenceStore::Together together;
    spendMoney(price);
    Open();
}

void ThreeItemShopRewardSlot::RewardVideoButton_OnShow(General::Abstraction::AdActionResultType result) {
    if (isOpened || result != General::Abstraction::AdActionResultType::Success) return;
    Open();
    General::CommonEvents::SendAdVideoReward(placement);
}

void ThreeItemShopRewardSlot::Open() {
    if (std::exchange(isOpened, true)) return;
    const bool isPrice = currentMode == Mode::Price;
    ShowOffer(false, false);
    (isPrice ? priceOutline : adsOutline)->SetActive(true);
    (isPrice ? priceOpened : adsOpened)->SetActive(true);
    onOpen(*info);
}

}  // namespace Modules::UiKit
