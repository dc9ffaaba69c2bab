#include "engine/base/Clock.h"

#include <time.h>

#include <algorithm>
#include <atomic>
#include <chrono>

namespace Engine {

namespace {

constexpr double usualFrame = 1.0 / 60;
constexpr double longestFrame = 0.1;
constexpr float shortestFixedStep = 0.001f;

// Seconds since the computer was switched on. They go on while it sleeps.
double SecondsSinceBoot() {
    timespec now{};
    clock_gettime(CLOCK_BOOTTIME, &now);
    return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
}

struct State {
    double start = SecondsSinceBoot();
    double frameStart = 0;
    double time = 0;
    float delta = 0;
    float unscaledDelta = 0;
    float scale = 1;
    float fixedStep = 1.0f / 60.0f;
    int64_t frames = 0;

    bool isByHand = false;
    std::atomic<double> handTime = 0;  // the log of other threads asks for it
    DateTime handUtc;
};

State& TheState() {
    static State state;
    return state;
}

}  // namespace

float Clock::DeltaTime() { return TheState().delta; }
float Clock::UnscaledDeltaTime() { return TheState().unscaledDelta; }
double Clock::Time() { return TheState().time; }
double Clock::UnscaledTime() { return TheState().frameStart; }
int64_t Clock::FrameCount() { return TheState().frames; }

double Clock::RealTime() {
    const State& state = TheState();
    if (state.isByHand) return state.handTime;
    return SecondsSinceBoot() - state.start;
}

float Clock::TimeScale() { return TheState().scale; }
void Clock::SetTimeScale(float scale) { TheState().scale = std::max(scale, 0.0f); }
float Clock::FixedStep() { return TheState().fixedStep; }
void Clock::SetFixedStep(float seconds) { TheState().fixedStep = std::max(seconds, shortestFixedStep); }

DateTime Clock::UtcNow() {
    const State& state = TheState();
    if (state.isByHand) return state.handUtc;
    return DateTime::FromUnixSeconds(
        std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count());
}
DateTime Clock::Now() { return UtcNow().ToLocal(); }

void Clock::BeginFrame() {
    State& state = TheState();
    const double now = RealTime();
    const double seconds = state.isByHand ? std::clamp(now - state.frameStart, 0.0, longestFrame) : usualFrame;
    state.unscaledDelta = static_cast<float>(seconds);
    state.delta = state.unscaledDelta * state.scale;
    state.time += state.delta;
    state.frameStart = now;
    ++state.frames;
}

void Clock::DriveByHand(DateTime utcNow) {
    State& state = TheState();
    state.handTime = state.frameStart;  // the next frame gets exactly what is advanced
    state.isByHand = true;
    state.handUtc = utcNow;
}
bool Clock::IsDrivenByHand() { return TheState().isByHand; }

void Clock::Advance(double seconds) {
    TheState().handTime += seconds;
    TheState().handUtc += TimeSpan::FromTicks(static_cast<int64_t>(seconds * TimeSpan::TicksPerSecond));
}
void Clock::SetUtcNow(DateTime utcNow) { TheState().handUtc = utcNow; }

}  // namespace Engine
