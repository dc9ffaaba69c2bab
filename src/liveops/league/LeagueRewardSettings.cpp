/*
 * Holds the reward table of the leagues and finds the entry for a place. Each entry covers a range
 * of places; SortCollection derives where the ranges begin from where the previous ones end. An
 * entry yields either random chest contents or a single currency record.
 */
#include "liveops/league/LeagueRewardSettings.h"

#include <algorithm>

#include "game/IngameData.h"

namespace Trazzle {

static const Engine::SettingsClass<LeagueRewardSettings> leagueRewardSettings("LeagueRewardSettings");

CurrencyReward* LeagueRewardData::CurrencyReward() {
    // Points into the entry itself, so it is valid just as long as the entry's records are
    // unchanged.
    return leagueCurrencyRewards.records.empty() ? nullptr : &leagueCurrencyRewards.records.front();
}

Rewards LeagueRewardData::Rewards() {
    if (leagueRewardType == LeagueRewardType::Chest) {
        ChestData* chest = IngameData::Settings().league.chestSettings->GetChestData(leagueChestType);
        return chest ? chest->RandomChestRewards() : Trazzle::Rewards();
    }
    Trazzle::Rewards rewards;
    if (leagueRewardType == LeagueRewardType::Currency) rewards = leagueCurrencyRewards;
    // Cut to the first record, the same one that CurrencyReward gives to the preview, so the
    // player gets what he was shown.
    if (!rewards.empty()) rewards.resize(1);
    return rewards;
}

void LeagueRewardData::Fields(Engine::FieldVisitor& visit) {
    FIELDS(leagueType, leaderBoardBeginPosition, leaderBoardEndPosition, leagueRewardType, leagueChestType);
    visit("leagueCurrencyRewards", leagueCurrencyRewards.records);
}

LeagueRewardData* LeagueRewardSettings::FindLeagueReward(int position, LeagueType league) {
    const auto found = std::ranges::find_if(leagueRewards, [&](const LeagueRewardData& reward) {
        // Both ends belong to the range, and the first matching entry wins if ranges overlap.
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
        // Entries of one league must stand together here, since a change of league restarts at 0.
        // Ends of 0, 2 and 9 give the ranges 0 to 0, 1 to 2 and 3 to 9, with no gaps.
        reward.leaderBoardBeginPosition = isFirst ? 0 : previous->leaderBoardEndPosition + 1;
        previous = &reward;
    }
}

void LeagueRewardSettings::Fields(Engine::FieldVisitor& visit) {
    FIELDS(leagueRewards);
    ChestRewardSettings::Fields(visit);
}

}  // namespace Trazzle
