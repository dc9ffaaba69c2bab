#pragma once

#include <string>

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "game/player/RealtimeTimer.h"
#include "meta/proposals/IProposable.h"
#include "meta/proposals/RewardController.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

class ICommonStatisticsService;
class IMusicService;
class SpinRouletteScreen;
class SpinRouletteSettings;
enum class WeaponType;

// Knows what lies on the wheel of fortune of the main menu, and when it may be spun. Once in a while it gets new
// rewards, and with them a free turn.
class SpinRouletteController final : public Engine::Tracked, public IProposable, public IShowsCount {
public:
    Engine::Event<> OnPreRewardRefresh;
    Engine::Event<> OnRewardRefreshed;
    Engine::Event<> OnFreeSpinned;

    SpinRouletteController(SpinRouletteSettings* settings, IMusicService& musicService,
                           ServiceUtil::Interfaces::IAbTestService& abTestService,
                           ICommonStatisticsService& commonStatisticsService, ITimeValidator& timeValidator);

    bool IsAvailable() const override;
    bool CanPropose() const override;
    // Only right after the level that opens it.
    bool CanForcePropose() const;
    void MarkForceProposed() {}

    // The wheel of the menu. Tells whether it was shown.
    void Propose(const Engine::Action<bool>& onProposed) override;
    // A wheel that was itself a reward: it turns once, and closes.
    void InstantPropose(const Engine::Action<>& hidedCallback, SpinRouletteSettings* pack, int showIndex,
                        const Engine::Action<>& proposalEndCallback);
    bool IsGetOnlyOneReward() const { return isGetOnlyOneReward; }
    // Only looks of this weapon are offered from now on.
    void SetupAvailableWeaponType(WeaponType weaponType);

    // How often the rewards were renewed.
    int ShowsCount() const override;
    void SetShowsCount(int value) override;
    bool IsFreeSpinAvailable() const;
    void SetIsFreeSpinAvailable(bool value);
    void MarkFreeSpinUsed();
    Rewards LastRewardData() const;
    void SetLastRewardData(const Rewards& value);
    bool WasRouletteOpened() const;

    Engine::DateTime NextRefreshDate() const;
    std::string UiTimeForNextRefresh() const;
    // The new rewards are near.
    bool ShouldPlayTimerAnimation() const;

    SpinRouletteSettings* Settings() const { return settings.Get(); }
    Engine::Color FindSegmentColor(int index) const;
    float AngleForSegment(int index) const;

private:
    void OnTimerRefreshOver();
    void OnShouldRefreshRoulette();
    void RefreshOpenScreen(SpinRouletteScreen& screen);
    void ReplaceRetiredRewards(float);
    void StartTimer();
    int FinishedLevels() const;

    Engine::Ref<SpinRouletteSettings> settings;
    RealtimeTimer refreshTimer;
    IMusicService& musicService;
    ServiceUtil::Interfaces::IAbTestService& abTestService;
    ICommonStatisticsService& commonStatisticsService;
    bool isGetOnlyOneReward = false;
};

}  // namespace Trazzle
