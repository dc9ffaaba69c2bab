/*
 * Stores the moment of the last change between foreground and background, and reports the time
 * passed since then at the next one. The start of the application counts as a return, so it
 * reports the time since the stored moment of the last run. Leaving is told at once, a return only
 * at the end of the frame.
 */
#include "game/BackgroundService.h"

#include <algorithm>

#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "game/ApplicationManager.h"
#include "game/GameManager.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;
using Modules::General::LLApplicationStateRegister;

namespace {

constexpr const char* lastChangeKey = "last_background_state_change_time";

}  // namespace

BackgroundService::BackgroundService() {
    GameManager::OnGameLaunched.Add(this, &BackgroundService::GameManager_OnGameLaunched);
    ApplicationManager::OnApplicationStarted.Add(this, &BackgroundService::ApplicationManager_OnApplicationStarted);
}

Engine::DateTime BackgroundService::LastBackgroundStateChangeTime() const {
    // With nothing stored, the default is read just after the caller's own time, and the duration
    // comes out as zero.
    return CustomPlayerPrefs::GetDateTime(lastChangeKey, Engine::Clock::Now());
}

void BackgroundService::SetLastBackgroundStateChangeTime(Engine::DateTime value) {
    CustomPlayerPrefs::SetDateTime(lastChangeKey, value);
}

void BackgroundService::GameManager_OnGameLaunched() {
    // Heard once only; a second launch would otherwise register CheckSuspend again and report
    // every change twice.
    GameManager::OnGameLaunched.Remove(this, &BackgroundService::GameManager_OnGameLaunched);
    LLApplicationStateRegister::Add({this, &BackgroundService::CheckSuspend});
}

void BackgroundService::ApplicationManager_OnApplicationStarted() { CheckSuspend(false); }

void BackgroundService::CheckSuspend(bool isEnteredBackground) {
    const Engine::DateTime now = Engine::Clock::Now();
    // The device's clock may have gone back meanwhile.
    const Engine::TimeSpan duration = std::max(now - LastBackgroundStateChangeTime(), Engine::TimeSpan());
    if (isEnteredBackground) {
        OnApplicationSuspend.Raise(true, duration);
    } else {
        SceneActorLifecycle::PlayFiberlet(TellReturn(duration));
    }
    // Written after the duration is taken. Listeners to a leave still read the old time, those to
    // a return already the new one.
    SetLastBackgroundStateChangeTime(now);
}

Engine::Routine BackgroundService::TellReturn(Engine::TimeSpan duration) {
    co_await Engine::EndOfFrame();
    OnApplicationSuspend.Raise(false, duration);
}

}  // namespace Trazzle
