#include "services/analytics/StatisticsTimer.h"

#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "game/BackgroundService.h"
#include "game/SceneActorLifecycle.h"
#include "game/TimeServerSettings.h"
#include "presentation/time/TimeValidation.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Modules::General::CustomPlayerPrefs;

namespace {

constexpr const char* minutesInGame = "minutes_in_game";
constexpr const char* lastActiveDay = "last_active_day";
constexpr const char* lastRealUtcDate = "last_real_utc_date";
constexpr float minutesAccuracy = 0.001f;

}  // namespace

void StatisticsTimer::Initialize() {
    listening.To(SceneActorLifecycle::OnUpdate, this, &StatisticsTimer::SceneActorLifecycle_OnUpdate);
    listening.To(backgroundService.OnApplicationSuspend, this,
                 &StatisticsTimer::BackgroundService_OnApplicationSuspend);
    CheckServerTime();
}

Engine::DateTime StatisticsTimer::RealUtcTime() const { return Engine::Clock::UtcNow() - cheatedTime; }
Engine::DateTime StatisticsTimer::LastRealUtcTime() { return CustomPlayerPrefs::GetDateTime(lastRealUtcDate); }
Engine::DateTime StatisticsTimer::LastActiveDay() { return CustomPlayerPrefs::GetDateTime(lastActiveDay); }
float StatisticsTimer::SavedGameMinutes() { return CustomPlayerPrefs::GetFloat(minutesInGame); }

float StatisticsTimer::TotalMinutesInGame() const {
    return CommonUtility::RoundToValue(SavedGameMinutes() + currentGameSecondInFocus / 60, minutesAccuracy);
}

void StatisticsTimer::SaveMinutesInGame() {
    CustomPlayerPrefs::SetFloat(minutesInGame, TotalMinutesInGame());
    currentGameSecondInFocus = 0;
}

// The frame that comes back from the background is as long as the time there.
void StatisticsTimer::SceneActorLifecycle_OnUpdate(float) {
    if (isApplicationInFocus && !std::exchange(shouldSkipNextFrame, false))
        currentGameSecondInFocus += Engine::Clock::UnscaledDeltaTime();
}

void StatisticsTimer::BackgroundService_OnApplicationSuspend(bool isEnteredBackground, Engine::TimeSpan) {
    CheckServerTime();
    CheckActiveDay();
    if (isEnteredBackground) {
        SaveMinutesInGame();
    } else {
        shouldSkipNextFrame = true;
    }
    isApplicationInFocus = !isEnteredBackground;
}

void StatisticsTimer::CheckActiveDay() {
    const Engine::DateTime now = Engine::Clock::Now();
    if (CustomPlayerPrefs::HasKey(lastActiveDay)) {
        const int days = (now - LastActiveDay()).Days();
        if (days < 1) return;
        OnDaysPassed.Raise(days);
    }
    CustomPlayerPrefs::SetDateTime(lastActiveDay, now);
}

void StatisticsTimer::CheckServerTime() {
    const std::string url = TimeServerSettings::Instance().RequestAddress();
    if (url.empty()) return;
    Engine::WebRequest::Options options;
    options.url = url;
    request = Engine::WebRequest::Send(std::move(options));
    request->OnDone.Add(this, [this](Engine::WebRequest& answer) {
        if (!answer.IsSuccess()) return;
        const auto serverTime = ParseServerTime(answer.Text());
        if (!serverTime) return;
        cheatedTime = Engine::Clock::UtcNow() - serverTime->ToUtc();
        CustomPlayerPrefs::SetDateTime(lastRealUtcDate, RealUtcTime());
    });
}

}  // namespace Trazzle
