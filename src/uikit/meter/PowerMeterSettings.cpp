#include "uikit/meter/PowerMeterSettings.h"

namespace Modules::UiKit {

std::vector<std::shared_ptr<Reward>> PowerMeterSettings::MakeRewards() const {
    const auto first = Reward::CreateFromPool(RewardsPoolSlot1, GetRewardPoolListsSlot(0));
    const auto second = Reward::CreateFromPool(RewardsPoolSlot2, GetRewardPoolListsSlot(1));
    if (first && second) return {CurrencyReward, first, second};
    return {CurrencyReward, GetRewardForSlot(1), first ? first : second ? second : GetRewardForSlot(2)};
}

}  // namespace Modules::UiKit
