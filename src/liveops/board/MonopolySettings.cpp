#include "liveops/board/MonopolySettings.h"

#include <algorithm>

#include "engine/storage/ContentCheck.h"
#include "game/IAbTestService.h"
#include "game/content/AbTestData.h"
#include "game/player/CurrencyType.h"

namespace Trazzle {

static const Engine::SettingsClass<MonopolySettings> settingsClass("MonopolySettings");

static const Engine::ContentCheck check([](MonopolySettings& settings, Engine::ContentCheck::Problems& problems) {
    const std::vector<int>& laps = settings.CountsLapsForReward();
    if (laps.size() != 3 || !std::ranges::is_sorted(laps))
        problems.emplace_back("there are three lap rewards, in order");
});

namespace {

// The first events give looks in a fixed order.
constexpr int eventsInOrder = 2;

bool AreHammersWanted() { return CurrencyTypeExtensions::IsAvailableForShow(CurrencyType::MansionHammers); }

template <class Reward>
void AddAvailable(RewardList<Reward>& from, Rewards& to) {
    const Rewards all = from;
    std::ranges::copy_if(all, std::back_inserter(to),
                         [](const RewardRef& reward) { return reward->IsAvailableForRewardPack(); });
}

}  // namespace

void MonopolySettings::Fields(Engine::FieldVisitor& visit) {
    SingleRewardPackSettings::Fields(visit);
    visit("cellRewards", cellRewards.records);
    visit("cellNoMansionRewards", cellNoMansionRewards.records);
    visit("firstLapsRewards", firstLapsRewards.records);
    visit("firstLapsRewardsNoMansion", firstLapsRewardsNoMansion.records);
    visit("secondLapsRewards", secondLapsRewards.records);
    visit("thirdLapsWeaponRewards", thirdLapsWeaponRewards.records);
    visit("thirdLapsShooterRewards", thirdLapsShooterRewards.records);
    visit("thirdLapsCurrencyRewards", thirdLapsCurrencyRewards.records);
    FIELDS(countsLapsForReward, rollDropWeight, firstStartReward, rewardForAds, rewardForCurrencyBuy);
}

LiveOpsProposeSettings MonopolySettings::LiveOpsProposeSettings(const AbTestData& abTestData) {
    return {
        .IsAvailable = abTestData.isMonopolyAvailable,
        .DurationTime = abTestData.monopolyDurationSeconds,
        .ReloadTime = abTestData.monopolyReloadTime.ReloadSeconds(),
        .MinLevelForLiveOps = abTestData.minLevelForMonopoly,
        .IsReloadTimeUsed = abTestData.monopolySpinOffUseReloadTimer,
        .NotificationSecondsBeforeLiveOpsFinish = abTestData.monopolyNotificationSecondsBeforeLiveOpsFinish,
        .AvailabilitySettings = abTestData.monopolyAvailabilitySettings,
    };
}

const RewardList<CurrencyReward>& MonopolySettings::Cells() const {
    return AreHammersWanted() ? cellRewards : cellNoMansionRewards;
}

Rewards MonopolySettings::GetCommonShowRewardPack() { return AreHammersWanted() ? cellRewards : cellNoMansionRewards; }

// Lap rewards

Rewards MonopolySettings::GetRandomLapReward(int eventIndex) {
    Rewards first = AreHammersWanted() ? firstLapsRewards : firstLapsRewardsNoMansion;
    Rewards second;
    AddAvailable(secondLapsRewards, second);
    return {RewardDataUtility::GetRandomReward(first), RewardDataUtility::GetRandomReward(second),
            ThirdLapReward(eventIndex)};
}

RewardRef MonopolySettings::ThirdLapReward(int eventIndex) {
    Rewards looks;
    if (eventIndex <= eventsInOrder) {
        const Rewards inOrder = thirdLapsShooterRewards;
        if (eventIndex >= 1 && static_cast<size_t>(eventIndex) <= inOrder.size())
            return inOrder[static_cast<size_t>(eventIndex) - 1];
        AddAvailable(thirdLapsShooterRewards, looks);
        return looks.empty() ? nullptr : looks.front();
    }
    AddAvailable(thirdLapsWeaponRewards, looks);
    AddAvailable(thirdLapsShooterRewards, looks);
    if (looks.empty()) looks = thirdLapsCurrencyRewards;
    return RewardDataUtility::GetRandomReward(looks);
}

}  // namespace Trazzle
