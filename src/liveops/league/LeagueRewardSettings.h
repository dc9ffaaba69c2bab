#pragma once

#include "game/types/LeagueType.h"
#include "liveops/league/LeagueRewardController.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

// What a range of places in one league is worth. Places count from 0, and both ends belong to the range.
class LeagueRewardData final {
public:
    LeagueType leagueType = LeagueType::None;
    int leaderBoardBeginPosition = 0;
    int leaderBoardEndPosition = 0;
    LeagueRewardType leagueRewardType = LeagueRewardType::None;
    ChestType leagueChestType = ChestType::None;
    RewardList<Trazzle::CurrencyReward> leagueCurrencyRewards;  // the first counts

    Trazzle::CurrencyReward* CurrencyReward();
    // A chest is filled anew at each call.
    Trazzle::Rewards Rewards();
    void Fields(Engine::FieldVisitor& visit);
};

// Higher leagues first, then better places.
struct LeagueComparer {
    bool operator()(const LeagueRewardData& a, const LeagueRewardData& b) const {
        return a.leagueType != b.leagueType ? a.leagueType > b.leagueType
                                            : a.leaderBoardEndPosition < b.leaderBoardEndPosition;
    }
};

// What the places of the league bring, what its chests may hold, and how they look.
class LeagueRewardSettings final : public RewardPackSettings {
public:
    std::vector<LeagueRewardData>& LeagueRewards() { return leagueRewards; }
    // Nothing for a place without a reward.
    LeagueRewardData* FindLeagueReward(int position, LeagueType league);
    // For authors, who give only the ends of the ranges.
    void SortCollection();

    // Any that the player does not have yet; nothing when there is none.
    RewardRef RandomShooterSkinReward() { return Random(shooterSkinRewards); }
    RewardRef RandomWeaponSkinReward() { return Random(weponSkinRewards); }
    RewardRef RandomPetSkinReward() { return Random(petSkinRewards); }
    // In place of a look when none is left.
    RewardRef FallbackReward() { return fallbackReward; }

    const ChestAnimationSettings& ChestAnimationSettins() const { return chestAnimationSettins; }
    // These two are nothing, after a line in the log, for what has no entry.
    std::string FindChestSkin(ChestType chestType) const;
    Engine::Sprite* FindCurrencyRewardSprite(CurrencyType currencyType) const;

    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct CurrencyRewardSpriteData {
        CurrencyType currencyType = CurrencyType::None;
        Engine::Ref<Engine::Sprite> sprite;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(currencyType, sprite); }
    };

    RewardRef Random(const Rewards& rewards) const;

    std::vector<LeagueRewardData> leagueRewards;
    RewardList<ShooterSkinReward> shooterSkinRewards;
    RewardList<WeaponSkinReward> weponSkinRewards;
    RewardList<PetSkinReward> petSkinRewards;
    std::shared_ptr<CurrencyReward> fallbackReward = std::make_shared<CurrencyReward>();
    std::vector<ChestSkinSettings> chestSkinSettings;
    ChestAnimationSettings chestAnimationSettins;
    std::vector<CurrencyRewardSpriteData> currencyRewardSprites;
};

}  // namespace Trazzle
