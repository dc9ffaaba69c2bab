#pragma once

#include <cstdint>
#include <string>

namespace Modules::General {

// Sends sessions, and whether the player came back on the days after the first.
class CommonGameAnalyticsTracker {
public:
    static constexpr int FirstDayRetentionHoursOffset = 4;
    static constexpr const char* RetentionEventFormat = "retention_{0}";
    static constexpr int64_t RetentionsDays[] = {1, 2};

    static void Initialize();

private:
    static int64_t CurrentRetentionDay();
    static void TrySendRetentionEvent();
    static void OnApplicationEnteredBackground(bool isEntered);

    static inline float sessionStartTimeInSeconds = 0;  // since the application started
};

}  // namespace Modules::General
