#pragma once

#include "engine/base/Action.h"
#include "meta/proposals/RewardController.h"
#include "meta/rewards/RewardPackSettings.h"

namespace Trazzle {

enum class ScreenType;

// A screen between two levels that shows a pack of rewards.
class IProposalRewardScreen {
public:
    virtual ~IProposalRewardScreen() = default;
    virtual void SetReward(const Rewards& rewards) = 0;
};

// Proposes such a screen once in a while. The first packs follow a sequence.
class ProposalResultController : public RecurringRewardController {
public:
    bool IsAvailable(GameMode mode) const override { return settings && RecurringRewardController::IsAvailable(mode); }

    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType weaponType);
    // Calls back when the screen is gone, or at once when there is nothing to propose now.
    void Propose(GameMode mode, const Engine::Action<>& hidedCallback);
    // In any case, and without counting anew.
    void InstantPropose(const Engine::Action<>& hidedCallback);

protected:
    ProposalResultController(Trazzle::ScreenType screenType, const Description& description,
                             SingleRewardPackSettings* settings, IAbTestService& abTestService,
                             ILevelEnvironment& levelEnvironment);

private:
    const Trazzle::ScreenType screenType;
    Engine::Ref<SingleRewardPackSettings> settings;
};

// Boxes to choose from.
class RouletteRewardController final : public ProposalResultController {
public:
    RouletteRewardController(SingleRewardPackSettings* settings, IAbTestService& abTestService,
                             ILevelEnvironment& levelEnvironment);
};

// A shelf of things for a video or for coins.
class ShopResultController final : public ProposalResultController {
public:
    ShopResultController(SingleRewardPackSettings* settings, IAbTestService& abTestService,
                         ILevelEnvironment& levelEnvironment);
};

// A shelf of things for gems.
class PremiumShopResultController final : public ProposalResultController {
public:
    PremiumShopResultController(SingleRewardPackSettings* settings, IAbTestService& abTestService,
                                ILevelEnvironment& levelEnvironment);
};

}  // namespace Trazzle
