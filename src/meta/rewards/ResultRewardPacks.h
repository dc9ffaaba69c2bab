#pragma once

#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

// What lies in the boxes between two levels.
class RouletteRewardPackSettings final : public SingleRewardPackSettings {
public:
    struct ChancesInfo {
        std::vector<float> chances;  // one for each box that is opened

        void Fields(Engine::FieldVisitor& visit) { FIELDS(chances); }
    };

    Rewards GetCommonShowRewardPack() override;
    // Whether the next box holds the best prize; decided by chance, anew on each call.
    bool ShouldGiveBestReward(int showIndex, int iterationIndex) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    int maxPremiumRewardCountInPack = 0;
    RewardList<CurrencyReward> additionalBestPrizeReward;
    std::vector<ChancesInfo> sequenceBestRewardChances;  // by show
    ChancesInfo commonBestRewardChances;
};

// What stands on the shelf for videos and coins.
class ShopResultRewardPackSettings final : public SingleRewardPackSettings {
public:
    enum class AvailableFillType { None = 0, OnlyVideo = 1, ExpectVideo = 2 };

    bool IsRewardDataAvailable(const RewardData* reward) const override;
    Rewards GetCommonShowRewardPack() override;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Rewards SelectCandidates(int slot, const Rewards& pack, bool wasAnySkinAvailable);
    // Looks that the player nearly can pay; all of them when there are none.
    Rewards SelectAffordable(const Rewards& skins, const Rewards& pack) const;

    int premiumRewardCountInPack = 0;
    bool shouldProposeCloseToPlayerCurrency = false;
    float lessCurrencyDifference = 0;
    float moreCurrencyDifference = 0;
    AvailableFillType availableFillType = AvailableFillType::None;
};

// What stands on the shelf for gems.
class PremiumShopResultRewardPackSettings final : public SingleRewardPackSettings {
public:
    Rewards GetCommonShowRewardPack() override;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    RewardList<CurrencyReward> rightPackRewards;  // one of them always stands last
};

}  // namespace Trazzle
