#pragma once

#include "game/EventInterfaces.h"
#include "liveops/LiveOpsProposeController.h"
#include "meta/rewards/RewardData.h"

namespace Trazzle {

namespace ServiceUtil::Interfaces {
class IAbTestService;
}
class MonopolySettings;
class MonopolyVisualSettings;

// The event on the board: the player throws dice, wins what lies on the cells, and has so many laps for its three large
// rewards.
//
// What a throw brings is certain as soon as it has been paid. Whoever shows it gives the rewards one after another;
// what is left when the game is closed meanwhile is given at the next start.
class MonopolyProposeController final : public LiveOpsProposeController, public ICurrencyEvent {
public:
    // A video for dice was watched, or can be watched again.
    Engine::Event<> OnAdsProposeRefresh;

    MonopolyProposeController(MonopolySettings* settings, MonopolyVisualSettings* visualSettings,
                              ServiceUtil::Interfaces::IAbTestService& abTestService,
                              ICommonStatisticsService& commonStatisticsService,
                              IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator);

    MonopolySettings& Settings() const;
    MonopolyVisualSettings& VisualSettings() const;

    void Initialize() override;
    bool IsActive() const override;
    bool ShouldShowAlert() const override;
    std::string LiveOpsAnalyticName() const override;
    std::string LiveOpsAnalyticEventId() const override;
    // Opens the board in place of the menu.
    void Propose() override;

    // Dice.
    CurrencyType EventCurrency() const override;
    bool IsShown() const override { return IsMechanicAvailable(); }
    bool IsCollected() const override { return IsMechanicAvailable() && IsEnoughLevelsFinished(); }

    bool IsPlayerRollAvailable() const;
    bool IsAutoRollEnabled() const;
    void SetIsAutoRollEnabled(bool value);

    // How many cells the player has moved in this event.
    int MonopolyLiveOpsDeskCounter() const;
    void IncrementDeskCounter();
    int CurrentCell() const;
    int CompletedLaps() const;
    // Which of the lap rewards so many moves have earned.
    std::vector<bool> CollectedLapsReward(int deskCounter) const;
    bool IsGoalReached() const;
    // The three lap rewards of this event, new objects with each call.
    Rewards GeneratedLiveOpsReward() const;

    // A throw has been paid, and leads so many cells on.
    void BeginRoll(int moves);
    // All that it brought has been given.
    void EndRoll();
    // Gives, unseen, what an interrupted throw still owes.
    void SettleRoll();
    // True once for each lap reward of an event: whoever hears it gives the reward.
    bool TakeLapReward(int index);
    // The player has reached the last lap.
    void MarkCompleted();

    void MarkBonesAdsWatched();
    bool IsAdsReloading() const { return !adsRefreshTimer.IsTimeOver(); }
    void InvokeAdsRefresh() { OnAdsProposeRefresh.Raise(); }
    std::string AdsReloadUiTimeLeft() const;

protected:
    void StartLiveOps() override;
    void FinishLiveOps() override;

private:
    void ShowBoard();

    Engine::Ref<MonopolySettings> settings;
    Engine::Ref<MonopolyVisualSettings> visualSettings;
    ServiceUtil::Interfaces::IAbTestService& abTestService;
    RealtimeTimer adsRefreshTimer;
    RewardDataSerializationArray GeneratedLiveOpsRewardSerialization;
    bool isFinishWaiting = false;  // until the board closes
};

}  // namespace Trazzle
