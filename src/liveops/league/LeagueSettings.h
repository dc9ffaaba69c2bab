#pragma once

#include "liveops/LiveOpsProposeController.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

class AbTestData;

// It gives no rewards of its own; those of the places stand in LeagueRewardSettings.
class LeagueSettings final : public SingleRewardPackSettings {
public:
    // So many places lead into the next league.
    int CountPositionForNextLeagueAchived = 10;

    static Trazzle::LiveOpsProposeSettings LiveOpsProposeSettings(const AbTestData& abTestData);

    Rewards GetCommonShowRewardPack() override { return {}; }
    void Fields(Engine::FieldVisitor& visit) override;
};

}  // namespace Trazzle
