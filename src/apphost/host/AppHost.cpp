#include "apphost/host/AppHost.h"

#include <unistd.h>

#include "apphost/Errors.h"
#include "apphost/host/IStorageService.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"

namespace Modules::Vantor {

using Engine::Log;
using Foundation::Task;

void AppHost::AttachAppHost(std::shared_ptr<IAppHost> appHost) {
    if (appHost == instance) return;
    if (appHost && instance) throw InvalidOperation("Another application host is already active.");
    instance = std::move(appHost);
}

void AppHost::DetachAppHost(const std::shared_ptr<IAppHost>& appHost) {
    if (appHost != instance) return Log::Warning("Failed to detach application host because it is not attached.");
    instance = nullptr;
}

std::shared_ptr<IAppHostBuilder> AppHost::CreateDefault() {
    const auto builder = std::make_shared<CommonAppHostBuilder>();
    AddStorageService(*builder);
    return builder;
}

const std::shared_ptr<Ioc::IServiceContainer>& CommonAppHostBuilder::Container() {
    if (!serviceContainer) serviceContainer = std::make_shared<Ioc::ServiceContainer>();
    return serviceContainer;
}

const std::shared_ptr<Ioc::IEventAggregator>& CommonAppHostBuilder::Aggregator() {
    if (!eventAggregator) eventAggregator = std::make_shared<Ioc::EventAggregator>();
    return eventAggregator;
}

CommonAppHostBuilder& CommonAppHostBuilder::SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> container) {
    static const int countOfNewOne = Ioc::ServiceContainer().Count();
    if (ServiceContainer().Count() > countOfNewOne)
        throw InvalidOperation(
            "Failed to change a ServiceContainer implementation because current implementation is already in use. To "
            "avoid this issue you should call SetServiceContainer on top before any other methods of IAppHostBuilder.");
    serviceContainer = std::move(container);
    return *this;
}

CommonAppHostBuilder& CommonAppHostBuilder::SetEventAggregator(std::shared_ptr<Ioc::IEventAggregator> aggregator) {
    if (EventAggregator().SubscribersCount() > 0)
        throw InvalidOperation(
            "Failed to change a EventAggregator implementation because current implementation is already in use. To "
            "avoid this issue you should call SetEventAggregator on top before any other methods of IAppHostBuilder.");
    eventAggregator = std::move(aggregator);
    return *this;
}

CommonAppHostBuilder& CommonAppHostBuilder::AddAppLifecycleHandler(const AppLifecycleHandlerRef& handler) {
    if (handler) appLifecycleDispatcher->Add(handler);
    return *this;
}

CommonAppHostBuilder& CommonAppHostBuilder::AddPlugin(std::shared_ptr<IAppHostPlugin> plugin) {
    if (!plugin) return *this;
    plugins->AddPlugin(plugin);
    plugin->Setup(*this);
    return *this;
}

std::shared_ptr<IAppHost> CommonAppHostBuilder::Build() {
    if (InteropServices::JavaClass::IsThere())
        return std::make_shared<CommonAppHostAndroid>(Container(), Aggregator(), appLifecycleDispatcher, plugins);
    return std::make_shared<CommonAppHostDummy>(Container(), Aggregator(), appLifecycleDispatcher, plugins);
}

Task<> BuildAndRunAsync(IAppHostBuilder& appHostBuilder) {
    const std::shared_ptr<IAppHost> host = appHostBuilder.Build();
    return ApplyKilnExceptionLogger(host->RunAsync());
}

Task<> BuildAndRunAsync(IAppHostBuilder& appHostBuilder, const AppLifecycleHandlerRef& appLifecycleHandler) {
    return BuildAndRunAsync(appHostBuilder.AddAppLifecycleHandler(appLifecycleHandler));
}

Task<> ApplyKilnExceptionLogger(const Task<>& task) {
    const Task<> logged;
    task.ContinueWith([task, logged] {
        Log::Info(Engine::Format("Thread Id = {0}", gettid()));
        if (task.IsFaulted()) LogException(task.Error());
        logged.SetResult();
    });
    return logged;
}

}  // namespace Modules::Vantor
