#include "meta/proposals/ShopResultElement.h"

#include "core/store/CustomDebug.h"
#include "engine/ui/UiImage.h"
#include "game/IngameData.h"
#include "meta/proposals/CurrencyProposal.h"
#include "meta/proposals/PriceLook.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/Rewards.h"
#include "presentation/effects/EffectKeys.h"
#include "presentation/effects/EffectManager.h"
#include "presentation/sounds/AudioKeys.h"
#include "presentation/sounds/SoundManager.h"
#include "presentation/utility/TextExtensions.h"
#include "publisher/AD.h"

namespace Trazzle {

static const Engine::ComponentClass<ShopResultElement> component("ShopResultElement");

namespace {

constexpr float skinsScaleMultiplier = 0.9f;
constexpr float currencyScaleMultiplier = 1;

void Show(Engine::UiImage& image, Engine::Sprite* sprite) {
    image.SetEnabled(sprite != nullptr);
    image.SetPicture(sprite);
    image.SetNativeSize();
}

}  // namespace

void ShopResultElement::Initialize(const RewardRef& reward) {
    UiRewardElement::Initialize(reward);
    const RewardType type = reward ? reward->Type() : RewardType::None;
    SetAdsPlacement(type == RewardType::WeaponSkin ? Qe::AdNames::Video_ResultWeaponReward
                    : type == RewardType::Currency ? Qe::AdNames::Video_VipFreeReward
                                                   : BoxPlacement);
    if (!reward) return;
    ShowAmount();
    ShowPicture();
    ShowPrice();
    SetState(StateByReceiveType());
}

void ShopResultElement::ShowAmount() {
    const auto* currency = dynamic_cast<const CurrencyReward*>(RewardData().get());
    const auto show = [currency](Engine::UiText& text) {
        text.Owner().SetActive(currency != nullptr);
        if (currency) text.SetText(Engine::Format(CurrencyFormat, currency->UiRewardText()));
    };
    show(*receivedCurrencyText);
    for (const auto& text : currencyToReceiveTexts) show(*text);
}

void ShopResultElement::ShowPicture() {
    const float scale = RewardData()->Type() == RewardType::Currency ? currencyScaleMultiplier : skinsScaleMultiplier;
    for (const auto& image : weaponSkinImages) {
        Show(*image, RewardData()->GetUiSprite());
        image->Owner().SetLocalScale({scale, scale, scale});
    }
}

void ShopResultElement::ShowPrice() {
    for (const auto& icon : currencyIcons)
        Show(*icon, IngameData::Settings().commonRewardSettings->FindShopPriceRewardSprite(RewardData()->priceType));
    if (!RewardData()->IsPurchasable()) return;
    priceText->SetText(FloatExtension::ToShortFormat(RewardData()->price, false));
    PriceLook::SetPrice(*buyForCurrencyButton, RewardData()->priceType, RewardData()->price);
}

UiRewardElement::State ShopResultElement::StateByReceiveType() const {
    switch (RewardData()->receiveType) {
        case RewardDataReceiveType::Default:
            return State::Free;
        case RewardDataReceiveType::Currency:
            return State::ForCurrency;
        case RewardDataReceiveType::Video:
            return State::ForVideo;
        default:
            break;
    }
    Modules::General::CustomDebug::LogFormat("No state for {0} in {1}", RewardData()->receiveType, Owner().Name());
    return State::None;
}

void ShopResultElement::InitializeButtons() {
    UiRewardElement::InitializeButtons();
    buttons.To(buyForCurrencyButton->OnClick, this, &ShopResultElement::CurrencyButton_OnPressed);
}

void ShopResultElement::CurrencyButton_OnPressed() {
    if (!RewardData()->EnoughCurrencyForPurchase())
        return CurrencyProposal::ShowNotEnoughPopup(RewardData()->priceType);
    ReceiveReward(RecievePlacement::ForCurrency);
    PlayBuyEffect();
}

void ShopResultElement::ReceiveReward(RecievePlacement placement) {
    UiRewardElement::ReceiveReward(placement);
    SoundManager::Instance()->PlayOneShot(AudioKeys::Ui::BUYITEM);
}

void ShopResultElement::OnReceivedFromVideo() {
    UiRewardElement::OnReceivedFromVideo();
    PlayBuyEffect();
}

void ShopResultElement::PlayBuyEffect() {
    EffectManager::Instance()->PlaySystemOnce(EffectKeys::FxGUIButtonBuyClick, {}, {}, fxReceivedRoot.Get(),
                                              TransformMode::Local);
}

void ShopResultElement::Fields(Engine::FieldVisitor& visit) {
    UiRewardElement::Fields(visit);
    FIELDS(buyForCurrencyButton, receivedCurrencyText, currencyToReceiveTexts, weaponSkinImages, currencyIcons,
           priceText, fxReceivedRoot);
}

}  // namespace Trazzle
