#pragma once

#include "engine/base/Event.h"
#include "meta/proposals/IProposable.h"

namespace Trazzle {

class SpinRouletteSettings;
enum class WeaponType;

// Knows what lies on the wheel of fortune, and when it may be spun.
// PROVISIONAL: it may never be.
class SpinRouletteController final : public Engine::Tracked, public IProposable {
public:
    Engine::Event<> OnPreRewardRefresh;
    Engine::Event<> OnRewardRefreshed;
    Engine::Event<> OnFreeSpinned;

    bool IsAvailable() const override { return false; }
    bool CanPropose() const override { return false; }
    bool CanForcePropose() const { return false; }
    bool IsFreeSpinAvailable() const { return false; }
    void Propose(const Engine::Action<bool>& onProposed) override { onProposed(false); }
    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType) {}
    void InstantPropose(const Engine::Action<>& hidedCallback, SpinRouletteSettings*, int,
                        const Engine::Action<>& proposalEndCallback) {
        proposalEndCallback();
        hidedCallback();
    }
};

}  // namespace Trazzle
