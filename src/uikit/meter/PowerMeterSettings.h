#pragma once

#include <functional>

#include "uikit/core/ScreenSettings.h"
#include "uikit/rewards/RewardsPool.h"

namespace Modules::UiKit {

// What can be won at a strength meter, and how the player gets it.
struct PowerMeterSettings : IAdvertisedScreenSettings {
    static constexpr const char* RewardsPoolSlot1 = "power_meter_1";
    static constexpr const char* RewardsPoolSlot2 = "power_meter_2";

    std::shared_ptr<Reward> CurrencyReward;  // for the first hit
    // The names of the lists from which the other two come, and what there is when they are exhausted. Slots of the
    // pool count from 0, hits as well.
    std::function<std::vector<std::string>(int)> GetRewardPoolListsSlot;
    std::function<std::shared_ptr<Reward>(int)> GetRewardForSlot;
    // Gives a reward, at the moment of the hit.
    Engine::Action<const Reward&> OnRewardGet;
    Engine::Action<> OnScreenHide;
    std::function<int()> GetMoney;

    REQUIRED_FUNCTIONS(GetRewardPoolListsSlot, GetRewardForSlot, OnRewardGet, GetMoney)
    std::string Placement() const override { return "PowerMeterReward"; }

    // One for each hit. A single one from the pool comes last.
    std::vector<std::shared_ptr<Reward>> MakeRewards() const;
};

enum class PowerMeterType { Outline = 0, NoOutline = 1 };
ENUM_NAMES(PowerMeterType, Outline, NoOutline)

struct PowerMeter3DSettings final : PowerMeterSettings {
    UiKit::PowerMeterType PowerMeterType = UiKit::PowerMeterType::Outline;
    Engine::Ref<Engine::Node> PowerMeterRoot;  // under which the room is placed
};

}  // namespace Modules::UiKit
