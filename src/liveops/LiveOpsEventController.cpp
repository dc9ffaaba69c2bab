#include "liveops/LiveOpsEventController.h"

#include "game/IngameData.h"
#include "liveops/LiveOpsProposeController.h"
#include "meta/rewards/CommonRewardSettings.h"

namespace Trazzle {

using Engine::PreferenceStore;
using Modules::General::CustomDebug;
using Modules::General::CustomPlayerPrefs;

namespace {

constexpr float startCheckPeriod = 1;  // seconds
constexpr const char* forceShowKey = "_force_show";
constexpr const char* lastStartedIdKey = "_last_started_liveOps_id_key";

}  // namespace

LiveOpsEventController::LiveOpsEventController(const Keys& itsKeys, LiveOpsProposeController& parent,
                                               const HappyHoursSettings& settings, ITimeValidator& timeValidator)
    : keys(itsKeys),
      liveOpsProposeController(parent),
      abSettings(settings),
      uaAbTestMechanic(std::string("ua_ab_test_mechanic_") + keys.className),
      startCheckTimer({this, &LiveOpsEventController::AttemptStart}, startCheckPeriod),
      durationTimer(Key("_duration_timer_key"), timeValidator, false) {
    startCheckTimer.Start();
    durationTimer.SetTimeOverCallback({this, &LiveOpsEventController::Finish});
    if (!durationTimer.IsTimerActive()) return;
    durationTimer.Initialize();
    FinishWithParent();
}

void LiveOpsEventController::Initialize() {
    AttemptStart();
    if (!liveOpsProposeController.IsActive()) Finish();
}

void LiveOpsEventController::FinishWithParent() {
    listening.To(liveOpsProposeController.OnFinished, this, &LiveOpsEventController::Finish);
}

bool LiveOpsEventController::IsMechanicAvailable() const {
    return liveOpsProposeController.IsMechanicAvailable() && uaAbTestMechanic.IsAvailable(abSettings.IsAvailable);
}

bool LiveOpsEventController::IsActive() const { return IsMechanicAvailable() && durationTimer.IsTimerActive(); }

bool LiveOpsEventController::CanStartLiveOps() const {
    const float timeLeft = static_cast<float>(liveOpsProposeController.TimeLeftLiveOps().TotalSeconds());
    return IsMechanicAvailable() && liveOpsProposeController.IsActive() && !IsActive() &&
           abSettings.StartSecondsBeforeLiveOpsFinish > timeLeft &&
           LastStartedLiveOpsId() != liveOpsProposeController.CurrentLiveOpsId();
}

bool LiveOpsEventController::WasForceShow() const { return CustomPlayerPrefs::GetBool(Key(forceShowKey)); }
void LiveOpsEventController::MarkForceProposed() { CustomPlayerPrefs::SetBool(Key(forceShowKey), true); }

std::string LiveOpsEventController::LastStartedLiveOpsId() const {
    return CustomPlayerPrefs::GetString(Key(lastStartedIdKey));
}

std::string LiveOpsEventController::UiTimerSkeletonGraphicSkin() const {
    const CommonRewardSettings& settings = *IngameData::Settings().commonRewardSettings;
    return IsActive() && WasForceShow() ? settings.eventActiveTimerSkin : settings.eventDisabledTimerSkin;
}

void LiveOpsEventController::AttemptStart() {
    if (CanStartLiveOps()) Start();
}

void LiveOpsEventController::Start() {
    if (!IsMechanicAvailable())
        return CustomDebug::Log("Event should be started. No comply with the live ops's conditions");
    {
        const PreferenceStore::Together together;
        CustomPlayerPrefs::SetBool(Key(forceShowKey), false);
        CustomPlayerPrefs::SetString(Key(lastStartedIdKey), liveOpsProposeController.CurrentLiveOpsId());
        FinishWithParent();
        durationTimer.Start(abSettings.DurationSeconds);
        PreferenceStore::SaveSoon();
    }
    OnStarted.Raise();
}

void LiveOpsEventController::Finish() {
    listening.NoMoreTo(liveOpsProposeController.OnFinished);
    durationTimer.Stop();
    OnFinished.Raise();
}

}  // namespace Trazzle
