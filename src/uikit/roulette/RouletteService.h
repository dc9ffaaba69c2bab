#pragma once

#include "core/store/CustomPlayerPrefs.h"
#include "uikit/roulette/RouletteData.h"

namespace Modules::UiKit {

// Remembers when the wheel had its last new prizes. With them comes a free turn.
class RouletteService {
public:
    static constexpr int DaysToUpdateRouletteTimer = 7;

    // The minimum before the first period.
    static Engine::DateTime RouletteStartTime() { return General::CustomPlayerPrefs::GetDateTime(StartKey); }
    static void SetRouletteStartTime(Engine::DateTime value);
    // The wheel gets new prizes when it is shown.
    static bool ShouldUpdateRewards() { return General::CustomPlayerPrefs::GetBool(UpdateKey); }
    static void SetShouldUpdateRewards(bool value) { General::CustomPlayerPrefs::SetBool(UpdateKey, value); }
    static bool IsFreeSpinAvailable() { return General::CustomPlayerPrefs::GetBool(FreeSpinKey); }
    static void SetIsFreeSpinAvailable(bool value) { General::CustomPlayerPrefs::SetBool(FreeSpinKey, value); }

    // Below zero when the period is over.
    static Engine::TimeSpan TimeLeft(Engine::TimeSpan interval);
    static bool IsRouletteAvailable(Engine::TimeSpan interval) { return TimeLeft(interval) <= Engine::TimeSpan(); }
    // False for the settings of another screen.
    static bool IsRouletteAvailable(const IScreenSettings& settings);
    // Begins a new period if the last one is over, at the same time of the day; after a week, now.
    static void UpdateTimerStartTime(Engine::TimeSpan interval);

private:
    static constexpr const char* StartKey = "roulette_time";
    static constexpr const char* FreeSpinKey = "roulette_free_spin";
    static constexpr const char* UpdateKey = "should_update_rewards";
};

struct RouletteUtil {
    // Hours, which may be more than a day's, minutes and seconds in the places of a mask such as "{0:D2}:{1:D2}"; three
    // zeros for no time at all.
    static std::string ToTotalHHMMSS(Engine::TimeSpan timeSpan, std::string_view mask);
};

}  // namespace Modules::UiKit
