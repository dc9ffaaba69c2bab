/*
 * Looks up what a place in a league is worth, for paying it out and for showing it on the board.
 * Both ways go through Find, which logs a missing reward and returns null; the callers turn that
 * into an empty result.
 */
#include "liveops/league/LeagueRewardController.h"

#include "core/store/CustomDebug.h"
#include "engine/base/Format.h"
#include "game/IngameData.h"
#include "liveops/league/LeagueRewardSettings.h"

namespace Trazzle {

std::string UiLeagueRewardData::AmountLabel() const { return Engine::Format("{0:F0}", amount); }

LeagueRewardData* LeagueRewardController::Find(int position, LeagueType league) {
    LeagueRewardData* found = IngameData::Settings().league.leagueRewardSettings->FindLeagueReward(position, league);
    if (!found) {
        Modules::General::CustomDebug::LogFormat("Can not find league reward. Position: {0}, league: {1}", position,
                                                 league);
    }
    return found;
}

Rewards LeagueRewardController::GetFinishedEventRewards(int position, LeagueType league, ChestType& chestReward) {
    // Cleared first, so the caller's variable never keeps an old chest type when the reward is
    // missing or is currency.
    chestReward = ChestType::None;
    LeagueRewardData* reward = Find(position, league);
    if (!reward) return {};
    if (reward->leagueRewardType == LeagueRewardType::Chest) chestReward = reward->leagueChestType;
    return reward->Rewards();
}

std::optional<UiLeagueRewardData> LeagueRewardController::GetLeagueRewardPreviewData(int position, LeagueType league) {
    LeagueRewardData* reward = Find(position, league);
    if (!reward) return {};
    // The preview names just the type of chest. Its contents are drawn at the payout, so they
    // cannot be shown here.
    if (reward->leagueRewardType == LeagueRewardType::Chest)
        return UiLeagueRewardData(LeagueRewardType::Chest, reward->leagueChestType);
    const CurrencyReward* currency = reward->CurrencyReward();
    // A reward without any currency record has nothing to show, the same as a missing one.
    if (!currency) return {};
    return UiLeagueRewardData(reward->leagueRewardType, currency->currencyType, currency->value);
}

}  // namespace Trazzle
