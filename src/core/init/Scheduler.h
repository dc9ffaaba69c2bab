#pragma once

#include <memory>
#include <mutex>
#include <vector>

#include "core/ioc/IRegisterable.h"
#include "engine/scene/Component.h"

namespace Modules::General {

// One scheduled call. Callers keep it only to cancel it.
struct SchedulerTask {
    Engine::Key Target;
    Engine::Action<> Method;
    float Interval = 0;
    float Elapsed = 0;
    bool AutoRemove = false;
    bool Paused = false;
    bool IsNeedUnscaledDeltaTime = false;
    bool IsCancelled = false;

    float GetRemainingTime() const;
};
using SchedulerTaskHandle = std::shared_ptr<SchedulerTask>;

// Calls methods later, on the main thread, each at most once in a frame. Every call belongs to a target, so that all
// calls of one target can be cancelled or paused together.
class IScheduler {
public:
    using Target = const Engine::Key&;
    using Selector = const Engine::Action<>&;

    virtual ~IScheduler() = default;

    // Again and again. A pair that is scheduled already gets the new interval and starts counting anew.
    virtual void ScheduleMethod(Target target, Selector selector, float interval,
                                bool isNeedUnscaledDeltaTime = false) = 0;
    // In every frame.
    virtual void ScheduleMethod(Target target, Selector selector) = 0;
    // Once. Each call stands for itself; delay 0 is the next pass. The only one that any thread may call.
    virtual SchedulerTaskHandle CallMethodWithDelay(Target target, Selector selector, float delay,
                                                    bool isNeedUnscaledDeltaTime = false) = 0;

    // A cancelled call never runs, also not later in the running pass.
    virtual void UnscheduleAllMethodForTarget(Target target) = 0;
    virtual void UnscheduleMethod(Target target, Selector selector) = 0;
    virtual void UnscheduleTask(const SchedulerTaskHandle& task) = 0;

    virtual void PauseMethod(Target target, Selector selector) = 0;
    virtual void UnpauseMethod(Target target, Selector selector) = 0;
    virtual void PauseAllMethodForTarget(Target target) = 0;
    virtual void UnpauseAllMethodForTarget(Target target) = 0;
};

class Scheduler final : public Engine::Component, public IScheduler, public IRegisterable {
public:
    // Asks the service locator first, and makes one that survives scene loads when there is none.
    static IScheduler& Instance();
    static IScheduler* InstanceIfExist();

    int Order() const override { return -250; }
    int ServiceId() const override { return -250; }
    void Register(Foundation::Ioc::IServiceContainer& container, Engine::Action<> onCompleteCallback,
                  Engine::Action<IRegisterable&, InitializationStatus> onErrorCallback) override;

    void ScheduleMethod(Target target, Selector selector, float interval, bool isNeedUnscaledDeltaTime) override;
    void ScheduleMethod(Target target, Selector selector) override { ScheduleMethod(target, selector, 0, false); }
    SchedulerTaskHandle CallMethodWithDelay(Target target, Selector selector, float delay,
                                            bool isNeedUnscaledDeltaTime) override;
    void UnscheduleAllMethodForTarget(Target target) override;
    void UnscheduleMethod(Target target, Selector selector) override;
    void UnscheduleTask(const SchedulerTaskHandle& task) override;
    void PauseMethod(Target target, Selector selector) override;
    void UnpauseMethod(Target target, Selector selector) override;
    void PauseAllMethodForTarget(Target target) override;
    void UnpauseAllMethodForTarget(Target target) override;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Pass(float);
    static void Advance(SchedulerTask& task, float deltaTime);
    // Every call of the target that is not cancelled, or only those of one method.
    template <class F>
    void ForEach(Target target, const Engine::Action<>* selector, F change);

    std::vector<SchedulerTaskHandle> schedulers;  // changed by the pass alone
    std::mutex addLock;
    std::vector<SchedulerTaskHandle> addList;
};

}  // namespace Modules::General
