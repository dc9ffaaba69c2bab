/*
 * Keeps one running sum per currency type until a single call hands all of them out.
 */
#include "liveops/board/RewardDataMergeHelper.h"

namespace Trazzle {

bool RewardDataMergeHelper::TryMergeReward(const RewardRef& reward) {
    const auto* currency = dynamic_cast<const CurrencyReward*>(reward.get());
    if (!currency) return false;
    if (const auto* sum = mergedRewardData.Find(currency->currencyType)) {
        (*sum)->value += currency->value;
    } else {
        // A copy, because later amounts are added into it: 5 and then 3 make 8 here and leave the
        // first reward at 5.
        mergedRewardData.Set(currency->currencyType, std::make_shared<CurrencyReward>(*currency));
    }
    return true;
}

void RewardDataMergeHelper::ApplyMergedReward(const std::function<void(const RewardRef&)>& callback) {
    // Emptied first, so a callback that merges again starts new sums.
    const auto merged = std::exchange(mergedRewardData, {});
    if (!callback) return;
    for (const auto& [type, reward] : merged) callback(reward);
}

}  // namespace Trazzle
