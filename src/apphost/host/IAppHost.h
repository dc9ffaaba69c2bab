#pragma once

#include <memory>

#include "apphost/Ioc.h"
#include "apphost/host/AppLifecycleDispatcher.h"

namespace Modules::Vantor {

namespace Storage {
class IStorageService;
}

// The running application, as its parts see it.
class IAppHost {
public:
    virtual ~IAppHost() = default;
    virtual Ioc::IServiceContainer& ServiceContainer() const = 0;
    virtual Ioc::IEventAggregator& EventAggregator() const = 0;
    virtual IAppLifecycleDispatcher& AppLifecycleDispatcher() const = 0;
    virtual Storage::IStorageService& StorageService() = 0;
    // Over when the application has started.
    virtual Foundation::Task<> RunAsync() = 0;
};

class IAppHostBuilder;

// A part of the application that has to be started. All plugins of a layer are configured before any of them runs, and
// all have run before the layer below is configured. A plugin overrides the steps in which it does something.
class IAppHostPlugin {
public:
    virtual ~IAppHostPlugin() = default;
    virtual AppHostLayer Layer() const { return AppHostLayer::Default; }
    // When it comes to the builder.
    virtual void Setup(IAppHostBuilder&) {}
    virtual Foundation::Task<> ConfigureAsync(IAppHost&) { return Foundation::Task<>::FromResult(); }
    virtual Foundation::Task<> RunAsync(IAppHost&) { return Foundation::Task<>::FromResult(); }
};

// Puts an application together.
class IAppHostBuilder {
public:
    virtual ~IAppHostBuilder() = default;
    virtual Ioc::IServiceContainer& ServiceContainer() = 0;
    // Only before anything is in the present one.
    virtual IAppHostBuilder& SetServiceContainer(std::shared_ptr<Ioc::IServiceContainer> serviceContainer) = 0;
    virtual IAppHostBuilder& AddAppLifecycleHandler(const AppLifecycleHandlerRef& appLifecycleHandler) = 0;
    // One of each class.
    virtual IAppHostBuilder& AddPlugin(std::shared_ptr<IAppHostPlugin> appHostPlugin) = 0;
    // Nothing when there is none of exactly that class.
    template <class T>
    T* GetPlugin() const {
        return static_cast<T*>(GetPlugin(typeid(T)));
    }
    virtual std::shared_ptr<IAppHost> Build() = 0;

protected:
    virtual IAppHostPlugin* GetPlugin(const std::type_info& pluginType) const = 0;
};

}  // namespace Modules::Vantor
