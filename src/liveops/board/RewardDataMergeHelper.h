#pragma once

#include <functional>

#include "engine/base/OrderedMap.h"
#include "meta/rewards/Rewards.h"

namespace Trazzle {

// Adds up rewards of one currency, to give them at once.
class RewardDataMergeHelper final {
public:
    // False for anything but a currency. The reward itself stays as it is.
    bool TryMergeReward(const RewardRef& reward);
    // Hands out the sums, in the order in which the currencies came, and forgets them.
    void ApplyMergedReward(const std::function<void(const RewardRef&)>& callback);
    void Deinitialize() { mergedRewardData.Clear(); }

private:
    Engine::OrderedMap<CurrencyType, std::shared_ptr<CurrencyReward>> mergedRewardData;
};

}  // namespace Trazzle
