#include "meta/rewards/Rewards.h"

#include <algorithm>

#include "core/ext/CollectionExtensions.h"
#include "core/store/CustomDebug.h"
#include "game/GameServices.h"
#include "game/IShopService.h"
#include "game/IngameData.h"
#include "game/Shortcuts.h"
#include "game/player/CurrencyType.h"
#include "game/player/PlayerCurrencyData.h"
#include "game/player/PlayerData.h"
#include "levels/looks/PetSkinsSettings.h"
#include "levels/looks/ShooterSkinsSettings.h"
#include "levels/looks/WeaponSkinSettings.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/ForceMeterRewardPackSettings.h"
#include "meta/shop/PetSkinsShop.h"
#include "meta/shop/ShooterSkinsShop.h"
#include "meta/shop/WeaponSkinsShop.h"
#include "presentation/utility/RandomExtentions.h"
#include "presentation/utility/TextExtensions.h"

namespace Trazzle {

using Modules::General::CustomDebug;

#define REWARD_CLASS(T) static const Engine::ClassEntry<PolymorphicObject, T> entryOf##T("Trazzle.Proposal." #T)
REWARD_CLASS(CurrencyReward);
REWARD_CLASS(ShooterSkinReward);
REWARD_CLASS(WeaponSkinReward);
REWARD_CLASS(PetSkinReward);
REWARD_CLASS(ForcemeterReward);
REWARD_CLASS(SpinRouletteReward);
REWARD_CLASS(SpinRouletteCashReward);
REWARD_CLASS(SpinRouletteSkinReward);
REWARD_CLASS(SpinRouletteWaiponReward);
#undef REWARD_CLASS

namespace {

IShopService& Shops() { return GameServices::Instance()->ShopService(); }

}  // namespace

std::string CurrencyReward::RewardText() const {
    return Engine::Format("{0}_currency_{1}", currencyType, static_cast<int>(value));
}

void CurrencyReward::Open() { Currencies().AddCurrency(currencyType, value); }

Engine::Sprite* CurrencyReward::GetUiSprite() const {
    return IngameData::Settings().commonRewardSettings->FindCurrencyRewardSprite(currencyType);
}

std::string CurrencyReward::UiRewardText() const { return FloatExtension::ToShortFormat(value, false); }

void CurrencyReward::Fields(Engine::FieldVisitor& visit) {
    RewardData::Fields(visit);
    FIELDS(currencyType, value);
}

// Where each kind of look is kept, worn and pictured.

template <>
RewardType ShooterSkinReward::Type() const {
    return RewardType::ShooterSkin;
}
template <>
RewardType WeaponSkinReward::Type() const {
    return RewardType::WeaponSkin;
}
template <>
RewardType PetSkinReward::Type() const {
    return RewardType::PetSkin;
}

namespace {

auto& ShopOf(ShooterSkinType) { return Shops().ShooterSkins(); }
auto& ShopOf(WeaponSkinType) { return Shops().WeaponSkins(); }
auto& ShopOf(PetSkinType) { return Shops().PetSkins(); }

const char* NameOfKind(ShooterSkinType) { return "shooter"; }
const char* NameOfKind(WeaponSkinType) { return "weapon"; }
const char* NameOfKind(PetSkinType) { return "pet"; }

void Wear(ShooterSkinType type) { Player().SetCurrentSkin(type); }
void Wear(WeaponSkinType type) {
    Player().SetWeaponSkin(IngameData::Settings().weaponSkinSettings->GetWeaponType(type), type);
}
void Wear(PetSkinType type) { Player().SetCurrentPetSkin(type); }

Engine::Sprite* PictureOf(ShooterSkinType type) {
    return IngameData::Settings().shooterSkinsSettings->GetSkinUiSprite(type);
}
Engine::Sprite* PictureOf(WeaponSkinType type) {
    return IngameData::Settings().weaponSkinSettings->GetSkinUiSprite(type);
}
Engine::Sprite* PictureOf(PetSkinType type) { return IngameData::Settings().pets.skinsSettings->GetSkinUiSprite(type); }

}  // namespace

template <class T>
std::string SkinReward<T>::RewardText() const {
    return Engine::Format("{0}_skin_{1}", NameOfKind(skinType), skinType);
}
template <class T>
bool SkinReward<T>::IsAvailableForRewardPack() const {
    return !ShopOf(skinType).IsBought(skinType);
}
template <class T>
void SkinReward<T>::Open() {
    ShopOf(skinType).Open(skinType);
}
template <class T>
void SkinReward<T>::Apply() {
    Wear(skinType);
}
template <class T>
Engine::Sprite* SkinReward<T>::GetUiSprite() const {
    return PictureOf(skinType);
}
template <class T>
void SkinReward<T>::Fields(Engine::FieldVisitor& visit) {
    RewardData::Fields(visit);
    FIELDS(skinType);
}

// On the strength meter

static Engine::Sprite* MeterPictureOf(ShooterSkinType type) {
    return ForceMeterRewardPackSettings::GetShooterSkinSprite(type);
}
static Engine::Sprite* MeterPictureOf(WeaponSkinType type) {
    return ForceMeterRewardPackSettings::GetWeaponSkinSprite(type);
}
static Engine::Sprite* MeterPictureOf(PetSkinType type) { return ForceMeterRewardPackSettings::GetPetSkinSprite(type); }

Engine::Sprite* CurrencyReward::GetForcemeterRewardSprite() const {
    return IngameData::Settings().forceMeterRewardPackSettings->FindCurrencyRewardSprite(currencyType);
}
template <class T>
Engine::Sprite* SkinReward<T>::GetForcemeterRewardSprite() const {
    return MeterPictureOf(skinType);
}
template class SkinReward<ShooterSkinType>;
template class SkinReward<WeaponSkinType>;
template class SkinReward<PetSkinType>;

RewardRef RewardDataInspectorSerialization::RewardData() const {
    switch (rewardType) {
        case RewardType::Currency:
            return currencyReward;
        case RewardType::ShooterSkin:
            return shooterSkinReward;
        case RewardType::WeaponSkin:
            return weaponSkinReward;
        case RewardType::PetSkin:
            return petSkinReward;
        case RewardType::Forcemeter:
            return forcemeterReward;
        case RewardType::SpinRoulette:
            return spinRouletteReward;
        case RewardType::SpinRouletteCash:
            return spinRouletteCashReward;
        case RewardType::SpinRouletteSkin:
            return spinRouletteSkinReward;
        case RewardType::SpinRouletteWaipon:
            return spinRouletteWaiponReward;
        case RewardType::None:
            break;
    }
    Engine::Log::Error(
        Engine::Format("No data found for rewardType {0} in {1}", rewardType, "RewardDataInspectorSerialization"));
    return nullptr;
}

void RewardDataInspectorSerialization::Fields(Engine::FieldVisitor& visit) {
    FIELDS(rewardType);
    visit("currencyReward", *currencyReward);
    visit("shooterSkinReward", *shooterSkinReward);
    visit("weaponSkinReward", *weaponSkinReward);
    visit("petSkinReward", *petSkinReward);
    visit("forcemeterReward", *forcemeterReward);
    visit("spinRouletteReward", *spinRouletteReward);
    visit("spinRouletteCashReward", *spinRouletteCashReward);
    visit("spinRouletteSkinReward", *spinRouletteSkinReward);
    visit("spinRouletteWaiponReward", *spinRouletteWaiponReward);
}

RewardRef RewardDataUtility::GetRandomReward(Rewards& data) {
    Modules::General::ArrayExtension::Shuffle(data);
    RewardRef reward = RandomExtentions::RandomWeight(data);
    if (!reward) CustomDebug::Log("Randomized reward is NULL.");
    return reward;
}

void RewardDataUtility::OpenRewards(const Rewards& data) {
    for (const RewardRef& reward : data) reward ? reward->Open() : CustomDebug::Log("Attempt to open NULL reward");
}

void RewardDataUtility::ApplyRewards(const Rewards& data) {
    for (const RewardRef& reward : data) reward ? reward->Apply() : CustomDebug::Log("Attempt to apply NULL reward");
}

bool RewardDataUtility::IsLegacyReward(const Rewards& data) {
    return std::ranges::any_of(data, [](const RewardRef& reward) {
        const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
        return currency && currency->currencyType == CurrencyType::MansionKeys_Legacy;
    });
}

Rewards RewardDataUtility::Without(const Rewards& rewards, const Rewards& taken) {
    Rewards left;
    std::ranges::copy_if(rewards, std::back_inserter(left),
                         [&taken](const RewardRef& reward) { return std::ranges::find(taken, reward) == taken.end(); });
    return left;
}

template <class T>
Rewards RewardDataUtility::RemoveIgnoredRewards(const Rewards& source, const Rewards& ignored) {
    Rewards kept;
    std::ranges::copy_if(source, std::back_inserter(kept), [&ignored](const RewardRef& reward) {
        const auto* skin = dynamic_cast<const T*>(reward.get());
        return !skin || std::ranges::none_of(ignored, [skin](const RewardRef& other) {
            const auto* left = dynamic_cast<const T*>(other.get());
            return left && left->skinType == skin->skinType;
        });
    });
    return kept;
}
template Rewards RewardDataUtility::RemoveIgnoredRewards<ShooterSkinReward>(const Rewards&, const Rewards&);
template Rewards RewardDataUtility::RemoveIgnoredRewards<WeaponSkinReward>(const Rewards&, const Rewards&);

}  // namespace Trazzle
