/*
 * Times the core parts without drawing: resolving from a ServiceContainer, publishing through an
 * EventAggregator, a scheduler pass and a component pool. Counter::Count is reached by a plain
 * virtual call, through the container and by an event, so those three times can be set against one
 * another. Containers and aggregators live for one run of a benchmark, while the scheduler and the
 * pool manager are shared instances that outlive it.
 */
#include <benchmark/benchmark.h>

#include "core/init/Scheduler.h"
#include "core/ioc/EventAggregator.h"
#include "core/ioc/ServiceContainer.h"
#include "core/pool/PoolManager.h"
#include "engine/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Template.h"

using namespace Foundation::Ioc;

namespace {

struct One : Engine::Tracked {};
struct Two : Engine::Tracked {};
struct Three : Engine::Tracked {};
// Constructors lists the constructor's parameters for the container in the same order, so a change
// to one needs the same change in the other.
struct Client : Engine::Tracked {
    using Constructors = ConstructorList<Takes<One, Two, Three>>;
    Client(ServiceRef<One>, ServiceRef<Two>, ServiceRef<Three>) {}
};

void ResolveTransient(benchmark::State& state) {
    ServiceContainer container;
    AddSingletonService<One, One>(container);
    AddSingletonService<Two, Two>(container);
    AddSingletonService<Three, Three>(container);
    AddTransientService<Client, Client>(container);
    for (auto _ : state) benchmark::DoNotOptimize(container.GetService<Client>());
}
BENCHMARK(ResolveTransient);

// What a service or an event costs beside the plain call it stands for.
struct ICounter {
    virtual ~ICounter() = default;
    virtual void Count(int by) = 0;
};
struct Counted : IEvent {
    int by = 1;
};
struct Counter : Engine::Tracked, ICounter, IEventSubscriber<Counted> {
    void Count(int by) override { count += by; }
    // With by at its default of 1, an event does the same work as the Count(1) of the other two
    // benchmarks.
    Foundation::Task<> OnHandleEventAsync(const Counted& evt) override {
        Count(evt.by);
        return Foundation::Task<>::FromResult();
    }
    int count = 0;
};

void PlainVirtualCall(benchmark::State& state) {
    Counter counter;
    ICounter* called = &counter;
    for (auto _ : state) {
        // Hides from the compiler where the pointer leads, or it could call Counter::Count
        // directly and skip the virtual call.
        benchmark::DoNotOptimize(called);
        called->Count(1);
    }
}
BENCHMARK(PlainVirtualCall);

void ResolveSingletonAndCall(benchmark::State& state) {
    ServiceContainer container;
    AddSingletonService<Counter, ICounter>(container);
    for (auto _ : state) container.GetService<ICounter>()->Count(1);
}
BENCHMARK(ResolveSingletonAndCall);

void PublishEvent(benchmark::State& state) {
    EventAggregator aggregator;
    Counter counter;
    // Sized once and not grown later, so the addresses handed to the aggregator stay valid.
    std::vector<Counter> others(static_cast<size_t>(state.range(0)));
    struct Unheard : IEvent {};
    for (Counter& other : others)
        aggregator.AddSubscriber<Unheard>(EventHandler<Unheard>(&other, [](const Unheard&, Foundation::Task<>&) {}));
    aggregator.AddSubscriber<Counted>(&counter);
    for (auto _ : state) aggregator.PublishEventAsync(Counted());
}
// Beside so many subscribers of other events.
BENCHMARK(PublishEvent)->Arg(0)->Arg(20);

void SchedulerPass(benchmark::State& state) {
    const Engine::Node* keep = &Engine::Node::Create("target");
    auto& scheduler = Modules::General::Scheduler::Instance();
    // None comes due while measuring: at 0.016 a pass, a delay of 1e9 needs about 6e10 passes. The
    // pass is timed with 1000 waiting calls.
    for (int i = 0; i < 1000; ++i)
        scheduler.CallMethodWithDelay(
            keep, [] {}, 1e9f);
    for (auto _ : state) Engine::FrameLoop::At(Engine::Phase::Scheduler).Raise(0.016f);
    // The scheduler is shared, so without this the next run would start with these 1000 calls
    // still waiting.
    scheduler.UnscheduleAllMethodForTarget(keep);
}
BENCHMARK(SchedulerPass);

struct Pooled : Engine::Component {};

void PopAndPush(benchmark::State& state) {
    const Engine::Template blueprint(Engine::Node::CreatePrototype("pooled"));
    auto& component = blueprint.Root().Add<Pooled>();
    auto& pool = *Trazzle::Pool::PoolManager::Instance().GetComponentPool(&component, true);
    // What is popped goes straight back, so the rounds do not drain the pool.
    for (auto _ : state) pool.Push(pool.Pop());
}
BENCHMARK(PopAndPush);

}  // namespace
