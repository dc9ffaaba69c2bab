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

Engine::DateTime RealtimeTimer::Now() const {
    return isUtcOffset ? timeValidator.ValidUtcNow() : timeValidator.ValidNow();
}

bool RealtimeTimer::IsTimerActive() const {
    return CustomPlayerPrefs::HasKey(startTimeKey) && CustomPlayerPrefs::HasKey(finishTimeKey);
}

Engine::DateTime RealtimeTimer::StartTime() const { return CustomPlayerPrefs::GetDateTime(startTimeKey, Now()); }
Engine::DateTime RealtimeTimer::FinishTime() const { return CustomPlayerPrefs::GetDateTime(finishTimeKey); }

// The clocks may change before its end.
Engine::TimeSpan RealtimeTimer::TimeLeft() const {
    return IsTimerActive() ? FinishTime().ToUtc() - timeValidator.ValidUtcNow() : Engine::TimeSpan();
}

void RealtimeTimer::Start(float duration) {
    if (IsTimerActive()) Modules::General::CustomDebug::Log("Trying to Start already active timer with key " + key);
    const Engine::DateTime finish = timeValidator.ValidUtcNow() + Engine::TimeSpan::FromSeconds(duration);
    CustomPlayerPrefs::SetDateTime(startTimeKey, Now());
    CustomPlayerPrefs::SetDateTime(finishTimeKey, isUtcOffset ? finish : finish.ToLocal());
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
