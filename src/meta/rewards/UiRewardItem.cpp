/*
 * Creates the item for a kind of reward from its blueprint and fills it in. CreateRewardItem only
 * places the new item; its caller then has to call InitializeUiRewardItem, where the base sorts
 * the canvas and starts the shine before the derived class shows its own picture. Skins share
 * ShowSkin, which hides the picture if the reward does not fit.
 */
#include "meta/rewards/UiRewardItem.h"

#include "core/store/CustomDebug.h"
#include "engine/scene/Layers.h"
#include "game/content/ContentStorage.h"
#include "meta/rewards/ChestSettings.h"
#include "meta/rewards/Rewards.h"
#include "meta/rewards/SkinPictures.h"
#include "presentation/effects/EffectKeys.h"

namespace Trazzle {

static const Engine::ComponentClass<UiCurrencyRewardItem> currencyItem("UiCurrencyRewardItem");
static const Engine::ComponentClass<UiShooterSkinRewardItem> shooterItem("UiShooterSkinRewardItem");
static const Engine::ComponentClass<UiWeaponSkinRewardItem> weaponItem("UiWeaponSkinRewardItem");
static const Engine::ComponentClass<UiPetSkinRewardItem> petItem("UiPetSkinRewardItem");

namespace {

// Added to the order that the caller passes. With 20, the shine is drawn at 21 and the item at 25,
// so the light stays behind the item.
constexpr int itemOrders = 5;
constexpr int shineOrders = 1;

template <class Reward, class Picture>
void ShowSkin(const RewardRef& reward, Picture& picture) {
    // The cast gives null for an empty reference as well as for another kind of reward, so both
    // end with a hidden picture, as does a skin of type None.
    const auto* skin = dynamic_cast<const Reward*>(reward.get());
    const bool isShown = skin && skin->skinType != decltype(skin->skinType)::None;
    picture.Owner().SetActive(isShown);
    if (isShown) SkinPictures::Show(picture, skin->skinType);
}

}  // namespace

// Returns null, after a log, when the type has no blueprint or its node lacks a UiRewardItem. The
// caller has to check for that.
UiRewardItem* ContentStorage::CreateRewardItem(MultipleRewardType type, Engine::Node& root) const {
    const Engine::Ref<Engine::Node> node = multipleRewardItems.GetOr(type, nullptr);
    const auto* blueprint = node ? node->Get<UiRewardItem>() : nullptr;
    if (!blueprint) {
        Modules::General::CustomDebug::LogFormat("Cannot find blueprint. For type: {0}", type);
        return nullptr;
    }
    UiRewardItem& item = Engine::Instantiate(*blueprint);
    Engine::RectTransform& place = *item.MainTransform();
    // The parent comes first, since the position and scale below are relative to it. They clear
    // whatever offset the blueprint had, so the item sits right on its anchor.
    place.Owner().SetParent(&root);
    place.Owner().SetLocalPosition({});
    place.Owner().SetLocalScale({1, 1, 1});
    place.SetAnchoredPosition({});
    return &item;
}

void UiRewardItem::InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) {
    rewardData = reward;
    // The item sorts by itself rather than with the canvas around it, which leaves room for the
    // shine beneath it.
    itemCanvas->SetOverridesSorting(true);
    itemCanvas->SetSortingLayer(Engine::Layers::FindSorting("UI"));
    itemCanvas->SetSortingOrder(sortingOrder + itemOrders);
    PlayVfx(sortingOrder + shineOrders);
}

// The key and the root must be known before the effect is created, and its order can be set only
// once it exists.
void UiRewardItem::PlayVfx(int order) {
    shine.SetFxKey(EffectKeys::FxGUIRewardChestShine);
    shine.SetTransformRoot(vfxRoot.Get());
    shine.CreateAndPlayEffect();
    shine.UpdateSortingOrder(order);
}

void UiCurrencyRewardItem::Fields(Engine::FieldVisitor& visit) {
    // The base fields have to be visited too, or the canvas and the roots that the base uses would
    // not be filled.
    UiRewardItem::Fields(visit);
    FIELDS(currencyImage, currencyAmount);
}

void UiCurrencyRewardItem::InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) {
    UiRewardItem::InitializeUiRewardItem(reward, sortingOrder);
    const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
    if (!currency) return;
    Engine::Sprite* sprite = ChestRewardSettings::Instance().FindCurrencyRewardSprite(currency->currencyType);
    // Without a sprite the image is switched off, but the amount is still written.
    currencyImage->SetEnabled(sprite != nullptr);
    currencyImage->SetPicture(sprite);
    // Takes the size from the picture, so it has to follow SetPicture.
    currencyImage->SetNativeSize();
    // Written without decimals: 250 becomes +250.
    currencyAmount->SetText(Engine::Format("+{0:F0}", currency->value));
}

void UiShooterSkinRewardItem::Fields(Engine::FieldVisitor& visit) {
    UiRewardItem::Fields(visit);
    FIELDS(skeletonGraphic);
}

void UiShooterSkinRewardItem::InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) {
    UiRewardItem::InitializeUiRewardItem(reward, sortingOrder);
    ShowSkin<ShooterSkinReward>(reward, *skeletonGraphic);
}

void UiWeaponSkinRewardItem::Fields(Engine::FieldVisitor& visit) {
    UiRewardItem::Fields(visit);
    FIELDS(weaponImage);
}

// The reward type and its picture type select the right SkinPictures::Show inside ShowSkin.
void UiWeaponSkinRewardItem::InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) {
    UiRewardItem::InitializeUiRewardItem(reward, sortingOrder);
    ShowSkin<WeaponSkinReward>(reward, *weaponImage);
}

void UiPetSkinRewardItem::Fields(Engine::FieldVisitor& visit) {
    UiRewardItem::Fields(visit);
    FIELDS(petAnimation);
}

void UiPetSkinRewardItem::InitializeUiRewardItem(const RewardRef& reward, int sortingOrder) {
    UiRewardItem::InitializeUiRewardItem(reward, sortingOrder);
    ShowSkin<PetSkinReward>(reward, *petAnimation);
}

}  // namespace Trazzle
