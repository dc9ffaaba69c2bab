#pragma once

#include <memory>
#include <optional>

#include "core/ioc/Errors.h"
#include "core/ioc/IDisposable.h"
#include "core/ioc/Messages.h"
#include "core/ioc/ServiceDescriptor.h"

namespace Foundation::Ioc {

// Answers requests for services. The untyped form gives none when nothing serves the type.
class IServiceProvider {
public:
    virtual ~IServiceProvider() = default;
    virtual ServiceObject GetService(const ServiceType& serviceType) = 0;

    // None also when the object that serves the type is no T.
    template <class T>
    ServiceRef<T> GetService() {
        return GetService(ServiceType::Of<T>()).template As<T>();
    }
    // Raises an error instead of giving none.
    template <class T>
    ServiceRef<T> GetRequiredService() {
        return Required(GetService<T>(), ServiceType::Of<T>());
    }
    ServiceObject GetRequiredService(const ServiceType& serviceType) {
        return Required(GetService(serviceType), serviceType);
    }
    // All registrations in order; no list when there is none.
    std::optional<std::vector<ServiceObject>> GetServices(const ServiceType& serviceType) {
        const auto answer = GetService(ServiceType::SequenceOf(serviceType)).As<ServiceType::Answer>();
        return answer ? std::optional(answer->services) : std::nullopt;
    }
    template <class T>
    std::optional<std::vector<ServiceRef<T>>> GetServices() {
        const auto all = GetServices(ServiceType::Of<T>());
        if (!all) return std::nullopt;
        std::vector<ServiceRef<T>> services;
        for (const ServiceObject& service : *all) services.push_back(service.template As<T>());
        return services;
    }
    std::vector<ServiceObject> GetRequiredServices(const ServiceType& serviceType) {
        return *Required(GetServices(serviceType), serviceType);
    }
    template <class T>
    std::vector<ServiceRef<T>> GetRequiredServices() {
        return *Required(GetServices<T>(), ServiceType::Of<T>());
    }

private:
    template <class Found>
    static Found Required(Found found, const ServiceType& type) {
        if (!found) throw InvalidOperation(Messages::MissingService(type));
        return found;
    }
};

class IServiceContainer;

// Keeps what is made once in it, and disposes it, the last made first.
class IServiceScope : public virtual IServiceProvider, public virtual IDisposable {
public:
    virtual IServiceContainer& ServiceContainer() = 0;
};

class IServiceScopeFactory {
public:
    virtual ~IServiceScopeFactory() = default;
    virtual std::unique_ptr<IServiceScope> CreateScope() = 0;
};

class IServiceContainer : public virtual IServiceProvider,
                          public virtual IServiceScopeFactory,
                          public virtual IDisposable {
public:
    virtual int Count() const = 0;
    // One registration for each implementation type. A refused one changes nothing.
    virtual void AddService(const IServiceDescriptor& descriptor) = 0;
    // Only the very same registration is removed.
    virtual bool RemoveService(const IServiceDescriptor& descriptor) = 0;
};

enum class ServiceContainerMode { RuntimeMultiThread = 0 };

struct ServiceContainerOptions {
    ServiceContainerMode Mode = ServiceContainerMode::RuntimeMultiThread;
    // Scopes also dispose the transient services that were made through them.
    bool CaptureDisposableTransientServices = false;
    // Constructors may be used though nobody serves some of their parameters.
    bool AllowToInjectDefaults = false;

    static const std::shared_ptr<const ServiceContainerOptions>& Default();
};

class ServiceProviderEngine;

// The container of services, usable from any thread.
class ServiceContainer final : public Engine::Tracked, public IServiceContainer {
public:
    explicit ServiceContainer(
        std::shared_ptr<const ServiceContainerOptions> options = ServiceContainerOptions::Default());
    ~ServiceContainer() override;

    int Count() const override;
    void AddService(const IServiceDescriptor& descriptor) override;
    bool RemoveService(const IServiceDescriptor& descriptor) override;
    using IServiceProvider::GetService;
    ServiceObject GetService(const ServiceType& serviceType) override;
    std::unique_ptr<IServiceScope> CreateScope() override;
    void Dispose() override;

private:
    std::unique_ptr<ServiceProviderEngine> engine;
};

// Registrations in one line, with one binding each.
template <class TImplementation, class TAbstraction>
void AddTransientService(IServiceContainer& container, ServiceFactory factory = {},
                         ServiceBindingOptions options = ServiceBindingOptions::Default) {
    container.AddService(ServiceDescriptor(ServiceLifetime::Transient, ServiceType::Of<TImplementation>(),
                                           {{&ServiceType::Of<TAbstraction>(), options}}, std::move(factory)));
}
template <class TImplementation, class TAbstraction>
void AddScopedService(IServiceContainer& container, ServiceFactory factory = {},
                      ServiceBindingOptions options = ServiceBindingOptions::Default) {
    container.AddService(ServiceDescriptor(ServiceLifetime::Scoped, ServiceType::Of<TImplementation>(),
                                           {{&ServiceType::Of<TAbstraction>(), options}}, std::move(factory)));
}
template <class TImplementation, class TAbstraction>
void AddSingletonService(IServiceContainer& container, ServiceFactory factory = {},
                         ServiceBindingOptions options = ServiceBindingOptions::Default) {
    container.AddService(ServiceDescriptor(ServiceLifetime::Singleton, ServiceType::Of<TImplementation>(),
                                           {{&ServiceType::Of<TAbstraction>(), options}}, std::move(factory)));
}
template <class TImplementation, class TAbstraction>
void AddSingletonService(IServiceContainer& container, ServiceRef<TImplementation> instance,
                         ServiceBindingOptions options = ServiceBindingOptions::Default) {
    container.AddService(ServiceDescriptor(instance, {{&ServiceType::Of<TAbstraction>(), options}}));
}

}  // namespace Foundation::Ioc
