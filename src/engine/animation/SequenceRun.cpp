/*
 * Plays its parts along one time of its own: Add sorts them by their start, and Show hands each
 * the time since that start. Forwards they go in order, backwards in reverse, so that the earliest
 * of several parts that change the same thing is undone last.
 */
#include "engine/animation/SequenceRun.h"

#include <algorithm>

namespace Engine {

void SequenceRun::Add(float start, std::shared_ptr<TweenRun> run) {
    if (run->loops < 0) {
        Log::Once(LogType::Error, "An endless tween inside a sequence plays one round");
        run->loops = 1;
    }
    run->isPart = true;
    if (run->clock == TweenClock::PhysicsStep) clock = run->clock;
    lastStart = start;
    duration = std::max(duration, start + static_cast<float>(run->Length()));
    const auto later = [](double time, const Part& part) { return time < part.start; };
    // Behind those with the same start, so that these play in the order in which they were added.
    parts.insert(std::upper_bound(parts.begin(), parts.end(), start, later), {start, std::move(run)});
}

void SequenceRun::Kill() {
    TweenRun::Kill();
    for (const Part& part : parts) part.run->Kill();
}

void SequenceRun::Release() {
    TweenRun::Release();
    for (const Part& part : parts) part.run->Release();
    parts.clear();
}

void SequenceRun::Show(double time, bool isSilent) {
    const bool isForward = time >= shown;
    shown = time;
    if (isForward) {
        GoForwards(time, isSilent);
    } else {
        GoBackwards(time);
    }
}

// Parts may be added meanwhile, never removed.
void SequenceRun::GoForwards(double time, bool isSilent) {
    for (size_t i = 0; i < parts.size() && parts[i].start <= time + Hair && !IsOver(); ++i) {
        const double start = parts[i].start;
        TweenRun& run = *parts[i].run;
        // Held at the part's length, so that a long frame still completes it: one of 0.5 seconds
        // starting at 1 gets 0.5 at time 3.
        if (!run.IsOver()) run.GoTo(std::clamp(time - start, 0.0, run.Length()), isSilent);
    }
}

void SequenceRun::GoBackwards(double time) {
    for (size_t i = parts.size(); i-- > 0;) {
        const double start = parts[i].start;
        TweenRun& run = *parts[i].run;
        // A part that has not begun or whose end is still behind the new time stays as it is. A
        // negative result makes the part take back everything.
        if (!run.IsBefore() && time < start + run.Length()) run.GoTo(time - start, true);
    }
}

}  // namespace Engine
