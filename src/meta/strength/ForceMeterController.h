#pragma once

#include "engine/base/Action.h"
#include "meta/proposals/RewardController.h"

namespace Trazzle {

class ForceMeterRewardPackSettings;
class SequenceRewardPackSettings;
enum class WeaponType;

// Proposes the strength meter once in a while.
class ForceMeterController final : public RecurringRewardController {
public:
    ForceMeterController(ForceMeterRewardPackSettings* settings, IAbTestService& abTestService,
                         ILevelEnvironment& levelEnvironment);

    ForceMeterRewardPackSettings* Settings() const { return settings.Get(); }
    bool IsAvailable(GameMode mode) const override { return settings && RecurringRewardController::IsAvailable(mode); }
    int UaMinLevel() const { return MinLevelForPropose(); }

    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType weaponType);
    // Calls back when the screen is gone, or at once when there is nothing to propose now.
    void Propose(GameMode mode, const Engine::Action<>& hidedCallback);
    // In any case, and without counting.
    void InstantPropose(const Engine::Action<>& hidedCallback, int showIndex);
    void InstantPropose(const Engine::Action<>& hidedCallback, SequenceRewardPackSettings* sequenceRewardPackSettings,
                        int showIndex, const Engine::Action<>& hideBeginCallback);

private:
    Engine::Ref<ForceMeterRewardPackSettings> settings;
};

}  // namespace Trazzle
