#pragma once

#include "engine/base/Listening.h"
#include "game/ManagerInterfaces.h"
#include "game/content/CommonMechanicAvailability.h"
#include "game/content/LiveOpsAbSettings.h"
#include "game/player/RealtimeTimer.h"
#include "liveops/Notification.h"
#include "meta/proposals/IProposalController.h"
#include "meta/proposals/RewardController.h"

namespace Trazzle {

class ICommonStatisticsService;
class IPlayerStatisticService;

// When an event comes, and for how long. Times are in seconds.
struct LiveOpsProposeSettings {
    bool IsAvailable = false;
    float DurationTime = 0;
    float ReloadTime = 0;
    int MinLevelForLiveOps = 0;  // finished levels, before the first one
    bool IsReloadTimeUsed = false;
    float NotificationSecondsBeforeLiveOpsFinish = 0;
    ProposalAvailabilitySettings AvailabilitySettings;
};

// Base of the large events, each with a button on the menu. An event runs for some days, rests, and comes again. Two
// timers carry it, also while the game is closed.
class LiveOpsProposeController : public Engine::Listener,
                                 public IInitializable,
                                 public IProposalController,
                                 public IShowsCount,
                                 public ILiveOpsFinishSoonNotification,
                                 public ILiveOpsNextStartNotification {
public:
    // After the controllers of all events have been made.
    void Initialize() override;

    bool IsMechanicAvailable() const override;
    bool IsEnoughLevelsFinished() const override;
    bool IsActive() const override;
    bool CanForcePropose() const override;
    bool ShouldShowAlert() const override;
    std::string TimeUi() const override;
    void AttemptStartProposal() override;
    void MarkForceProposed() override { SetWasForceShow(true); }
    void ResetForceShowed() { SetWasForceShow(false); }
    // A window introduces the event, until the player has left it. If the game ends before that, the next start
    // introduces the event again.
    void SetBeingIntroduced(bool value);
    // How many have begun.
    int ShowsCount() const override;
    void SetShowsCount(int value) override;

    bool CanStartLiveOps() const;
    bool IsLiveOpsReloading() const { return liveOpsReloadTimer.IsTimerActive(); }
    bool WasFirstLiveOpsStarted() const { return ShowsCount() > 0; }
    // The player has won what there was to win.
    bool IsCurrentLiveOpsTaskCompleted() const;
    // New for each run of an event.
    std::string CurrentLiveOpsId() const;
    // The end of the event, or of the rest after it.
    Engine::DateTime NextLiveOpsDateTime() const;

    Engine::TimeSpan TimeLeftLiveOps() const { return liveOpsDurationTimer.TimeLeft(); }
    std::string TimeLeftLiveOpsUi() const;
    std::string ReloadTimeLeftLiveOpsUi() const;
    std::string LiveOpsHoursTimeUi() const;

    bool AllowRegisterFinishSoonNotification() const override;
    Engine::DateTime FireDateTimeFinishSoonNotification() const override;
    bool AllowRegisterNextStartNotification() const override;
    Engine::DateTime FireDateTimeNextStartNotification() const override { return NextLiveOpsDateTime(); }

    // For analytics.
    virtual std::string LiveOpsAnalyticName() const = 0;
    virtual std::string LiveOpsAnalyticEventId() const = 0;
    virtual std::string LiveOpsAnalyticPosition() const { return {}; }

    // Opens the event's screen.
    virtual void Propose() = 0;

protected:
    // Under which names an event is saved. Most events share the key of the id, so it is the id of the latest of them.
    struct Keys {
        const char* className;
        const char* liveOpsPrefsMainKey;
        const char* liveOpsIdKey = "default_string";
    };

    LiveOpsProposeController(const Keys& keys, LiveOpsProposeSettings settings,
                             ICommonStatisticsService& commonStatisticsService,
                             IPlayerStatisticService& playerStatisticService, ITimeValidator& timeValidator);

    // Overrides prepare what the event brings, and then call these.
    virtual void StartLiveOps();
    virtual void FinishLiveOps();
    // The window is due once more.
    virtual void RepeatIntroduction() {}

    void SetCurrentLiveOpsTaskCompleted(bool value);

    ICommonStatisticsService& commonStatisticsService;
    IPlayerStatisticService& playerStatisticService;
    ITimeValidator& timeValidator;

private:
    std::string Key(const char* ending) const { return std::string(keys.liveOpsPrefsMainKey) + ending; }
    bool WasForceShow() const;
    void SetWasForceShow(bool value);
    void SetNextLiveOpsDateTime(Engine::DateTime value);
    int LastFinishedLevelsCount() const;
    // Until the first day on which it may come.
    Engine::TimeSpan TimeToFirstDay() const;
    int LastMissingLevel() const;
    bool IsAllConditionsForNextLiveOpsComplied() const;
    float NextLiveOpsWaitSeconds() const;
    void SendFinishOfUncompleted() const;
    void UiProposal_OnShouldForceStart(Engine::Tracked& controller);

    const Keys keys;
    const LiveOpsProposeSettings liveOpsProposeSettings;
    const CommonMechanicAvailability uaAbTestMechanic;
    RealtimeTimer liveOpsDurationTimer;
    RealtimeTimer liveOpsReloadTimer;
};

}  // namespace Trazzle
