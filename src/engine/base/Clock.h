#pragma once

#include <cstdint>

#include "engine/base/DateTime.h"

namespace Engine {

// The one source of time. Everything else asks here, so that a test can move time by hand, the wall clock included.
class Clock {
public:
    // Seconds of the running frame. Scaled time stands still at time scale 0.
    static float DeltaTime();
    static float UnscaledDeltaTime();

    // Seconds since the program started, as of the running frame.
    static double Time();
    static double UnscaledTime();
    // Seconds since the program started, now; independent of frames and of the device's clock.
    static double RealTime();
    static int64_t FrameCount();

    static float TimeScale();
    static void SetTimeScale(float scale);
    // The length of a physics step, never below 1 ms.
    static float FixedStep();
    static void SetFixedStep(float seconds);

    // The device's clock.
    static DateTime Now();
    static DateTime UtcNow();

    // Called by the frame loop. A frame lasts 1/60 s, or what was advanced by hand, at most 0.1 s.
    static void BeginFrame();

    // From here on time moves only by Advance and SetUtcNow.
    static void DriveByHand(DateTime utcNow = DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind::Utc));
    static bool IsDrivenByHand();
    static void Advance(double seconds);
    static void SetUtcNow(DateTime utcNow);
};

}  // namespace Engine
