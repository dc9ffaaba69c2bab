#pragma once

#include "liveops/LiveOpsProposeController.h"
#include "meta/rewards/RewardPackSettings.h"
#include "presentation/utility/RandomExtentions.h"

namespace Trazzle {

class AbTestData;

// What can be won on the board, and how the dice falls.
class MonopolySettings final : public SingleRewardPackSettings {
public:
    CurrencyReward firstStartReward;
    CurrencyReward rewardForAds;
    CurrencyReward rewardForCurrencyBuy;  // with its price

    static Trazzle::LiveOpsProposeSettings LiveOpsProposeSettings(const AbTestData& abTestData);

    // The cells of the board, in the order in which they are passed.
    Rewards GetCommonShowRewardPack() override;
    int DescMovementsForLaps() const { return static_cast<int>(Cells().size()); }
    // After how many laps each lap reward is won. The last one ends the event.
    const std::vector<int>& CountsLapsForReward() const { return countsLapsForReward; }
    int LapsOfEvent() const { return countsLapsForReward.empty() ? 0 : countsLapsForReward.back(); }

    int GenerateRollValue() const { return RandomExtentions::RandomWeight(rollDropWeight); }
    // Those of an event, for all its laps. Events count from 1.
    Rewards GetRandomLapReward(int eventIndex);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    const RewardList<CurrencyReward>& Cells() const;
    RewardRef ThirdLapReward(int eventIndex);

    RewardList<CurrencyReward> cellRewards;
    RewardList<CurrencyReward> cellNoMansionRewards;  // while the mansion is closed
    RewardList<CurrencyReward> firstLapsRewards;
    RewardList<CurrencyReward> firstLapsRewardsNoMansion;
    RewardList<CurrencyReward> secondLapsRewards;
    RewardList<WeaponSkinReward> thirdLapsWeaponRewards;
    RewardList<ShooterSkinReward> thirdLapsShooterRewards;
    RewardList<CurrencyReward> thirdLapsCurrencyRewards;  // for a player who has all the looks
    std::vector<int> countsLapsForReward;
    std::vector<RandomExtentions::DropWeight> rollDropWeight;
};

}  // namespace Trazzle
