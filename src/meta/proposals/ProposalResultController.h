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
class ProposalResultController : public ModesRewardController, public IShowsCount {
public:
    bool IsAvailable(GameMode mode) const override;
    int ShowsCount() const override;
    void SetShowsCount(int value) override;

    int MinLevelForPropose() const { return minLevel.Value(AbMinLevelForShopResultProposeKey()); }
    bool IsMinLevelReached(GameMode mode) const;
    void SetUaMinLevel(int value) { minLevel.SetUaMinLevel(value); }
    void ClearUaMinLevelData() { minLevel.ClearUaMinLevelData(); }

    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType weaponType);
    // Calls back when the screen is gone, or at once when there is nothing to propose now.
    void Propose(GameMode mode, const Engine::Action<>& hidedCallback);
    // In any case, and without counting anew.
    void InstantPropose(const Engine::Action<>& hidedCallback);

protected:
    // What tells the controllers apart.
    struct Description {
        Trazzle::ScreenType screenType;
        const char* showsCountKey;
        const char* uaMinLevelKey;
        const char* levelsCounterPrefix;
        const char* uaAllowKey;
        const char* uaDeltaLevelsKey;
        bool AbTestData::*isEnabled;
        int AbTestData::*levelsDelta;
        int AbTestData::*minLevel;
    };

    ProposalResultController(const Description& description, SingleRewardPackSettings* settings,
                             IAbTestService& abTestService, ILevelEnvironment& levelEnvironment);

    bool AbAllowToPropose() const override { return CommonData().*description.isEnabled; }
    int AbLevelsDeltaCount() const override { return CommonData().*description.levelsDelta; }
    int AbMinLevelForShopResultProposeKey() const { return CommonData().*description.minLevel; }
    void OnLevelCompleted(GameMode mode) override;

private:
    const Description description;
    Engine::Ref<SingleRewardPackSettings> settings;
    Trazzle::MinLevelForPropose minLevel;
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
