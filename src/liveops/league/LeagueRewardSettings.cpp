#include "liveops/league/LeagueRewardSettings.h"

#include <algorithm>

#include "core/store/CustomDebug.h"
#include "game/IngameData.h"

namespace Trazzle {

using Modules::General::CustomDebug;

static const Engine::SettingsClass<LeagueRewardSettings> leagueRewardSettings("LeagueRewardSettings");

CurrencyReward* LeagueRewardData::CurrencyReward() {
    return leagueCurrencyRewards.records.empty() ? nullptr : &leagueCurrencyRewards.records.front();
}

Rewards LeagueRewardData::Rewards() {
    if (leagueRewardType == LeagueRewardType::Chest) {
        ChestData* chest = IngameData::Settings().league.chestSettings->GetChestData(leagueChestType);
        return chest ? chest->RandomChestRewards() : Trazzle::Rewards();
    }
    Trazzle::Rewards rewards;
    if (leagueRewardType == LeagueRewardType::Currency) rewards = leagueCurrencyRewards;
    if (!rewards.empty()) rewards.resize(1);
    return rewards;
}

void LeagueRewardData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(leagueType, leaderBoardBeginPosition, leaderBoardEndPosition, leagueRewardType, leagueChestType);
    visit("leagueCurrencyRewards", leagueCurrencyRewards.records);
}

LeagueRewardData* LeagueRewardSettings::FindLeagueReward(int position, LeagueType league) {
    const auto found = std::ranges::find_if(leagueRewards, [&](const LeagueRewardData& reward) {
        return reward.leagueType == league && reward.leaderBoardBeginPosition <= position &&
               position <= reward.leaderBoardEndPosition;
    });
    return found != leagueRewards.end() ? &*found : nullptr;
}

void LeagueRewardSettings::SortCollection() {
    std::ranges::stable_sort(leagueRewards, LeagueComparer());
    const LeagueRewardData* previous = nullptr;
    for (LeagueRewardData& reward : leagueRewards) {
        const bool isFirst = !previous || previous->leagueType != reward.leagueType;
        reward.leaderBoardBeginPosition = isFirst ? 0 : previous->leaderBoardEndPosition + 1;
        previous = &reward;
    }
}

RewardRef LeagueRewardSettings::Random(const Rewards& rewards) const {
    Rewards available = SelectAvailableRewardData(rewards);
    return available.empty() ? nullptr : RewardDataUtility::GetRandomReward(available);
}

std::string LeagueRewardSettings::FindChestSkin(ChestType chestType) const {
    const auto found = std::ranges::find(chestSkinSettings, chestType, &ChestSkinSettings::chestType);
    if (found != chestSkinSettings.end()) return found->skinName;
    CustomDebug::LogFormat("Can't find chest skin. Chest type: {0}", chestType);
    return {};
}

Engine::Sprite* LeagueRewardSettings::FindCurrencyRewardSprite(CurrencyType currencyType) const {
    const auto found = std::ranges::find(currencyRewardSprites, currencyType, &CurrencyRewardSpriteData::currencyType);
    if (found != currencyRewardSprites.end() && found->sprite) return found->sprite.Get();
    CustomDebug::LogFormat("Cannot find sprite for currency reward. Currency type: {0}", currencyType);
    return nullptr;
}

void LeagueRewardSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(leagueRewards);
    visit("shooterSkinRewards", shooterSkinRewards.records);
    visit("weponSkinRewards", weponSkinRewards.records);
    visit("petSkinRewards", petSkinRewards.records);
    visit("fallbackReward", *fallbackReward);
    FIELDS(chestSkinSettings, chestAnimationSettins, currencyRewardSprites);
}

}  // namespace Trazzle
