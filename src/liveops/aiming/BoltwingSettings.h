#pragma once

#include "game/modes/GameMode.h"
#include "liveops/LiveOpsProposeController.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

class AbTestData;

// What the event of the aiming modes gives: a look of the mode for the end of its map, and gems when the player has
// them all.
class BoltwingSettings final : public SingleRewardPackSettings {
public:
    float currencyForKilledEnemy = 0;  // in one of its levels

    static Trazzle::LiveOpsProposeSettings LiveOpsProposeSettings(const AbTestData& abTestData);

    // Drawn anew on each call. Nothing when there is nothing to give.
    RewardRef GetCommonShowReward(GameMode mode);
    // The player has the looks of all modes.
    bool IsAllRewardsClaimed();

    Rewards GetCommonShowRewardPack() override { return {}; }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    struct BoltwingModeRewards {
        GameMode mode = GameMode::None;
        RewardList<ShooterSkinReward> rewards;

        void Fields(Engine::FieldVisitor& visit);
    };

    std::vector<BoltwingModeRewards> rewards;
};

}  // namespace Trazzle
