#include "meta/rewards/Rewards.h"

#include <algorithm>

#include "app/content/IngameData.h"
#include "app/records/PlayerCurrencyData.h"
#include "app/records/PlayerData.h"
#include "app/services/GameServices.h"
#include "app/services/PlayerStatisticService.h"
#include "app/services/ShopService.h"
#include "core/ext/CollectionExtensions.h"
#include "core/store/CustomDebug.h"
#include "meta/rewards/CommonRewardSettings.h"
#include "meta/rewards/ProposalsLoader.h"
#include "meta/skins/PetSkinsSettings.h"
#include "meta/skins/PetSkinsShop.h"
#include "meta/skins/ShooterSkinsSettings.h"
#include "meta/skins/ShooterSkinsShop.h"
#include "meta/skins/WeaponSkinSettings.h"
#include "meta/skins/WeaponSkinsShop.h"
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
PlayerData& Player() { return GameServices::Instance()->PlayerStatisticService().PlayerData(); }

}  // namespace

std::string CurrencyReward::RewardText() const {
    return Engine::Format("{0}_currency_{1}", currencyType, static_cast<int>(value));
}

void CurrencyReward::Open() {
    GameServices::Instance()->PlayerStatisticService().CurrencyData().AddCurrency(currencyType, value);
}

Engine::Sprite* CurrencyReward::GetUiSprite() const {
    return IngameData::Settings().commonRewardSettings->FindCurrencyRewardSprite(currencyType);
}

std::string CurrencyReward::UiRewardText() const { return FloatExtension::ToShortFormat(value, false); }

void CurrencyReward::Fields(Engine::FieldVisitor& visit) {
    RewardData::Fields(visit);
    visit("currencyType", currencyType);
    visit("value", value);
}

std::string ShooterSkinReward::RewardText() const { return Engine::Format("shooter_skin_{0}", skinType); }
bool ShooterSkinReward::IsAvailableForRewardPack() const { return !Shops().ShooterSkins().IsBought(skinType); }
void ShooterSkinReward::Open() { Shops().ShooterSkins().Open(skinType); }
void ShooterSkinReward::Apply() { Player().SetCurrentSkin(skinType); }
Engine::Sprite* ShooterSkinReward::GetUiSprite() const {
    return IngameData::Settings().shooterSkinsSettings->GetSkinUiSprite(skinType);
}
void ShooterSkinReward::Fields(Engine::FieldVisitor& visit) {
    RewardData::Fields(visit);
    visit("skinType", skinType);
}

std::string WeaponSkinReward::RewardText() const { return Engine::Format("weapon_skin_{0}", skinType); }
bool WeaponSkinReward::IsAvailableForRewardPack() const { return !Shops().WeaponSkins().IsBought(skinType); }
void WeaponSkinReward::Open() { Shops().WeaponSkins().Open(skinType); }
void WeaponSkinReward::Apply() {
    Player().SetWeaponSkin(IngameData::Settings().weaponSkinSettings->GetWeaponType(skinType), skinType);
}
Engine::Sprite* WeaponSkinReward::GetUiSprite() const {
    return IngameData::Settings().weaponSkinSettings->GetSkinUiSprite(skinType);
}
void WeaponSkinReward::Fields(Engine::FieldVisitor& visit) {
    RewardData::Fields(visit);
    visit("skinType", skinType);
}

std::string PetSkinReward::RewardText() const { return Engine::Format("pet_skin_{0}", skinType); }
bool PetSkinReward::IsAvailableForRewardPack() const { return !Shops().PetSkins().IsBought(skinType); }
void PetSkinReward::Open() { Shops().PetSkins().Open(skinType); }
void PetSkinReward::Apply() { Player().SetCurrentPetSkin(skinType); }
Engine::Sprite* PetSkinReward::GetUiSprite() const {
    return IngameData::Settings().pets.skinsSettings->GetSkinUiSprite(skinType);
}
void PetSkinReward::Fields(Engine::FieldVisitor& visit) {
    RewardData::Fields(visit);
    visit("skinType", skinType);
}

// PROVISIONAL: the strength meter has no pictures of its own yet; these are the usual ones.
Engine::Sprite* CurrencyReward::GetForcemeterRewardSprite() const { return GetUiSprite(); }
Engine::Sprite* ShooterSkinReward::GetForcemeterRewardSprite() const { return GetUiSprite(); }
Engine::Sprite* WeaponSkinReward::GetForcemeterRewardSprite() const { return GetUiSprite(); }
Engine::Sprite* PetSkinReward::GetForcemeterRewardSprite() const { return GetUiSprite(); }

void ForcemeterReward::Open() {
    if (!sequenceRewardPackSettings) return CustomDebug::LogError("No reward pack data set for forcemeter reward.");
    GameServices::Instance()->ProposalsLoader().ForcemeterRewardDataShow(GameMode::Draw, sequenceRewardPackSettings,
                                                                         hidedCallback);
}

void SpinRouletteReward::Open() {
    if (!sequenceRewardPackSettings)
        return CustomDebug::LogError("No reward pack data set for spin roulette reward.");
    GameServices::Instance()->ProposalsLoader().SpinRouletteRewardDataShow(GameMode::Draw, sequenceRewardPackSettings,
                                                                           hidedCallback);
}

RewardRef RewardDataInspectorSerialization::RewardData() const {
    switch (rewardType) {
        case RewardType::Currency: return currencyReward;
        case RewardType::ShooterSkin: return shooterSkinReward;
        case RewardType::WeaponSkin: return weaponSkinReward;
        case RewardType::PetSkin: return petSkinReward;
        case RewardType::Forcemeter: return forcemeterReward;
        case RewardType::SpinRoulette: return spinRouletteReward;
        case RewardType::SpinRouletteCash: return spinRouletteCashReward;
        case RewardType::SpinRouletteSkin: return spinRouletteSkinReward;
        case RewardType::SpinRouletteWaipon: return spinRouletteWaiponReward;
        case RewardType::None: break;
    }
    Engine::Log::Error(
        Engine::Format("No data found for rewardType {0} in {1}", rewardType, "RewardDataInspectorSerialization"));
    return nullptr;
}

void RewardDataInspectorSerialization::Fields(Engine::FieldVisitor& visit) {
    visit("rewardType", rewardType);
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
    for (const RewardRef& reward : data)
        reward ? reward->Open() : CustomDebug::Log("Attempt to open NULL reward");
}

void RewardDataUtility::ApplyRewards(const Rewards& data) {
    for (const RewardRef& reward : data)
        reward ? reward->Apply() : CustomDebug::Log("Attempt to apply NULL reward");
}

bool RewardDataUtility::IsLegacyReward(const Rewards& data) {
    return std::ranges::any_of(data, [](const RewardRef& reward) {
        const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
        return currency && currency->currencyType == CurrencyType::MansionKeys_Legacy;
    });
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
