#pragma once

#include "meta/proposals/RewardController.h"

namespace Trazzle {

class SequenceRewardPackSettings;
enum class WeaponType;

// Proposes the strength meter once in a while.
// PROVISIONAL: it never does.
class ForceMeterController final : public ModesRewardController {
public:
    ForceMeterController(IAbTestService& abTestService, ILevelEnvironment& levelEnvironment)
        : ModesRewardController("forcemeter_levels_counter", "ua_forcemeter_allow", "ua_forcemeter_delta_count",
                                abTestService, levelEnvironment) {}

    bool IsAvailable(GameMode) const override { return false; }
    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType) {}
    void Propose(GameMode, const Engine::Action<>& hidedCallback) { hidedCallback(); }
    void InstantPropose(const Engine::Action<>& hidedCallback, int) { hidedCallback(); }
    void InstantPropose(const Engine::Action<>& hidedCallback, SequenceRewardPackSettings*, int,
                        const Engine::Action<>& hideBeginCallback) {
        hideBeginCallback();
        hidedCallback();
    }

private:
    bool AbAllowToPropose() const override { return CommonData().isForceMeterProposalAvailable; }
    int AbLevelsDeltaCount() const override { return CommonData().finishedLevelsCountForForcemeterPropose; }
    void OnLevelCompleted(GameMode) override {}
};

}  // namespace Trazzle
