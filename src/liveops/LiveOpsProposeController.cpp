#include "liveops/LiveOpsProposeController.h"

#include "engine/base/Guid.h"
#include "engine/text/Localization.h"
#include "game/ICommonStatisticsService.h"
#include "game/ITimeValidator.h"
#include "liveops/UiProposal.h"
#include "presentation/time/TimerTextConverters.h"
#include "services/analytics/AnalyticHelper.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* showCounterKey = "_show_counter";
constexpr const char* forceShowKey = "_force_show";
constexpr const char* levelsDeltaKey = "_levels_delta";
constexpr const char* nextDateTimeKey = "_next_live_ops_date_time";
constexpr const char* taskCompletedKey = "_task_completed";
constexpr const char* unfinishedKey = "_unfinished";  // from an event's start until its rest begins
constexpr const char* introducedKey = "_being_introduced";
constexpr const char* defaultId = "default_live_ops_id";

// Above so many days only whole days are shown.
constexpr int daysOfEvent = 5;
constexpr int daysOfRest = 1;

}  // namespace

// A timer that ran out while the game was closed tells so in the first frame.
LiveOpsProposeController::LiveOpsProposeController(const Keys& itsKeys, LiveOpsProposeSettings settings,
                                                   ICommonStatisticsService& common, IPlayerStatisticService& player,
                                                   ITimeValidator& validator)
    : commonStatisticsService(common),
      playerStatisticService(player),
      timeValidator(validator),
      keys(itsKeys),
      liveOpsProposeSettings(std::move(settings)),
      uaAbTestMechanic(std::string("ua_ab_test_mechanic_") + keys.className),
      liveOpsDurationTimer(Key("_duration_timer_key"), timeValidator, false),
      liveOpsReloadTimer(Key("_reload_timer_key"), timeValidator, false) {
    liveOpsDurationTimer.SetTimeOverCallback({this, [this] { FinishLiveOps(); }});
    liveOpsReloadTimer.SetTimeOverCallback({this, [this] { AttemptStartProposal(); }});
    if (liveOpsDurationTimer.IsTimerActive()) liveOpsDurationTimer.Initialize();
    if (liveOpsReloadTimer.IsTimerActive()) liveOpsReloadTimer.Initialize();
    if (liveOpsDurationTimer.IsTimerActive() && liveOpsReloadTimer.IsTimerActive()) {
        CustomDebug::LogFormat(
            "Live ops {0} reload and duration timers are active simultaneously. Wrong logic detected", keys.className);
    }
}

void LiveOpsProposeController::Initialize() {
    // The game was closed while an event that had ended waited for its screen to close.
    if (!liveOpsDurationTimer.IsTimerActive() && CustomPlayerPrefs::GetBool(Key(unfinishedKey))) FinishLiveOps();
    if (!liveOpsDurationTimer.IsTimerActive() && !liveOpsReloadTimer.IsTimerActive()) AttemptStartProposal();
    // An end has passed that no timer carries.
    const Engine::DateTime now = timeValidator.ValidNow();
    if (CanStartLiveOps() && now > NextLiveOpsDateTime()) {
        SendFinishOfUncompleted();
        liveOpsDurationTimer.Stop();
        AttemptStartProposal();
    } else if (CanStartLiveOps()) {
        const float wait = ShowsCount() < 1 ? NextLiveOpsWaitSeconds()
                                            : static_cast<float>((NextLiveOpsDateTime() - now).TotalSeconds());
        liveOpsDurationTimer.Stop();
        liveOpsReloadTimer.Start(wait);
    }
    if (IsActive() && CustomPlayerPrefs::GetBool(Key(introducedKey))) {
        SetBeingIntroduced(false);
        ResetForceShowed();
        RepeatIntroduction();
    }
    listening.To(UiProposal::OnShouldForceStart, this, &LiveOpsProposeController::UiProposal_OnShouldForceStart);
}

// What is saved

bool LiveOpsProposeController::WasForceShow() const { return CustomPlayerPrefs::GetBool(Key(forceShowKey)); }
void LiveOpsProposeController::SetWasForceShow(bool value) { CustomPlayerPrefs::SetBool(Key(forceShowKey), value); }

void LiveOpsProposeController::SetBeingIntroduced(bool value) {
    CustomPlayerPrefs::SetBool(Key(introducedKey), value);
    PreferenceStore::SaveSoon();
}

int LiveOpsProposeController::ShowsCount() const { return CustomPlayerPrefs::GetInt(Key(showCounterKey)); }
void LiveOpsProposeController::SetShowsCount(int value) { CustomPlayerPrefs::SetInt(Key(showCounterKey), value); }

int LiveOpsProposeController::LastFinishedLevelsCount() const { return CustomPlayerPrefs::GetInt(Key(levelsDeltaKey)); }

bool LiveOpsProposeController::IsCurrentLiveOpsTaskCompleted() const {
    return CustomPlayerPrefs::GetBool(Key(taskCompletedKey));
}
void LiveOpsProposeController::SetCurrentLiveOpsTaskCompleted(bool value) {
    CustomPlayerPrefs::SetBool(Key(taskCompletedKey), value);
}

std::string LiveOpsProposeController::CurrentLiveOpsId() const {
    return CustomPlayerPrefs::GetString(keys.liveOpsIdKey, defaultId);
}

Engine::DateTime LiveOpsProposeController::NextLiveOpsDateTime() const {
    return CustomPlayerPrefs::GetDateTime(Key(nextDateTimeKey), Engine::DateTime::MaxValue());
}
void LiveOpsProposeController::SetNextLiveOpsDateTime(Engine::DateTime value) {
    CustomPlayerPrefs::SetDateTime(Key(nextDateTimeKey), value);
}

// Whether it may run

bool LiveOpsProposeController::IsMechanicAvailable() const {
    return uaAbTestMechanic.IsAvailable(liveOpsProposeSettings.IsAvailable);
}

bool LiveOpsProposeController::IsEnoughLevelsFinished() const {
    const int minimum = liveOpsProposeSettings.MinLevelForLiveOps;
    return minimum == 0 || commonStatisticsService.LevelsFinishedCount() >= minimum;
}

bool LiveOpsProposeController::IsActive() const {
    return IsMechanicAvailable() && liveOpsDurationTimer.IsTimerActive();
}

Engine::TimeSpan LiveOpsProposeController::TimeToFirstDay() const {
    const Engine::TimeSpan played = timeValidator.ValidNow() - commonStatisticsService.FirstLaunchDateTime().Date();
    return Engine::TimeSpan::FromDays(liveOpsProposeSettings.AvailabilitySettings.triggerDay) - played;
}

int LiveOpsProposeController::LastMissingLevel() const {
    return LastFinishedLevelsCount() + liveOpsProposeSettings.AvailabilitySettings.cooldownLevels;
}

bool LiveOpsProposeController::IsAllConditionsForNextLiveOpsComplied() const {
    return TimeToFirstDay().ticks <= 0 && commonStatisticsService.LevelsFinishedCount() >= LastMissingLevel();
}

bool LiveOpsProposeController::CanStartLiveOps() const {
    return !IsLiveOpsReloading() && IsMechanicAvailable() && IsEnoughLevelsFinished() &&
           IsAllConditionsForNextLiveOpsComplied() && !IsActive();
}

bool LiveOpsProposeController::CanForcePropose() const {
    return IsActive() && !IsLiveOpsReloading() && IsEnoughLevelsFinished() && IsAllConditionsForNextLiveOpsComplied() &&
           !WasForceShow();
}

bool LiveOpsProposeController::ShouldShowAlert() const { return IsMechanicAvailable() && IsActive(); }

float LiveOpsProposeController::NextLiveOpsWaitSeconds() const {
    const float rest = liveOpsProposeSettings.IsReloadTimeUsed ? liveOpsProposeSettings.ReloadTime : 0;
    return rest + liveOpsProposeSettings.AvailabilitySettings.cooldownSeconds;
}

// The time left

std::string LiveOpsProposeController::TimeUi() const {
    using Engine::Localization;
    if (IsActive()) return TimeLeftLiveOpsUi();
    // It may wait for the clock, for the player, or for both; else only until the menu looks.
    std::string wait;
    if (IsLiveOpsReloading()) {
        wait = Localization::Text("time/in", ReloadTimeLeftLiveOpsUi());
    } else if (const Engine::TimeSpan left = TimeToFirstDay(); left.ticks > 0) {
        wait = Localization::Text("time/in", DaysUiTimerTimeController(daysOfRest).Convert(left));
    }
    if (commonStatisticsService.LevelsFinishedCount() < LastMissingLevel())
        wait += (wait.empty() ? "" : "\n") + Localization::Text("time/after_level", LastMissingLevel());
    return wait.empty() ? Localization::Text("time/waiting") : wait;
}
std::string LiveOpsProposeController::TimeLeftLiveOpsUi() const {
    return IsActive() ? DaysUiTimerTimeController(daysOfEvent).Convert(liveOpsDurationTimer)
                      : Engine::Localization::Text("time/waiting");
}
std::string LiveOpsProposeController::ReloadTimeLeftLiveOpsUi() const {
    return DaysUiTimerTimeController(daysOfRest).Convert(liveOpsReloadTimer);
}
std::string LiveOpsProposeController::LiveOpsHoursTimeUi() const {
    return HoursUiTimerTimeController().Convert(IsActive() ? liveOpsDurationTimer : liveOpsReloadTimer);
}

// Its life

void LiveOpsProposeController::AttemptStartProposal() {
    if (CanStartLiveOps()) StartLiveOps();
}

void LiveOpsProposeController::StartLiveOps() {
    if (!IsMechanicAvailable())
        return CustomDebug::Log("Live ops should be started. No comply with the live ops's conditions");
    {
        const PreferenceStore::Together together;
        CustomPlayerPrefs::SetString(keys.liveOpsIdKey, Engine::Guid::New().Text());
        liveOpsReloadTimer.Stop();
        liveOpsDurationTimer.Start(liveOpsProposeSettings.DurationTime);
        SetNextLiveOpsDateTime(liveOpsDurationTimer.FinishTime());
        SetShowsCount(ShowsCount() + 1);
        SetWasForceShow(false);
        CustomPlayerPrefs::SetBool(Key(unfinishedKey), true);
        PreferenceStore::SaveSoon();
    }
    OnStarted.Raise();
    SetCurrentLiveOpsTaskCompleted(false);
    AnalyticHelper::SendLiveOpsStartEvent(LiveOpsAnalyticName(), LiveOpsAnalyticEventId());
}

void LiveOpsProposeController::FinishLiveOps() {
    {
        const PreferenceStore::Together together;
        liveOpsDurationTimer.Stop();
        liveOpsReloadTimer.Start(NextLiveOpsWaitSeconds());
        SetNextLiveOpsDateTime(liveOpsReloadTimer.FinishTime());
        CustomPlayerPrefs::SetInt(Key(levelsDeltaKey), commonStatisticsService.LevelsFinishedCount());
        CustomPlayerPrefs::SetBool(Key(unfinishedKey), false);
        PreferenceStore::SaveSoon();
    }
    SendFinishOfUncompleted();
    OnFinished.Raise();
}

void LiveOpsProposeController::SendFinishOfUncompleted() const {
    if (IsCurrentLiveOpsTaskCompleted()) return;
    AnalyticHelper::SendLiveOpsFinishEvent(LiveOpsAnalyticName(), LiveOpsAnalyticEventId(), LiveOpsAnalyticPosition());
}

void LiveOpsProposeController::UiProposal_OnShouldForceStart(Engine::Tracked& controller) {
    if (&controller != static_cast<Engine::Tracked*>(this)) return;
    AttemptStartProposal();
    MarkForceProposed();
}

// Notifications

bool LiveOpsProposeController::AllowRegisterFinishSoonNotification() const {
    return IsMechanicAvailable() && IsEnoughLevelsFinished() && IsActive() && ShowsCount() > 0 &&
           NextLiveOpsDateTime() < Engine::DateTime::MaxValue() &&
           FireDateTimeFinishSoonNotification() > timeValidator.ValidNow();
}

Engine::DateTime LiveOpsProposeController::FireDateTimeFinishSoonNotification() const {
    if (!liveOpsDurationTimer.IsTimerActive()) {
        CustomDebug::Log("Attempt to get finish soon notification date time while event is not active");
        return timeValidator.ValidNow();
    }
    return liveOpsDurationTimer.FinishTime() -
           Engine::TimeSpan::FromSeconds(liveOpsProposeSettings.NotificationSecondsBeforeLiveOpsFinish);
}

bool LiveOpsProposeController::AllowRegisterNextStartNotification() const {
    return AllowRegisterFinishSoonNotification() && IsAllConditionsForNextLiveOpsComplied();
}

}  // namespace Trazzle
