#pragma once

#include "engine/base/Action.h"
#include "meta/proposals/RewardController.h"

namespace Trazzle {

class ForceMeterRewardPackSettings;
class SequenceRewardPackSettings;
enum class WeaponType;

// Proposes the strength meter once in a while.
class ForceMeterController final : public ModesRewardController, public IShowsCount {
public:
    ForceMeterController(ForceMeterRewardPackSettings* settings, IAbTestService& abTestService,
                         ILevelEnvironment& levelEnvironment);

    ForceMeterRewardPackSettings* Settings() const { return settings.Get(); }
    bool IsAvailable(GameMode mode) const override;
    int ShowsCount() const override;
    void SetShowsCount(int value) override;

    int MinLevelForPropose() const { return minLevel.Value(CommonData().minFinishedLevelsForForcemeterPropose); }
    bool IsMinLevelReached(GameMode mode) const;
    int UaMinLevel() const { return MinLevelForPropose(); }
    void SetUaMinLevel(int value) { minLevel.SetUaMinLevel(value); }
    void ClearUaMinLevelData() { minLevel.ClearUaMinLevelData(); }

    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType weaponType);
    // Calls back when the screen is gone, or at once when there is nothing to propose now.
    void Propose(GameMode mode, const Engine::Action<>& hidedCallback);
    // In any case, and without counting.
    void InstantPropose(const Engine::Action<>& hidedCallback, int showIndex);
    void InstantPropose(const Engine::Action<>& hidedCallback, SequenceRewardPackSettings* sequenceRewardPackSettings,
                        int showIndex, const Engine::Action<>& hideBeginCallback);

private:
    bool AbAllowToPropose() const override { return CommonData().isForceMeterProposalAvailable; }
    int AbLevelsDeltaCount() const override { return CommonData().finishedLevelsCountForForcemeterPropose; }
    void OnLevelCompleted(GameMode mode) override;

    Engine::Ref<ForceMeterRewardPackSettings> settings;
    Trazzle::MinLevelForPropose minLevel{"ua_forcemeter_min_level"};
};

}  // namespace Trazzle
