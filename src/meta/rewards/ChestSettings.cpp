/*
 * Describes what chests may contain and rolls their contents. A chest type leads through
 * ChestSettings to its ChestData, whose bit mask says which kinds of reward it holds.
 * RandomChestRewards then draws the looks from the one shared ChestRewardSettings and the
 * currencies from the chest's own lists. The roll is not remembered here, so two calls may give
 * different rewards.
 */
#include "meta/rewards/ChestSettings.h"

#include <algorithm>

#include "core/ext/CollectionExtensions.h"
#include "core/store/CustomDebug.h"
#include "game/Settings.h"
#include "game/player/CurrencyType.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<ChestSettings> chestSettings("ChestSettings");

ChestRewardSettings& ChestRewardSettings::Instance() { return Settings<ChestRewardSettings>("LeagueRewardSettings"); }

// The empty check comes first so that GetRandomReward has something to choose from; callers must
// expect null.
RewardRef ChestRewardSettings::Random(const Rewards& rewards) const {
    Rewards available = SelectAvailableRewardData(rewards);
    return available.empty() ? nullptr : RewardDataUtility::GetRandomReward(available);
}

std::string ChestRewardSettings::FindChestSkin(ChestType chestType) const {
    const auto found = std::ranges::find(chestSkinSettings, chestType, &ChestSkinSettings::chestType);
    if (found != chestSkinSettings.end()) return found->skinName;
    CustomDebug::LogFormat("Can't find chest skin. Chest type: {0}", chestType);
    return {};
}

Engine::Sprite* ChestRewardSettings::FindCurrencyRewardSprite(CurrencyType currencyType) const {
    const auto found = std::ranges::find(currencyRewardSprites, currencyType, &CurrencyRewardSpriteData::currencyType);
    // A row whose sprite is unset counts as missing, so it is logged too. Of several rows for one
    // currency only the first is looked at.
    if (found != currencyRewardSprites.end() && found->sprite) return found->sprite.Get();
    CustomDebug::LogFormat("Cannot find sprite for currency reward. Currency type: {0}", currencyType);
    return nullptr;
}

void ChestRewardSettings::Fields(Engine::FieldVisitor& visit) {
    visit("shooterSkinRewards", shooterSkinRewards.records);
    visit("weponSkinRewards", weponSkinRewards.records);
    visit("petSkinRewards", petSkinRewards.records);
    visit("fallbackReward", *fallbackReward);
    FIELDS(chestSkinSettings, chestAnimationSettins, currencyRewardSprites);
}

// With a mask of 22 (2 + 4 + 16) this draws a shooter skin and a weapon skin, keeps one of the two
// and adds one soft currency reward, so two rewards come back.
Rewards ChestData::RandomChestRewards() {
    ChestRewardSettings& settings = ChestRewardSettings::Instance();
    Rewards looks;
    const auto add = [&](ChestRewardType type, RewardRef (ChestRewardSettings::*draw)()) {
        if (!Holds(type)) return;
        if (RewardRef look = (settings.*draw)()) looks.push_back(std::move(look));
    };
    add(ChestRewardType::ShooterSkin, &ChestRewardSettings::RandomShooterSkinReward);
    add(ChestRewardType::WeaponSKin, &ChestRewardSettings::RandomWeaponSkinReward);
    add(ChestRewardType::PetSkin, &ChestRewardSettings::RandomPetSkinReward);

    Rewards rewards;
    // One look is kept for however many kinds were drawn. The fallback stands in only when the
    // chest was meant to hold a look and none is left, so a chest of currencies alone never gets
    // it.
    if (!looks.empty()) {
        rewards.push_back(Modules::General::ArrayExtension::RandomObject(looks));
    } else if (Holds(ChestRewardType::ShooterSkin) || Holds(ChestRewardType::WeaponSKin) ||
               Holds(ChestRewardType::PetSkin)) {
        if (RewardRef fallback = settings.FallbackReward()) rewards.push_back(std::move(fallback));
    }
    const auto draw = [&rewards](Rewards list) { rewards.push_back(RewardDataUtility::GetRandomReward(list)); };
    if (CanShowSoftCurrencyField()) draw(softCurrencyRewards);
    if (CanShowHardCurrencyField()) draw(hardCurrencyRewards);
    // Hammers and bones must also be available for show, or the roll leaves them out; soft and
    // hard currency depend on the mask alone.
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
    CustomDebug::LogFormat("Cannot find data for chest. Chest type: {0}", chestType);
    return nullptr;
}

}  // namespace Trazzle
