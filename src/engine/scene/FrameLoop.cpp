#include "engine/scene/FrameLoop.h"

#include <array>
#include <mutex>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Scene.h"

namespace Engine {

namespace {

constexpr int mostStepsInAFrame = 100;
constexpr int mostRoundsBeforeDrawing = 100;

float unspentTime = 0;
std::vector<Action<>> beforeDrawing;

std::mutex postedLock;
std::vector<Action<>> posted;

void RunPosted() {
    std::vector<Action<>> actions;
    {
        std::lock_guard hold(postedLock);
        actions.swap(posted);
    }
    for (const Action<>& action : actions) Guarded("posted action", [&] { action(); });
}

void Run(Phase phase, float seconds) {
    Guarded("frame", [=] { FrameLoop::At(phase).Raise(seconds); });
}

}  // namespace

Event<float>& FrameLoop::At(Phase phase) {
    static std::array<Event<float>, static_cast<size_t>(Phase::Count)> phases;
    return phases.at(static_cast<size_t>(phase));
}

void FrameLoop::BeforeDrawing(Action<> action) { beforeDrawing.push_back(std::move(action)); }

void FrameLoop::Post(Action<> action) {
    std::lock_guard hold(postedLock);
    posted.push_back(std::move(action));
}

void FrameLoop::RunFrame() {
    Clock::BeginFrame();
    const float seconds = Clock::DeltaTime();
    Log::DeliverPending();
    RunPosted();
    Run(Phase::Input, seconds);
    RunFixedSteps();
    Run(Phase::PointerEvents, seconds);
    Scene::Update();
    Run(Phase::Scheduler, seconds);
    Routines::ResumeFrame();
    Run(Phase::Tweens, seconds);
    Run(Phase::Animate, seconds);
    Scene::LateUpdate();
    Settle();
    Scene::DestroyDoomed();
    FreeRetired();
    Run(Phase::Layout, seconds);
    Run(Phase::Render, seconds);
    Routines::Resume(Wait::Kind::EndOfFrame);
}

// The running frame has its step even when time was slowed as it began.
void FrameLoop::BeginStepsAnew() { unspentTime = Clock::UnscaledDeltaTime() - Clock::DeltaTime(); }

void FrameLoop::RunFixedSteps() {
    unspentTime += Clock::DeltaTime();
    // A step may change the length of the next one: slow motion does. A hair of tolerance keeps one step in each
    // frame when both have the same length.
    for (int i = 0; i < mostStepsInAFrame && unspentTime >= Clock::FixedStep() * 0.999f; ++i) {
        const float step = Clock::FixedStep();
        unspentTime -= step;
        Guarded("OnFixedStep", [=] { OnFixedStep.Raise(step); });
        Scene::FixedUpdate();
        Run(Phase::FixedTweens, step);
        Run(Phase::Simulate, step);
        Run(Phase::Contacts, step);
        Routines::Resume(Wait::Kind::PhysicsStep);
    }
}

void FrameLoop::Settle() {
    Scene::StartNewComponents();
    for (int round = 0; !beforeDrawing.empty(); ++round) {
        if (round == mostRoundsBeforeDrawing) {
            Log::Once(LogType::Error, "What is shown keeps changing before it is drawn");
            return;
        }
        const std::vector<Action<>> actions = std::exchange(beforeDrawing, {});
        for (const Action<>& action : actions) Guarded("before drawing", [&] { action(); });
        Scene::StartNewComponents();
    }
}

}  // namespace Engine
