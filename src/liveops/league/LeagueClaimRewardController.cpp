/*
 * Keeps a saved list of league events whose reward is still to be given. The start of an event
 * adds an entry with its league and id, RecalculateReward renews the entry of the current event
 * when league or place has changed, and TryClaimReward pays for a finished one and removes it. The
 * list is not kept in memory: it is loaded for each step and saved whole after a change.
 */
#include "liveops/league/LeagueClaimRewardController.h"

#include <algorithm>

#include "core/store/CustomPlayerPrefs.h"
#include "liveops/league/LeagueProposeController.h"

namespace Trazzle {

using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

static constexpr const char* heldKey = "league_saved_reward_data_info";

LeagueClaimRewardController::LeagueClaimRewardController(LeagueProposeController& league,
                                                         ILeagueRewardController& itsRewardController)
    : controller(league), rewardController(itsRewardController) {
    // Written only when the key is missing, so that rewards held since an earlier run stay.
    if (!CustomPlayerPrefs::HasKey(heldKey)) Save({});
    listening.To(controller.OnStarted, this, &LeagueClaimRewardController::Hold);
}

LeagueClaimRewardController::Held LeagueClaimRewardController::Load() {
    return CustomPlayerPrefs::GetObjectValue(heldKey, Held());
}
void LeagueClaimRewardController::Save(const Held& held) { CustomPlayerPrefs::SetObjectValue(heldKey, held); }

LeagueClaimRewardController::LeagueRewardHoldData LeagueClaimRewardController::Current() const {
    return {controller.LeaderBoard().LeagueType(), controller.CurrentLiveOpsId()};
}

void LeagueClaimRewardController::Hold() {
    Held held = Load();
    held.push_back(Current());
    Save(held);
}

bool LeagueClaimRewardController::IsFinished(const LeagueRewardHoldData& reward) const {
    // While event 8 is running, an entry for 7 is finished and one for 8 is not. When no event is
    // active, every entry is.
    return !controller.IsActive() || reward.liveOpsId != controller.CurrentLiveOpsId();
}

bool LeagueClaimRewardController::CanClaimReward() const {
    // Looks at the list alone. TryClaimReward has further conditions and may still return false
    // after this was true.
    return std::ranges::any_of(Load(), [this](const LeagueRewardHoldData& reward) { return IsFinished(reward); });
}

void LeagueClaimRewardController::RecalculateReward() {
    Held held = Load();
    const LeagueRewardHoldData current = Current();
    const LeagueLeaderBoard& board = controller.LeaderBoard();
    const bool isPlaceOther = board.CurrentPlayerPosition() != board.PreviousLeaderBoardPosition();
    const auto outdated = std::ranges::find_if(held, [&](const LeagueRewardHoldData& reward) {
        return reward.liveOpsId == current.liveOpsId && (reward.league != current.league || isPlaceOther);
    });
    if (outdated == held.end()) return;
    held.erase(outdated);
    // The renewed entry goes to the end, behind those of other events.
    held.push_back(current);
    Save(held);
}

bool LeagueClaimRewardController::TryClaimReward(Rewards& data, ChestType& chestRewardType) {
    // Cleared before any check, so that a refusal leaves nothing from an earlier call.
    data.clear();
    chestRewardType = ChestType::None;
    if (!controller.IsMechanicAvailable() || !controller.IsEnoughLevelsFinished() ||
        !controller.WasFirstLiveOpsStarted())
        return false;
    Held held = Load();
    // The first finished entry is taken, one for each call; others wait for the next.
    const auto finished =
        std::ranges::find_if(held, [this](const LeagueRewardHoldData& reward) { return IsFinished(reward); });
    if (finished == held.end()) return false;
    // The league comes from the entry, but the place is the one on the board at this moment. The
    // entry must be read before it is erased, which makes the iterator invalid.
    data = rewardController.GetFinishedEventRewards(controller.LeaderBoard().CurrentPlayerPosition(), finished->league,
                                                    chestRewardType);
    held.erase(finished);
    Save(held);
    return true;
}

}  // namespace Trazzle
