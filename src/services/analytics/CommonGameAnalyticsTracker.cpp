#include "services/analytics/CommonGameAnalyticsTracker.h"

#include <algorithm>

#include "core/platform/PlatformBridges.h"
#include "core/store/CustomPlayerPrefs.h"
#include "engine/base/Clock.h"
#include "services/analytics/CommonEvents.h"

namespace Modules::General {

namespace {
constexpr const char* firstLaunch = "first_launch";
constexpr int64_t noDay = -1;
}  // namespace

void CommonGameAnalyticsTracker::Initialize() {
    TrySendRetentionEvent();
    CommonEvents::SendSessionStart();
    LLApplicationStateRegister::Add(&OnApplicationEnteredBackground);
}

int64_t CommonGameAnalyticsTracker::CurrentRetentionDay() {
    const Engine::DateTime first = CustomPlayerPrefs::GetDateTime(firstLaunch);
    if (first == Engine::DateTime::MinValue()) return noDay;
    const Engine::DateTime now = Engine::Clock::Now();
    if ((now - first).TotalHours() < FirstDayRetentionHoursOffset) return noDay;
    const int64_t day = (now - first.Date()).Days();
    return std::ranges::find(RetentionsDays, day) != std::end(RetentionsDays) ? day : noDay;
}

void CommonGameAnalyticsTracker::TrySendRetentionEvent() {
    const int64_t day = CurrentRetentionDay();
    const std::string eventName = Engine::Format(RetentionEventFormat, day);
    if (day != noDay && !CustomPlayerPrefs::GetBool(eventName)) {
        AnalyticsManager::Instance().SendEvent(eventName, {});
        CustomPlayerPrefs::SetBool(eventName, true);
    } else if (!CustomPlayerPrefs::HasKey(firstLaunch)) {
        CustomPlayerPrefs::SetDateTime(firstLaunch, Engine::Clock::Now(), true);
    }
}

void CommonGameAnalyticsTracker::OnApplicationEnteredBackground(bool isEntered) {
    const float now = static_cast<float>(Engine::Clock::RealTime());
    if (isEntered) return CommonEvents::SendSessionFinish(static_cast<int>(now - sessionStartTimeInSeconds));
    sessionStartTimeInSeconds = now;
    CommonEvents::SendSessionStart();
}

}  // namespace Modules::General
