#include "core/init/Scheduler.h"

#include "core/ioc/FluentDescriptor.h"
#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"
#include "engine/base/Clock.h"
#include "engine/scene/FrameLoop.h"

namespace Modules::General {

namespace {

Engine::Ref<IScheduler> instance;

}  // namespace

float SchedulerTask::GetRemainingTime() const { return Engine::Clamp(Interval - Elapsed, 0, Interval); }

IScheduler& Scheduler::Instance() {
    if (!instance) instance = Services::GetService<IScheduler>();
    if (!instance) {
        Engine::Node& node = Engine::Node::Create("Scheduler");
        node.KeepAlive();
        instance = &node.Add<Scheduler>();
    }
    return *instance;
}

IScheduler* Scheduler::InstanceIfExist() { return instance.Get(); }

void Scheduler::Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                         Engine::Action<IRegisterable&, InitializationStatus>) {
    Foundation::Ioc::CreateService<IScheduler>(container, Foundation::Ioc::ServiceRef<IScheduler>(this))
        .BindTo<IScheduler>()
        .AsSingleton();
    onCompleteCallback();
}

void Scheduler::OnEnabled() { Engine::FrameLoop::At(Engine::Phase::Scheduler).Add(this, &Scheduler::Pass); }

void Scheduler::OnDisabled() { Engine::FrameLoop::At(Engine::Phase::Scheduler).Remove(this, &Scheduler::Pass); }

template <class F>
void Scheduler::ForEach(Target target, const Engine::Action<>* selector, F change) {
    std::lock_guard hold(addLock);
    for (const auto* list : {&schedulers, &addList}) {
        for (const SchedulerTaskHandle& task : *list) {
            if (!task->IsCancelled && task->Target == target && (!selector || task->Method == *selector)) change(*task);
        }
    }
}

void Scheduler::ScheduleMethod(Target target, Selector selector, float interval, bool isNeedUnscaledDeltaTime) {
    std::vector<float> intervals;
    ForEach(target, &selector, [&](SchedulerTask& task) {
        intervals.push_back(std::exchange(task.Interval, interval));
        task.Elapsed = 0;
    });
    for (const float before : intervals)  // whoever hears of it may schedule
        CustomDebug::LogFormat("Scheduler: update interval for method {0} from: {1} to: {2}",
                               selector.Target() ? Foundation::Ioc::TypeDisplayName(typeid(*selector.Target())) : "",
                               before, interval);
    if (!intervals.empty()) return;
    std::lock_guard hold(addLock);
    addList.push_back(std::make_shared<SchedulerTask>(
        SchedulerTask{target, selector, interval, 0, false, false, isNeedUnscaledDeltaTime}));
}

SchedulerTaskHandle Scheduler::CallMethodWithDelay(Target target, Selector selector, float delay,
                                                   bool isNeedUnscaledDeltaTime) {
    const auto task = std::make_shared<SchedulerTask>(
        SchedulerTask{target, selector, delay, 0, true, false, isNeedUnscaledDeltaTime});
    std::lock_guard hold(addLock);
    addList.push_back(task);
    return task;
}

void Scheduler::UnscheduleAllMethodForTarget(Target target) {
    ForEach(target, nullptr, [](SchedulerTask& task) { task.IsCancelled = true; });
}
void Scheduler::UnscheduleMethod(Target target, Selector selector) {
    ForEach(target, &selector, [](SchedulerTask& task) { task.IsCancelled = true; });
}
void Scheduler::UnscheduleTask(const SchedulerTaskHandle& task) {
    if (task) task->IsCancelled = true;
}
void Scheduler::PauseMethod(Target target, Selector selector) {
    ForEach(target, &selector, [](SchedulerTask& task) { task.Paused = true; });
}
void Scheduler::UnpauseMethod(Target target, Selector selector) {
    ForEach(target, &selector, [](SchedulerTask& task) { task.Paused = false; });
}
void Scheduler::PauseAllMethodForTarget(Target target) {
    ForEach(target, nullptr, [](SchedulerTask& task) { task.Paused = true; });
}
void Scheduler::UnpauseAllMethodForTarget(Target target) {
    ForEach(target, nullptr, [](SchedulerTask& task) { task.Paused = false; });
}

void Scheduler::Pass(float) {
    {
        std::lock_guard hold(addLock);
        schedulers.insert(schedulers.end(), addList.begin(), addList.end());
        addList.clear();
    }
    std::erase_if(schedulers, [](const SchedulerTaskHandle& task) { return task->IsCancelled; });
    const float scaled = Engine::Clock::DeltaTime(), unscaled = Engine::Clock::UnscaledDeltaTime();
    // What is called may schedule, cancel and pause, but leaves this list as it is.
    for (const SchedulerTaskHandle& task : schedulers)
        Advance(*task, task->IsNeedUnscaledDeltaTime ? unscaled : scaled);
}

void Scheduler::Advance(SchedulerTask& task, float deltaTime) {
    if (!task.Target || !task.Method || task.Paused || task.IsCancelled) return;
    task.Elapsed += deltaTime;
    if (task.Elapsed < task.Interval) return;
    task.Elapsed -= task.Interval;
    task.IsCancelled = task.AutoRemove;  // before the call, so that one that fails is gone as well
    Engine::Guarded("Scheduler", [&task] { task.Method(); });
}

}  // namespace Modules::General
