#include "presentation/time/TimerTextConverters.h"

#include "engine/text/Localization.h"
#include "game/player/RealtimeTimer.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

std::string UsualUiTimerTimeConverter::Convert(const RealtimeTimer& timer) const {
    return CommonUtility::ToTotalHHMMSS(timer.TimeLeft(), "{0:D2}:{1:D2}:{2:D2}");
}

std::string MinutesUiTimerTimeConverter::Convert(const RealtimeTimer& timer) const {
    return CommonUtility::ToTotalMMSS(timer.TimeLeft(), "{0:D2}:{1:D2}");
}

std::string HoursUiTimerTimeController::Convert(const RealtimeTimer& timer) const {
    return Engine::Format("{0:F0}", timer.TimeLeft().TotalHours());
}

std::string DaysUiTimerTimeController::Convert(const RealtimeTimer& timer) const {
    const int days = timer.TimeLeft().Days();
    return days > daysForDaysFormat ? Engine::Localization::Text("time/days", days)
                                    : UsualUiTimerTimeConverter().Convert(timer);
}

}  // namespace Trazzle
