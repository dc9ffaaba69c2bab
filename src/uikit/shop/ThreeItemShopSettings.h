#pragma once

#include <functional>

#include "uikit/core/ScreenSettings.h"
#include "uikit/rewards/RewardsPool.h"

namespace Modules::UiKit {

// An offer of the shop: for its price, or for a video.
struct ThreeItemShopRewardInfo {
    int price = 0;
    bool isAds = false;
    std::shared_ptr<Reward> reward;
};

// What a shop of three offers, and the player's money, which the shop itself does not keep.
struct ThreeItemShopScreenSettings final : IAdvertisedScreenSettings {
    // One for each card, from the left. The screen fills in the rewards. Money and the last card are for a video, also
    // when they have a price.
    std::vector<ThreeItemShopRewardInfo> RewardInfos;
    Engine::Ref<Engine::Node> Root;  // under which the scene is made
    // By card: the names of the lists from which its reward comes, and what there is when they are exhausted.
    std::function<std::vector<std::string>(int)> GetRewardsPoolListsSlot;
    std::function<std::shared_ptr<Reward>(int)> GetRewardForSlot;
    std::function<int()> GetMoney;
    Engine::Action<int> SpendMoney;
    // Gives a reward, at the moment in which it is bought.
    Engine::Action<const Reward&> OnOpen;
    Engine::Action<> OnClose;
    std::string PlacementName = "ThreeItemShopReward";

    REQUIRED_FUNCTIONS(GetRewardsPoolListsSlot, GetRewardForSlot, GetMoney, SpendMoney, OnOpen)
    std::string Placement() const override { return PlacementName; }
};

}  // namespace Modules::UiKit
