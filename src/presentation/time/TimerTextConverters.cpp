/*
 * Turns a timer's remaining time into text for the interface. The converters differ only in the
 * format, except the one for days, which chooses between a localized count and the usual clock
 * text.
 */
#include "presentation/time/TimerTextConverters.h"

#include "engine/text/Localization.h"
#include "game/player/RealtimeTimer.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

static std::string UsualText(Engine::TimeSpan left) {
    return CommonUtility::ToTotalHHMMSS(left, "{0:D2}:{1:D2}:{2:D2}");
}

std::string UsualUiTimerTimeConverter::Convert(const RealtimeTimer& timer) const { return UsualText(timer.TimeLeft()); }

std::string MinutesUiTimerTimeConverter::Convert(const RealtimeTimer& timer) const {
    return CommonUtility::ToTotalMMSS(timer.TimeLeft(), "{0:D2}:{1:D2}");
}

std::string HoursUiTimerTimeController::Convert(const RealtimeTimer& timer) const {
    // 1 hour 40 minutes gives "2", and ten minutes give "0".
    return Engine::Format("{0:F0}", timer.TimeLeft().TotalHours());
}

std::string DaysUiTimerTimeController::Convert(const RealtimeTimer& timer) const { return Convert(timer.TimeLeft()); }
std::string DaysUiTimerTimeController::Convert(Engine::TimeSpan left) const {
    // With the default of 5, six days show as days, but 5 days 23 hours as "143:00:00".
    return left.Days() > daysForDaysFormat ? Engine::Localization::Text("time/days", left.Days()) : UsualText(left);
}

}  // namespace Trazzle
