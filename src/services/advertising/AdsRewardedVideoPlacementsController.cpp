/*
 * Turns a level that counts from 1 into a step through the placement's main list and, beyond its
 * end, around the loop list.
 */
#include "services/advertising/AdsRewardedVideoPlacementsController.h"

namespace Modules::Advertising {

General::Abstraction::RewardedVideoPlacementSettings AdsRewardedVideoPlacementsController::GetPlacementSettings(
    const std::string& placement, int level) const {
    const Settings* settings = remoteRewardsSettings.Find(placement);
    if (!settings) throw std::invalid_argument("Placement " + placement + " is not valid");
    if (level <= 0) throw std::invalid_argument("Not valid level for " + placement);
    const size_t step = static_cast<size_t>(level) - 1;
    const size_t mainSteps = settings->RewardedMain.size();
    Settings::State state = Settings::State::None;
    if (step < mainSteps) {
        state = settings->RewardedMain[step];
    } else if (!settings->RewardedLoop.empty()) {
        // With 3 main and 2 loop entries, level 6 is step 5, and (5 - 3) % 2 = 0 gives the first
        // loop entry again. Without a loop the state stays None.
        state = settings->RewardedLoop[(step - mainSteps) % settings->RewardedLoop.size()];
    }
    return {state, settings->RewardValue};
}

}  // namespace Modules::Advertising
