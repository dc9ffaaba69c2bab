#pragma once

#include <mutex>

#include "apphost/host/AppHostPluginsHub.h"
#include "apphost/host/ConfigurationQueue.h"
#include "apphost/interop/Java.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Modules::Vantor {

class CommonAppHost;

// Any thread may come and go.
class AppLifecycleEvent {
public:
    void Add(const Engine::Action<>& handler);
    void Remove(const Engine::Action<>& handler);
    void Raise() const;

private:
    mutable std::mutex lock;
    Engine::Event<> handlers;
};

// Brings the engine's callbacks to a host.
class CommonAppHostBehaviour final : public Engine::Component {
public:
    std::shared_ptr<CommonAppHost> appHost;

    void OnEnabled() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    void Application_OnPause(bool isPaused);
};

// Starts the plugins and tells the application's parts of its life. Handlers hear of launch and resume before the
// events are raised, and of pause and quit after them.
class CommonAppHost : public Engine::Tracked, public IAppHost, public std::enable_shared_from_this<CommonAppHost> {
public:
    // Registers itself in the container.
    CommonAppHost(std::shared_ptr<Ioc::IServiceContainer> serviceContainer,
                  std::shared_ptr<Ioc::IEventAggregator> eventAggregator,
                  std::shared_ptr<Vantor::AppLifecycleDispatcher> appLifecycleDispatcher,
                  std::shared_ptr<AppHostPluginsHub> plugins);

    AppLifecycleEvent AppLaunch;
    AppLifecycleEvent AppResume;
    AppLifecycleEvent AppPause;
    AppLifecycleEvent AppQuit;

    Ioc::IServiceContainer& ServiceContainer() const override { return *serviceContainer; }
    Ioc::IEventAggregator& EventAggregator() const override { return *eventAggregator; }
    IAppLifecycleDispatcher& AppLifecycleDispatcher() const override { return *appLifecycleDispatcher; }
    Storage::IStorageService& StorageService() override;
    Foundation::Task<> RunAsync() override;

    // Each tells nobody when the application is in no state for it.
    void ProcessAppLaunch();
    void ProcessAppResume();
    // These two go on after errors, which they tell at the end, and save also what an application has written whose
    // start has failed.
    void ProcessAppPause();
    void ProcessAppQuit();  // pauses first
    void ProcessUpdate() {}

protected:
    // What the platform needs before the plugins start.
    virtual Foundation::Task<> RunAsyncImpl() = 0;
    virtual void OnAppLaunch() { AppLaunch.Raise(); }
    virtual void OnAppResume() { AppResume.Raise(); }
    virtual void OnAppPause() { AppPause.Raise(); }
    virtual void OnAppQuit() { AppQuit.Raise(); }

private:
    void CreateBehaviour();
    void AddStepsOfPlugins();
    void Save() const;

    std::shared_ptr<Ioc::IServiceContainer> serviceContainer;
    std::shared_ptr<Ioc::IEventAggregator> eventAggregator;
    std::shared_ptr<Vantor::AppLifecycleDispatcher> appLifecycleDispatcher;
    std::shared_ptr<AppHostPluginsHub> plugins;
    ConfigurationQueue<CommonAppHost> start;
    Ioc::ServiceRef<Storage::IStorageService> storageService;
    Engine::Ref<CommonAppHostBehaviour> appHostBehaviour;
    bool isLaunched = false;
    bool isPaused = true;
};

// Starts the Java side first.
class CommonAppHostAndroid final : public CommonAppHost {
public:
    using CommonAppHost::CommonAppHost;

protected:
    Foundation::Task<> RunAsyncImpl() override;

private:
    std::optional<InteropServices::JavaClass> appHostClass;
};

// Where there is nothing else to start.
class CommonAppHostDummy final : public CommonAppHost {
public:
    using CommonAppHost::CommonAppHost;

protected:
    Foundation::Task<> RunAsyncImpl() override { return Foundation::Task<>::FromResult(); }
};

}  // namespace Modules::Vantor
