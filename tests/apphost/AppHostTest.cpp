#include <gmock/gmock.h>

#include "EngineTest.h"
#include "apphost/Errors.h"
#include "apphost/host/AppHost.h"
#include "apphost/host/ConfigurationQueue.h"
#include "apphost/storage/StorageService.h"
#include "engine/scene/Scene.h"

using namespace Modules::Vantor;
using Foundation::AggregateError;
using Foundation::Task;

namespace {

std::string calls;

void Call(const std::string& what) { calls += (calls.empty() ? "" : " ") + what; }

std::string Calls() { return std::exchange(calls, {}); }

struct Plugin : IAppHostPlugin {
    Plugin(std::string name, AppHostLayer layer) : name(std::move(name)), layer(layer) {}
    AppHostLayer Layer() const override { return layer; }
    void Setup(IAppHostBuilder&) override { Call(name + ":setup"); }
    Task<> ConfigureAsync(IAppHost&) override {
        Call(name + ":configure");
        return configured;
    }
    Task<> RunAsync(IAppHost&) override {
        Call(name + ":run");
        if (fails) throw std::runtime_error(name + " fails");
        return Task<>::FromResult();
    }
    std::string name;
    AppHostLayer layer;
    Task<> configured = Task<>::FromResult();
    bool fails = false;
};
// There is one plugin of each class.
template <int>
struct Other : Plugin {
    using Plugin::Plugin;
};
using A = Other<0>;
using B = Other<1>;
using C = Other<2>;

struct Handler : Engine::Tracked, IAppLifecycleHandler {
    explicit Handler(std::string name, std::string failsAt = {}) : name(std::move(name)), failsAt(std::move(failsAt)) {}
    void OnAppLaunch() override { Hear("launch"); }
    void OnAppResume() override { Hear("resume"); }
    void OnAppPause() override { Hear("pause"); }
    void OnAppQuit() override { Hear("quit"); }
    void Hear(const std::string& what) const {
        Call(name + ":" + what);
        if (what == failsAt) throw std::runtime_error(name);
    }
    std::string name;
    std::string failsAt;
};

class AppHostTest : public EngineTest {
protected:
    ~AppHostTest() override { AppHost::AttachAppHost(nullptr); }

    std::shared_ptr<CommonAppHost> Build() { return std::dynamic_pointer_cast<CommonAppHost>(builder->Build()); }

    std::shared_ptr<IAppHostBuilder> builder = AppHost::CreateDefault();
};

std::string ErrorOf(const std::function<void()>& work) {
    try {
        work();
    } catch (...) {
        return DescribeError(std::current_exception());
    }
    return {};
}
std::string ErrorOf(const Task<>& task) { return task.IsFaulted() ? DescribeError(task.Error()) : ""; }

}  // namespace

TEST_F(AppHostTest, StartsPluginsLayerByLayerAndWaitsForEach) {
    const auto slow = std::make_shared<A>("A", AppHostLayer::PostInternal);
    slow->configured = {};
    builder->AddPlugin(std::make_shared<C>("C", AppHostLayer::Application))
        .AddPlugin(slow)
        .AddPlugin(std::make_shared<B>("B", AppHostLayer::PostInternal))
        .AddAppLifecycleHandler(std::make_shared<Handler>("H"));
    EXPECT_EQ(Calls(), "C:setup A:setup B:setup");
    const auto host = Build();
    host->AppLaunch.Add([] { Call("launched"); });
    host->AppResume.Add([] { Call("resumed"); });
    const Task<> start = host->RunAsync();
    EXPECT_EQ(Calls(), "A:configure");
    Engine::Application::OnPause.Raise(true);  // not yet of interest
    Engine::Application::OnPause.Raise(false);
    slow->configured.SetResult();
    EXPECT_EQ(Calls(), "B:configure A:run B:run C:configure C:run H:launch launched H:resume resumed");
    EXPECT_TRUE(start.IsCompletedWell());
    EXPECT_EQ(AppHost::Instance(), host);
    EXPECT_EQ(host->ServiceContainer().GetService<IAppHost>(), static_cast<IAppHost*>(host.get()));
}

TEST_F(AppHostTest, TellsOfPauseAndEndInReverse) {
    builder->AddAppLifecycleHandler(std::make_shared<Handler>("H"));
    const auto host = Build();
    host->AppPause.Add([] { Call("paused"); });
    host->AppQuit.Add([] { Call("quitting"); });
    host->RunAsync();
    Calls();
    for (const bool isPaused : {false, true, true, false}) Engine::Application::OnPause.Raise(isPaused);
    EXPECT_EQ(Calls(), "paused H:pause H:resume");
    Engine::Scene::Find("VantorAppHost")->DestroyNow();
    EXPECT_EQ(Calls(), "paused H:pause quitting H:quit");
    EXPECT_FALSE(AppHost::Instance());
    host->ProcessAppResume();
    host->ProcessAppQuit();
    EXPECT_EQ(Calls(), "");
}

TEST_F(AppHostTest, NamesTheStepThatHoldsUpTheStart) {
    const auto slow = std::make_shared<A>("A", AppHostLayer::PostInternal);
    slow->configured = {};
    builder->AddPlugin(slow);
    BuildAndRunAsync(*builder);
    Play(6);
    EXPECT_THAT(Engine::Log::Last(Engine::LogType::Warning),
                testing::HasSubstr("waits for the task of ConfigureAsync of the plugin Other<0>"));
    slow->configured.SetResult();  // or the waiting start would never be freed
}

TEST_F(AppHostTest, EndsTheStartAtTheFirstError) {
    const auto broken = std::make_shared<A>("A", AppHostLayer::Internal);
    broken->fails = true;
    builder->AddPlugin(broken).AddPlugin(std::make_shared<B>("B", AppHostLayer::Application));
    Calls();
    ExpectError("A fails");
    EXPECT_TRUE(BuildAndRunAsync(*builder, std::make_shared<Handler>("H")).IsCompletedWell());
    EXPECT_EQ(Calls(), "A:configure A:run");
    EXPECT_THAT(Engine::Log::Last(Engine::LogType::Error),
                testing::HasSubstr("RunAsync of the plugin Other<0> has failed"));

    const auto active = AppHost::Instance();
    const auto second = AppHost::CreateDefault()->Build();
    EXPECT_EQ(ErrorOf(second->RunAsync()), "Another application host is already active.");
    AppHost::DetachAppHost(second);
    EXPECT_EQ(Engine::Log::Last(Engine::LogType::Warning),
              "Failed to detach application host because it is not attached.");
    EXPECT_EQ(AppHost::Instance(), active);
}

TEST_F(AppHostTest, EndsEvenWhenHandlersFail) {
    for (const char* name : {"H", "I", "J"})
        builder->AddAppLifecycleHandler(std::make_shared<Handler>(name, *name == 'I' ? "" : "quit"));
    const auto host = Build();
    host->RunAsync();
    Calls();
    EXPECT_EQ(ErrorOf([&] { host->ProcessAppQuit(); }), "One or more errors occurred.\nJ\nH");
    EXPECT_EQ(Calls(), "J:pause I:pause H:pause J:quit I:quit H:quit");
    EXPECT_FALSE(AppHost::Instance());
}

TEST_F(AppHostTest, TakesAnotherContainerOrHubOnlyWhileTheOldOneIsUnused) {
    CommonAppHostBuilder own;
    const auto container = std::make_shared<Ioc::ServiceContainer>();
    const auto hub = std::make_shared<Ioc::EventAggregator>();
    own.SetServiceContainer(container).SetEventAggregator(hub);
    const auto host = own.Build();
    EXPECT_EQ(&host->ServiceContainer(), container.get());
    EXPECT_EQ(&host->EventAggregator(), hub.get());
    EXPECT_TRUE(ErrorOf([&] {
                    own.SetServiceContainer(container);
                }).starts_with("Failed to change a ServiceContainer implementation because"));
    own.SetEventAggregator(hub);
    Handler anybody("H");
    hub->AddSubscriber(&anybody);
    EXPECT_TRUE(ErrorOf([&] {
                    own.SetEventAggregator(hub);
                }).starts_with("Failed to change a EventAggregator implementation because"));
}

TEST(AppHostPluginsHub, SortsLayersAndKeepsOneOfEachClass) {
    AppHostPluginsHub hub;
    const auto a = std::make_shared<A>("A", AppHostLayer::Default), other = std::make_shared<A>(*a);
    const auto b = std::make_shared<B>("B", AppHostLayer::Internal);
    const auto c = std::make_shared<C>("C", AppHostLayer::Default);
    const auto between = std::make_shared<Other<3>>("D", static_cast<AppHostLayer>(50));
    for (const AppHostPluginPointer& plugin :
         {AppHostPluginPointer(a), AppHostPluginPointer(b), AppHostPluginPointer(c), AppHostPluginPointer(between)})
        hub.AddPlugin(plugin);
    std::string order;
    for (const auto& chunk : hub.Chunks()) {
        for (const auto& plugin : chunk->All()) order += dynamic_cast<Plugin&>(*plugin).name;
        order += ' ';
    }
    EXPECT_EQ(order, "B D AC ");
    EXPECT_TRUE(ErrorOf([&] { hub.AddPlugin(other); }).starts_with("Failed to add plugin of type '"));
    EXPECT_TRUE(hub.ContainsPlugin(*a) && !hub.ContainsPlugin(*other));
    EXPECT_EQ(hub.GetPlugin<C>(), c.get());
    EXPECT_FALSE(hub.ContainsPlugin<Plugin>());
    EXPECT_TRUE(hub.RemovePlugin<A>());
    EXPECT_FALSE(hub.RemovePlugin<A>());
    EXPECT_TRUE(hub.ContainsChunk(AppHostLayer::Application));
    EXPECT_TRUE(hub.RemovePlugin(c));
    EXPECT_FALSE(hub.ContainsChunk(AppHostLayer::Application));
}

TEST(ConfigurationQueue, KeepsTheStepsAfterAFailedOne) {
    ConfigurationQueue<std::string> queue;
    queue.Add([](std::string& text) { text += 'a'; });
    queue.Add([](std::string&) { throw std::runtime_error("no"); });
    queue.Add([&queue](std::string& text) {
        text += 'c';
        queue.Add([](std::string& text) { text += 'd'; });
        return Task<>::FromResult();
    });
    const auto text = std::make_shared<std::string>();
    EXPECT_EQ(ErrorOf(queue.Process(text)), "no");
    EXPECT_EQ(*text, "a");
    EXPECT_TRUE(queue.Process(text).IsCompletedWell());
    EXPECT_EQ(*text, "acd");

    const Task<> late;
    queue.Add([late](std::string&) { return late; });
    queue.Add([](std::string& text) { text += 'e'; });
    const Task<> waiting = queue.Process(text);
    late.SetError(std::make_exception_ptr(std::runtime_error("too late")));
    EXPECT_EQ(ErrorOf(waiting), "too late");
    EXPECT_EQ(*text, "acd");
}

namespace {

struct DispatcherTest : testing::Test {
    std::string Forward() {
        dispatcher.EnumerateForward(&IAppLifecycleHandler::OnAppLaunch);
        return Calls();
    }
    AppLifecycleDispatcher dispatcher;
    const std::shared_ptr<Handler> one = std::make_shared<Handler>("1"), two = std::make_shared<Handler>("2"),
                                   three = std::make_shared<Handler>("3"), four = std::make_shared<Handler>("4");
};

}  // namespace

TEST_F(DispatcherTest, SortsByLayerThenOrder) {
    dispatcher.Add(one);
    dispatcher.Add(two, AppHostLayer::PostInternal, -1000);
    dispatcher.Add(three, -5);
    dispatcher.Add(four, AppHostLayer::Internal, 7);
    dispatcher.Add(one, AppHostLayer::Internal);  // is there already
    EXPECT_EQ(dispatcher.Count(), 4);
    EXPECT_EQ(Forward(), "4:launch 2:launch 3:launch 1:launch");
    dispatcher.EnumerateBackward(&IAppLifecycleHandler::OnAppQuit);
    EXPECT_EQ(Calls(), "1:quit 3:quit 2:quit 4:quit");
}

TEST_F(DispatcherTest, HoldsBackChangesUntilAWalkEndsWell) {
    dispatcher.Add(one);
    dispatcher.Add(two, 1);
    const auto change = [this](IAppLifecycleHandler& handler) {
        handler.OnAppPause();
        dispatcher.Remove(two);
        dispatcher.Add(three, 2);
        EXPECT_EQ(dispatcher.Count(), 2);
    };
    EXPECT_THROW(dispatcher.EnumerateForward([&](IAppLifecycleHandler& handler) {
        change(handler);
        throw std::runtime_error("no");
    }),
                 std::runtime_error);
    EXPECT_EQ(Calls(), "1:pause");
    dispatcher.Add(four, 3);
    EXPECT_EQ(dispatcher.Count(), 2);
    EXPECT_EQ(Forward(), "1:launch 2:launch");
    EXPECT_EQ(Forward(), "1:launch 3:launch 4:launch");
}

TEST_F(DispatcherTest, AHandlerMayStartAWalkOfItsOwn) {
    for (const auto& handler : {one, two, three}) dispatcher.Add(handler);
    dispatcher.EnumerateBackward([this](IAppLifecycleHandler& handler) {
        handler.OnAppPause();
        for (const auto& gone : {one, two, three}) dispatcher.Remove(gone);
        dispatcher.Add(four);
        dispatcher.EnumerateForward([](IAppLifecycleHandler&) {});
    });
    EXPECT_EQ(Calls(), "3:pause 2:pause 1:pause");
    EXPECT_EQ(Forward(), "4:launch");
}
