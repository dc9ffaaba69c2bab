#pragma once

#include "engine/base/Listening.h"
#include "game/types/LeagueType.h"
#include "meta/rewards/ChestSettings.h"

namespace Trazzle {

class ILeagueRewardController;
class LeagueProposeController;

// What the player's place in a finished event has earned.
class ILeagueRewardClaimController {
public:
    virtual ~ILeagueRewardClaimController() = default;
    virtual bool CanClaimReward() const = 0;
    // After the player's place has changed.
    virtual void RecalculateReward() = 0;
    // Gives each reward once. Whoever takes it opens it before anything is saved.
    virtual bool TryClaimReward(Rewards& data, ChestType& chestRewardType) = 0;
};

// Remembers which events still owe the player a reward.
class LeagueClaimRewardController final : public Engine::Listener, public ILeagueRewardClaimController {
public:
    LeagueClaimRewardController(LeagueProposeController& controller, ILeagueRewardController& rewardController);

    bool CanClaimReward() const override;
    void RecalculateReward() override;
    bool TryClaimReward(Rewards& data, ChestType& chestRewardType) override;

private:
    struct LeagueRewardHoldData {
        LeagueType league = LeagueType::None;
        std::string liveOpsId;

        void Fields(Engine::FieldVisitor& visit) { FIELDS(league, liveOpsId); }
    };
    using Held = std::vector<LeagueRewardHoldData>;

    static Held Load();
    static void Save(const Held& held);
    LeagueRewardHoldData Current() const;
    bool IsFinished(const LeagueRewardHoldData& reward) const;
    void Hold();

    LeagueProposeController& controller;
    ILeagueRewardController& rewardController;
};

}  // namespace Trazzle
