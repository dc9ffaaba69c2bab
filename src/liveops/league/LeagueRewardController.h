#pragma once

#include <optional>

#include "game/player/CurrencyType.h"
#include "game/types/LeagueType.h"
#include "meta/rewards/ChestSettings.h"

namespace Trazzle {

class LeagueRewardData;

enum class LeagueRewardType { None = 0, Chest = 1, Currency = 2 };
ENUM_NAMES(LeagueRewardType, None, Chest, Currency)

// What a row of the board shows of the reward of its place.
class UiLeagueRewardData final {
public:
    UiLeagueRewardData(Trazzle::LeagueRewardType type, Trazzle::ChestType chestType)
        : type(type), chestType(chestType) {}
    UiLeagueRewardData(Trazzle::LeagueRewardType type, Trazzle::CurrencyType currencyType, float amount)
        : type(type), currencyType(currencyType), amount(amount) {}

    Trazzle::LeagueRewardType LeagueRewardType() const { return type; }
    Trazzle::ChestType ChestType() const { return chestType; }
    Trazzle::CurrencyType CurrencyType() const { return currencyType; }
    std::string AmountLabel() const;

private:
    Trazzle::LeagueRewardType type;
    Trazzle::ChestType chestType = Trazzle::ChestType::None;
    Trazzle::CurrencyType currencyType = Trazzle::CurrencyType::None;
    float amount = 0;
};

// What each place of each league is worth. Places count from 0.
class ILeagueRewardController {
public:
    virtual ~ILeagueRewardController() = default;
    // Chests are filled anew at each call.
    virtual Rewards GetFinishedEventRewards(int characterLeaderBoardPosition, LeagueType characterLeagueType,
                                            ChestType& chestReward) = 0;
    // Nothing for a place without a reward.
    virtual std::optional<UiLeagueRewardData> GetLeagueRewardPreviewData(int position, LeagueType league) = 0;
};

class LeagueRewardController final : public ILeagueRewardController {
public:
    Rewards GetFinishedEventRewards(int characterLeaderBoardPosition, LeagueType characterLeagueType,
                                    ChestType& chestReward) override;
    std::optional<UiLeagueRewardData> GetLeagueRewardPreviewData(int position, LeagueType league) override;

private:
    static LeagueRewardData* Find(int position, LeagueType league);
};

}  // namespace Trazzle
