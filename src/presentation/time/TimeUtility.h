#pragma once

#include <vector>

#include "engine/animation/Tweens.h"
#include "engine/base/DateTime.h"
#include "presentation/time/LevelWinMotionSettings.h"

namespace Trazzle {

// Slow motion, and the days between two moments.
struct TimeUtility {
    // By the calendar: from one minute before midnight to one minute after it is a day.
    static bool IsAtLeastOneDayPassed(Engine::DateTime from, Engine::DateTime to) {
        return to.Date() - from.Date() >= Engine::TimeSpan{Engine::TimeSpan::TicksPerDay};
    }

    // Takes the game's time scale through the steps. The physics keep their number of steps in a scaled second.
    static void PlaySlowmoSequence(const std::vector<LevelWinMotionSettings::SlowMotion>& motions, Engine::Key id,
                                   const Engine::Action<>& onComplete = nullptr);
    // Stops all of them, without their callbacks; time runs as it did when the program started.
    static void Clear();

private:
    static void SetTimeScale(float value);

    static inline std::vector<Engine::Key> handlers;
};

}  // namespace Trazzle
