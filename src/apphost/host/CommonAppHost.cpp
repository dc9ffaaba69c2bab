#include "apphost/host/CommonAppHost.h"

#include "apphost/Errors.h"
#include "apphost/host/AppHost.h"
#include "apphost/host/IStorageService.h"
#include "apphost/utilities/TypeNameHelper.h"
#include "core/init/Scheduler.h"
#include "engine/Application.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Modules::Vantor {

using Foundation::Task;

void AppLifecycleEvent::Add(const Engine::Action<>& handler) {
    std::lock_guard hold(lock);
    handlers.Add(handler);
}

void AppLifecycleEvent::Remove(const Engine::Action<>& handler) {
    std::lock_guard hold(lock);
    handlers.Remove(handler);
}

void AppLifecycleEvent::Raise() const {
    Engine::Event<> asItStood;
    {
        std::lock_guard hold(lock);
        asItStood = handlers;
    }
    asItStood.Raise();
}

void CommonAppHostBehaviour::OnEnabled() {
    listening.To(Engine::Application::OnPause, this, &CommonAppHostBehaviour::Application_OnPause);
}

// Others listen, too, and an error here is not theirs.
void CommonAppHostBehaviour::Application_OnPause(bool isPaused) {
    Engine::Guarded(isPaused ? "AppPause" : "AppResume", [this, isPaused] {
        if (!appHost) return;
        isPaused ? appHost->ProcessAppPause() : appHost->ProcessAppResume();
    });
}

void CommonAppHostBehaviour::OnUpdate() {
    if (appHost) appHost->ProcessUpdate();
}

void CommonAppHostBehaviour::OnDestroyed() {
    try {
        if (appHost) appHost->ProcessAppQuit();
    } catch (...) {
        Engine::Log::Error("The application did not end well:");
        LogException(std::current_exception());
    }
}

CommonAppHost::CommonAppHost(std::shared_ptr<Ioc::IServiceContainer> serviceContainer,
                             std::shared_ptr<Ioc::IEventAggregator> eventAggregator,
                             std::shared_ptr<Vantor::AppLifecycleDispatcher> appLifecycleDispatcher,
                             std::shared_ptr<AppHostPluginsHub> plugins)
    : serviceContainer(std::move(serviceContainer)),
      eventAggregator(std::move(eventAggregator)),
      appLifecycleDispatcher(std::move(appLifecycleDispatcher)),
      plugins(std::move(plugins)) {
    Ioc::CreateService(*this->serviceContainer)
        .SetImplementationInstance(Ioc::ServiceRef<CommonAppHost>(this))
        .BindTo<IAppHost>(Ioc::ServiceBindingOptions::Exclusive)
        .AsSingleton();
}

Storage::IStorageService& CommonAppHost::StorageService() {
    if (!storageService) storageService = serviceContainer->GetRequiredService<Storage::IStorageService>();
    return *storageService;
}

Task<> CommonAppHost::RunAsync() {
    start = {};
    start.Add([](CommonAppHost& host) {
        AppHost::AttachAppHost(host.shared_from_this());
        host.CreateBehaviour();
        return host.RunAsyncImpl();
    });
    start.Add(&CommonAppHost::AddStepsOfPlugins);
    return start.Process(shared_from_this());
}

namespace {

constexpr float longStep = 5;  // seconds

// The error itself, which ends the start, does not tell whose it is. Nor does a start that stands still.
struct PluginStep {
    AppHostPluginPointer plugin;
    Task<> (IAppHostPlugin::*step)(IAppHost&);
    const char* name;

    Task<> operator()(IAppHost& host) const {
        try {
            const Task<> task = (*plugin.*step)(host);
            task.ContinueWith([self = *this, task] {
                if (task.IsFaulted()) self.TellOfError();
            });
            if (!task.IsCompleted()) {
                const auto look = [self = *this, task] {
                    if (!task.IsCompleted()) self.TellOfWait();
                };
                General::Scheduler::Instance().CallMethodWithDelay(Engine::Key::Fresh(), look, longStep, true);
            }
            return task;
        } catch (...) {
            TellOfError();
            throw;
        }
    }
    void TellOfError() const {
        Engine::Log::Error(Engine::Format("{0} of the plugin {1} has failed. Nothing after it starts.", name,
                                          TypeNameHelper::GetTypeDisplayName(plugin.get(), false)));
    }
    void TellOfWait() const {
        Engine::Log::Warning(Engine::Format("The start still waits for the task of {0} of the plugin {1}.", name,
                                            TypeNameHelper::GetTypeDisplayName(plugin.get(), false)));
    }
};

void Try(const std::function<void()>& work, std::vector<std::exception_ptr>& errors) {
    try {
        work();
    } catch (...) {
        errors.push_back(std::current_exception());
    }
}

}  // namespace

void CommonAppHost::AddStepsOfPlugins() {
    for (const auto& chunk : plugins->Chunks()) {
        for (const auto& plugin : chunk->All())
            start.Add(PluginStep{plugin, &IAppHostPlugin::ConfigureAsync, "ConfigureAsync"});
        for (const auto& plugin : chunk->All()) start.Add(PluginStep{plugin, &IAppHostPlugin::RunAsync, "RunAsync"});
    }
    start.Add(&CommonAppHost::ProcessAppLaunch);
}

void CommonAppHost::CreateBehaviour() {
    Engine::Node& node = Engine::Node::Create("VantorAppHost");
    appHostBehaviour = &node.Add<CommonAppHostBehaviour>();
    appHostBehaviour->appHost = shared_from_this();
    node.KeepAlive();
}

void CommonAppHost::ProcessAppLaunch() {
    if (std::exchange(isLaunched, true)) return;
    appLifecycleDispatcher->EnumerateForward(&IAppLifecycleHandler::OnAppLaunch);
    OnAppLaunch();
    ProcessAppResume();
}

void CommonAppHost::ProcessAppResume() {
    if (!isLaunched || !isPaused) return;
    isPaused = false;
    appLifecycleDispatcher->EnumerateForward(&IAppLifecycleHandler::OnAppResume);
    OnAppResume();
}

// The storage is the last to hear of it, so nobody before it may end the walk.
void CommonAppHost::ProcessAppPause() {
    if (!isLaunched || isPaused) return Save();
    isPaused = true;
    std::vector<std::exception_ptr> errors;
    Try([this] { OnAppPause(); }, errors);
    appLifecycleDispatcher->EnumerateBackwardSafely(&IAppLifecycleHandler::OnAppPause, errors);
    if (errors.size() == 1) std::rethrow_exception(errors.front());
    if (!errors.empty()) throw Foundation::AggregateError(std::move(errors));
}

void CommonAppHost::ProcessAppQuit() {
    if (!isLaunched) return Save();
    const auto self = shared_from_this();
    std::vector<std::exception_ptr> errors;
    Try([this] { ProcessAppPause(); }, errors);
    Try([this] { OnAppQuit(); }, errors);
    appLifecycleDispatcher->EnumerateBackwardSafely(&IAppLifecycleHandler::OnAppQuit, errors);
    isLaunched = false;
    AppHost::DetachAppHost(self);
    if (!errors.empty()) throw Foundation::AggregateError(std::move(errors));
}

void CommonAppHost::Save() const {
    const auto storage = serviceContainer->GetService<Storage::IStorageService>().As<IAppLifecycleHandler>();
    if (storage) storage->OnAppPause();
}

Task<> CommonAppHostAndroid::RunAsyncImpl() {
    appHostClass.emplace("org.vantor.foundation.apphost.AppHost");
    appHostClass->CallStatic("run");
    return Task<>::FromResult();
}

}  // namespace Modules::Vantor
