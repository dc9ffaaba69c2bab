#include <benchmark/benchmark.h>

#include "core/init/Scheduler.h"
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

void SchedulerPass(benchmark::State& state) {
    const Engine::Node* keep = &Engine::Node::Create("target");
    auto& scheduler = Modules::General::Scheduler::Instance();
    for (int i = 0; i < 1000; ++i)
        scheduler.CallMethodWithDelay(
            keep, [] {}, 1e9f);
    for (auto _ : state) Engine::FrameLoop::At(Engine::Phase::Scheduler).Raise(0.016f);
    scheduler.UnscheduleAllMethodForTarget(keep);
}
BENCHMARK(SchedulerPass);

struct Pooled : Engine::Component {};

void PopAndPush(benchmark::State& state) {
    const Engine::Template blueprint(Engine::Node::CreatePrototype("pooled"));
    auto& component = blueprint.Root().Add<Pooled>();
    auto& pool = *Trazzle::Pool::PoolManager::Instance().GetComponentPool(&component, true);
    for (auto _ : state) pool.Push(pool.Pop());
}
BENCHMARK(PopAndPush);

}  // namespace
