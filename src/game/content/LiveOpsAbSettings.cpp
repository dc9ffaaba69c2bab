/*
 * Works out when a live event begins again, as a span from midnight and as seconds from now.
 */
#include "game/content/LiveOpsAbSettings.h"

#include <algorithm>

#include "engine/base/Clock.h"

namespace Trazzle {

Engine::TimeSpan LiveOpsReloadTime::ReloadTimeSpan() const {
    return Engine::TimeSpan::FromDays(day) + Engine::TimeSpan::FromHours(hours) +
           Engine::TimeSpan::FromMinutes(minutes);
}

float LiveOpsReloadTime::ReloadSeconds() const {
    const Engine::TimeSpan sinceMidnight = Engine::Clock::Now().TimeOfDay();
    // A moment already past is cut to 0: with 10 hours and no days, asked at 15:00, the difference
    // is -5 hours.
    return std::max(0.0f, static_cast<float>((ReloadTimeSpan() - sinceMidnight).TotalSeconds()));
}

}  // namespace Trazzle
