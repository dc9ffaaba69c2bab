#include "liveops/aiming/BoltwingSettings.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "game/content/AbTestData.h"

namespace Trazzle {

static const Engine::SettingsClass<BoltwingSettings> boltwingSettings("BoltwingSettings");

void BoltwingSettings::BoltwingModeRewards::Fields(Engine::FieldVisitor& visit) {
    FIELDS(mode);
    visit("rewards", rewards.records);
}

void BoltwingSettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    FIELDS(rewards, currencyForKilledEnemy);
}

Trazzle::LiveOpsProposeSettings BoltwingSettings::LiveOpsProposeSettings(const AbTestData& abTestData) {
    return {.IsAvailable = abTestData.isBoltwingSpinOffAvailable,
            .DurationTime = abTestData.boltwingSpinOffDurationSeconds,
            .ReloadTime = abTestData.boltwingReloadTime.ReloadSeconds(),
            .MinLevelForLiveOps = abTestData.minLevelForBoltwingSpinOff,
            .IsReloadTimeUsed = abTestData.boltwingSpinOffUseReloadTimer,
            .NotificationSecondsBeforeLiveOpsFinish = abTestData.boltwingNotificationSecondsBeforeLiveOpsFinish,
            .AvailabilitySettings = abTestData.boltwingLiveOpsAvailabilitySettings};
}

RewardRef BoltwingSettings::GetCommonShowReward(GameMode mode) {
    const auto found = std::ranges::find(rewards, mode, &BoltwingModeRewards::mode);
    Rewards looks = found == rewards.end() ? Rewards() : SelectAvailableRewardData(found->rewards);
    if (RewardRef look = RewardDataUtility::GetRandomReward(looks)) return look;
    const Rewards gems = AvailablePremiumCurrencyRewardData();
    return gems.empty() ? nullptr
                        : gems[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(gems.size())))];
}

bool BoltwingSettings::IsAllRewardsClaimed() {
    return std::ranges::all_of(
        rewards, [this](BoltwingModeRewards& each) { return SelectAvailableRewardData(each.rewards).empty(); });
}

}  // namespace Trazzle
