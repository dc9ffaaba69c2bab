/*
 * Keeps all started coroutines in one list and resumes those whose wait is over. Start appends a
 * record and runs it to its first wait; later Resume and ResumeFrame choose records by the wait
 * stored in the promise. Stopping only marks a record: the sweep that closes a resume pass erases
 * it, and the coroutine frame is destroyed with the record's last holder.
 */
#include "engine/scene/Routine.h"

#include <memory>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

namespace Engine {

namespace {

struct Running {
    uint64_t id;
    Routine routine;
    Routine::Frame frame;
    Life owner;
    // Read from the clock that TimeFor picks for the wait, so it may only be compared with that
    // same clock.
    double due = 0;
    int64_t startedWaiting = 0;
    bool isInside = false;
    bool isStopped = false;

    Running(uint64_t id, Routine given, const Tracked* owner)
        : id(id), routine(std::move(given)), frame(routine.Release()), owner(owner) {}
    ~Running() {
        if (frame) frame.destroy();
    }
    bool IsOver() const { return isStopped || owner.IsGone() || frame.done(); }
};

std::vector<std::shared_ptr<Running>>& All() {
    static std::vector<std::shared_ptr<Running>> all;
    return all;
}

double TimeFor(Wait::Kind kind) { return kind == Wait::Kind::Seconds ? Clock::Time() : Clock::UnscaledTime(); }

// A frame that is executing is never freed: the caller holds the running record.
void Step(const std::shared_ptr<Running>& running) {
    // While this is set, a pass nested inside the routine neither resumes it a second time nor
    // sweeps its record away.
    running->isInside = true;
    running->frame.resume();
    running->isInside = false;
    auto& promise = running->frame.promise();
    if (promise.error) {
        // A routine that threw stands at its final suspend, so it counts as done and the sweep
        // removes it.
        Guarded("Routine", [&] { std::rethrow_exception(std::exchange(promise.error, nullptr)); });
    }
    // The wait counts from here: Seconds(2) reached at time 10 is due at 12.
    running->due = TimeFor(promise.wait.kind) + promise.wait.seconds;
    running->startedWaiting = Clock::FrameCount();
}

void ResumeWhere(const auto& isDue) {
    auto& all = All();
    // The count is fixed beforehand, so a routine started during the pass is not resumed by it.
    // Index and shared pointer stay good when that start makes the list grow.
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        const std::shared_ptr<Running> running = all[i];
        if (!running->isInside && !running->IsOver() && isDue(*running)) Step(running);
    }
    std::erase_if(all, [](const auto& running) { return !running->isInside && running->IsOver(); });
}

}  // namespace

RoutineHandle Routines::Start(Routine routine, const Tracked* owner) {
    static uint64_t lastId = 0;
    const auto running = std::make_shared<Running>(++lastId, std::move(routine), owner);
    All().push_back(running);
    Step(running);
    return {running->id};
}

void Routines::Stop(RoutineHandle handle) {
    for (const auto& running : All()) {
        if (running->id == handle.id) running->isStopped = true;
    }
}

void Routines::StopAllOf(const Tracked* owner) {
    for (const auto& running : All()) {
        if (running->owner.Object() == owner) running->isStopped = true;
    }
}

bool Routines::IsRunning(RoutineHandle handle) {
    for (const auto& running : All()) {
        if (running->id == handle.id) return !running->IsOver();
    }
    return false;
}

void Routines::Resume(Wait::Kind kind) {
    ResumeWhere([kind](const Running& running) { return running.frame.promise().wait.kind == kind; });
}

void Routines::ResumeFrame() {
    ResumeWhere([](const Running& running) {
        const Wait& wait = running.frame.promise().wait;
        switch (wait.kind) {
            case Wait::Kind::Frame:
                // A wait begun in this frame ends in the next one at the earliest, even
                // Seconds(0).
                return running.startedWaiting < Clock::FrameCount();
            case Wait::Kind::Seconds:
            case Wait::Kind::RealSeconds:
                return running.startedWaiting < Clock::FrameCount() && TimeFor(wait.kind) >= running.due;
            default:
                return false;
        }
    });
}

}  // namespace Engine
