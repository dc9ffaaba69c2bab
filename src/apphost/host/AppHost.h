#pragma once

#include "apphost/host/CommonAppHost.h"

namespace Modules::Vantor {

// The one active host of the process.
class AppHost {
public:
    // Nothing between two hosts.
    static const std::shared_ptr<IAppHost>& Instance() { return instance; }
    // An error while another one is active.
    static void AttachAppHost(std::shared_ptr<IAppHost> appHost);
    static void DetachAppHost(const std::shared_ptr<IAppHost>& appHost);
    // A builder whose application can keep data.
    static std::shared_ptr<IAppHostBuilder> CreateDefault();

private:
    static inline std::shared_ptr<IAppHost> instance;
};

class CommonAppHostBuilder final : public IAppHostBuilder {
public:
    Ioc::IServiceContainer& ServiceContainer() override { return *Container(); }
    CommonAppHostBuilder& SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> container) override;
    Ioc::IEventAggregator& EventAggregator() { return *Aggregator(); }
    // Only before anybody subscribed to the present one.
    CommonAppHostBuilder& SetEventAggregator(std::shared_ptr<Ioc::IEventAggregator> aggregator);
    CommonAppHostBuilder& AddAppLifecycleHandler(const AppLifecycleHandlerRef& handler) override;
    CommonAppHostBuilder& AddPlugin(std::shared_ptr<IAppHostPlugin> plugin) override;
    using IAppHostBuilder::GetPlugin;
    // The host shares everything with the builder.
    std::shared_ptr<IAppHost> Build() override;

protected:
    IAppHostPlugin* GetPlugin(const std::type_info& pluginType) const override {
        return plugins->GetPlugin(pluginType);
    }

private:
    // Both are made when they are first asked for.
    const std::shared_ptr<Ioc::IServiceContainer>& Container();
    const std::shared_ptr<Ioc::IEventAggregator>& Aggregator();

    std::shared_ptr<Ioc::IServiceContainer> serviceContainer;
    std::shared_ptr<Ioc::IEventAggregator> eventAggregator;
    std::shared_ptr<AppLifecycleDispatcher> appLifecycleDispatcher = std::make_shared<AppLifecycleDispatcher>();
    std::shared_ptr<AppHostPluginsHub> plugins = std::make_shared<AppHostPluginsHub>();
};

// Builds the host and runs it. The task is over when the start is, well or not; the log tells which.
Foundation::Task<> BuildAndRunAsync(IAppHostBuilder& appHostBuilder);
Foundation::Task<> BuildAndRunAsync(IAppHostBuilder& appHostBuilder, const AppLifecycleHandlerRef& appLifecycleHandler);
Foundation::Task<> ApplyKilnExceptionLogger(const Foundation::Task<>& task);

}  // namespace Modules::Vantor
