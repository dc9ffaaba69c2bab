#include "uikit/meter/PowerMeterSettings.h"

namespace Modules::UiKit {

std::vector<std::shared_ptr<Reward>> PowerMeterSettings::MakeRewards() const {
    const auto first = Reward::CreateFromPool(RewardsPoolSlot1, GetRewardPoolListsSlot(0));
    const auto second = Reward::CreateFromPool(RewardsPoolSlot2, GetRewardPoolListsSlot(1));
    const auto other = [this](int slot) { return Reward::Require(GetRewardForSlot(slot)); };
    if (first && second) return {Reward::Require(CurrencyReward), first, second};
    return {Reward::Require(CurrencyReward), other(1), first ? first : second ? second : other(2)};
}

}  // namespace Modules::UiKit
