#include "game/EventInterfaces.h"
#include "game/Feature.h"
#include "game/Shortcuts.h"
#include "liveops/league/LeagueProposeController.h"

namespace Trazzle {

// The player's place in the league has changed.
class LeagueAfterLevel final : public Engine::Tracked, public IAfterLevelStop {
public:
    // The league counts a level only when it is finished.
    Call FindCall() override {
        LeagueProposeController& league = Proposals().LeagueProposeController();
        const bool isWanted = league.IsMechanicAvailable() && league.IsActive() && !league.CanForcePropose() &&
                              !league.RewardClaimController().CanClaimReward() &&
                              league.LeaderBoard().IsChangeBoardPosition();
        return isWanted ? Call::UnlessPlayerWasLed : Call::None;
    }
    void Show(const Engine::Action<>& next) override { Proposals().LeagueProposeController().ProposeLeaderBoard(next); }
};

static const Feature<LeagueAfterLevel> stop(
    310, [](const FeatureServices&) { return std::make_shared<LeagueAfterLevel>(); });

}  // namespace Trazzle
