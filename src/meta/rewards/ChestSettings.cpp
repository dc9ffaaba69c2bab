#include "meta/rewards/ChestSettings.h"

#include "core/ext/CollectionExtensions.h"
#include "core/store/CustomDebug.h"
#include "game/IngameData.h"
#include "liveops/league/LeagueRewardSettings.h"

namespace Trazzle {

static const Engine::SettingsClass<ChestSettings> chestSettings("ChestSettings");

static LeagueRewardSettings& League() { return *IngameData::Settings().league.leagueRewardSettings; }

const ChestAnimationSettings& ChestLooks::Animations() { return League().ChestAnimationSettins(); }
std::string ChestLooks::Skin(ChestType chestType) { return League().FindChestSkin(chestType); }
Engine::Sprite* ChestLooks::CurrencySprite(CurrencyType currencyType) {
    return League().FindCurrencyRewardSprite(currencyType);
}

Rewards ChestData::RandomChestRewards() {
    LeagueRewardSettings& league = League();
    Rewards looks;
    const auto add = [&](ChestRewardType type, RewardRef (LeagueRewardSettings::*draw)()) {
        if (!Holds(type)) return;
        if (RewardRef look = (league.*draw)()) looks.push_back(std::move(look));
    };
    add(ChestRewardType::ShooterSkin, &LeagueRewardSettings::RandomShooterSkinReward);
    add(ChestRewardType::WeaponSKin, &LeagueRewardSettings::RandomWeaponSkinReward);
    add(ChestRewardType::PetSkin, &LeagueRewardSettings::RandomPetSkinReward);

    Rewards rewards;
    if (!looks.empty()) {
        rewards.push_back(Modules::General::ArrayExtension::RandomObject(looks));
    } else if (Holds(ChestRewardType::ShooterSkin) || Holds(ChestRewardType::WeaponSKin) ||
               Holds(ChestRewardType::PetSkin)) {
        if (RewardRef fallback = league.FallbackReward()) rewards.push_back(std::move(fallback));
    }
    const auto draw = [&rewards](Rewards list) { rewards.push_back(RewardDataUtility::GetRandomReward(list)); };
    if (CanShowSoftCurrencyField()) draw(softCurrencyRewards);
    if (CanShowHardCurrencyField()) draw(hardCurrencyRewards);
    if (CanShowMansionHammersField() && CurrencyTypeExtensions::IsAvailableForShow(CurrencyType::MansionHammers))
        draw(mansionHammersCurrencyRewards);
    if (CanShowBonesCurrencyField() && CurrencyTypeExtensions::IsAvailableForShow(CurrencyType::RollBones))
        draw(bonesCurrencyRewards);
    return rewards;
}

void ChestData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(chestType);
    visit("chestRewardMask", chestRewardMask, NamesOf(ChestRewardType()));
    visit("softCurrencyRewards", softCurrencyRewards.records);
    visit("hardCurrencyRewards", hardCurrencyRewards.records);
    visit("mansionHammersCurrencyRewards", mansionHammersCurrencyRewards.records);
    visit("bonesCurrencyRewards", bonesCurrencyRewards.records);
}

ChestData* ChestSettings::GetChestData(ChestType chestType) {
    if (ChestData* data = chestsData.Find(chestType)) return data;
    Modules::General::CustomDebug::LogFormat("Cannot find data for chest. Chest type: {0}", chestType);
    return nullptr;
}

}  // namespace Trazzle
