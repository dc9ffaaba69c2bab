#include "game/player/RealtimeTimer.h"

#include "core/store/CustomDebug.h"
#include "core/store/CustomPlayerPrefs.h"
#include "game/ITimeValidator.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

RealtimeTimer::RealtimeTimer(std::string timerKey, ITimeValidator& validator, bool isUtc)
    : startTimeKey(timerKey + "start_time_key_"),
      finishTimeKey(timerKey + "finish_time_key_"),
      key(std::move(timerKey)),
      timeValidator(validator),
      isUtcOffset(isUtc) {}

bool RealtimeTimer::IsTimerActive() const {
    return CustomPlayerPrefs::HasKey(startTimeKey) && CustomPlayerPrefs::HasKey(finishTimeKey);
}

Engine::DateTime RealtimeTimer::InItsZone(Engine::DateTime time) const { return isUtcOffset ? time : time.ToLocal(); }
Engine::DateTime RealtimeTimer::StartTime() const {
    return InItsZone(CustomPlayerPrefs::GetDateTime(startTimeKey, timeValidator.ValidUtcNow()));
}
Engine::DateTime RealtimeTimer::FinishTime() const {
    return IsTimerActive() ? InItsZone(CustomPlayerPrefs::GetDateTime(finishTimeKey)) : Engine::DateTime::MinValue();
}

Engine::TimeSpan RealtimeTimer::TimeLeft() const {
    return IsTimerActive() ? CustomPlayerPrefs::GetDateTime(finishTimeKey).ToUtc() - timeValidator.ValidUtcNow()
                           : Engine::TimeSpan();
}

void RealtimeTimer::Start(float duration) {
    if (IsTimerActive()) Modules::General::CustomDebug::Log("Trying to Start already active timer with key " + key);
    const Engine::DateTime now = timeValidator.ValidUtcNow();  // the clocks may change before its end
    CustomPlayerPrefs::SetDateTime(startTimeKey, now);
    CustomPlayerPrefs::SetDateTime(finishTimeKey, now + Engine::TimeSpan::FromSeconds(duration));
    Initialize();
}

void RealtimeTimer::Stop() {
    Unsubscribe();
    CustomPlayerPrefs::DeleteKey(startTimeKey);
    CustomPlayerPrefs::DeleteKey(finishTimeKey);
}

void RealtimeTimer::Initialize() {
    if (isSubscribed) return;
    SceneActorLifecycle::OnUpdate.Add(this, &RealtimeTimer::SceneActorLifecycle_OnUpdate);
    isSubscribed = true;
}

void RealtimeTimer::Deinitialize() {
    Unsubscribe();
    onTimeOverCallback = nullptr;
}

void RealtimeTimer::Unsubscribe() {
    SceneActorLifecycle::OnUpdate.Remove(this, &RealtimeTimer::SceneActorLifecycle_OnUpdate);
    isSubscribed = false;
}

void RealtimeTimer::SceneActorLifecycle_OnUpdate(float) {
    if (!isSubscribed || !IsTimeOver()) return;
    Stop();
    const Engine::Action<> callback = onTimeOverCallback;  // it may set another one
    callback();
}

}  // namespace Trazzle
