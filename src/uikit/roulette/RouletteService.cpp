#include "uikit/roulette/RouletteService.h"

#include "engine/base/Clock.h"
#include "engine/base/Format.h"

namespace Modules::UiKit {

using Engine::Clock;
using Engine::TimeSpan;

void RouletteService::SetRouletteStartTime(Engine::DateTime value) {
    General::CustomPlayerPrefs::SetDateTime(StartKey, value);
    SetShouldUpdateRewards(true);
    SetIsFreeSpinAvailable(true);
}

TimeSpan RouletteService::TimeLeft(TimeSpan interval) { return RouletteStartTime() + interval - Clock::Now(); }

bool RouletteService::IsRouletteAvailable(const IScreenSettings& settings) {
    const auto* own = dynamic_cast<const RouletteSettings*>(&settings);
    return own && IsRouletteAvailable(own->RouletteUpdateInterval);
}

void RouletteService::UpdateTimerStartTime(TimeSpan interval) {
    const TimeSpan elapsed = Clock::Now() - RouletteStartTime();
    if (elapsed.Days() >= DaysToUpdateRouletteTimer) return SetRouletteStartTime(Clock::Now());
    if (interval <= TimeSpan() || elapsed < interval) return;
    SetRouletteStartTime(RouletteStartTime() + TimeSpan::FromTicks(elapsed.ticks / interval.ticks * interval.ticks));
}

std::string RouletteUtil::ToTotalHHMMSS(TimeSpan timeSpan, std::string_view mask) {
    if (timeSpan <= TimeSpan()) timeSpan = {};
    return Engine::Format(mask, static_cast<int>(timeSpan.TotalHours()), timeSpan.Minutes(), timeSpan.Seconds());
}

}  // namespace Modules::UiKit
