#pragma once

#include <functional>
#include <mutex>
#include <unordered_map>

#include "core/ioc/ServiceContainer.h"
#include "core/ioc/ServiceEntity.h"
#include "engine/base/OrderedMap.h"

namespace Foundation::Ioc {

class ServiceProviderEngineScope final : public Engine::Tracked, public IServiceScope {
public:
    explicit ServiceProviderEngineScope(ServiceProviderEngine& engine) : engine(&engine) {}

    ServiceProviderEngine& Engine() { return *engine; }
    IServiceContainer& ServiceContainer() override;
    using IServiceProvider::GetService;
    ServiceObject GetService(const ServiceType& serviceType) override;
    void Dispose() override;

    // The object made earlier in this scope under the key, or a new one. The lock is held while it is made.
    ServiceObject GetOrMake(const ServiceType& key, const std::function<ServiceObject()>& make);
    // Remembers what can be disposed, and gives it back.
    ServiceObject CaptureDisposable(const ServiceObject& service);

private:
    ::Engine::Ref<ServiceProviderEngine> engine;  // a scope may outlive it
    std::recursive_mutex lock;
    std::unordered_map<const ServiceType*, ServiceObject> resolvedServices;
    std::vector<ServiceObject> disposables;
    bool isDisposed = false;
};

// The working part of the container: the registrations, and a root scope that holds the singletons.
class ServiceProviderEngine final : public Engine::Tracked, public IServiceContainer {
public:
    explicit ServiceProviderEngine(std::shared_ptr<const ServiceContainerOptions> options);

    const ServiceContainerOptions& Options() const { return *options; }
    ServiceProviderEngineScope& RootScope() { return rootScope; }

    int Count() const override;
    void AddService(const IServiceDescriptor& descriptor) override;
    bool RemoveService(const IServiceDescriptor& descriptor) override;
    using IServiceProvider::GetService;
    ServiceObject GetService(const ServiceType& serviceType) override { return GetService(serviceType, rootScope); }
    ServiceObject GetService(const ServiceType& serviceType, ServiceProviderEngineScope& scope);
    std::unique_ptr<IServiceScope> CreateScope() override;
    void Dispose() override;

    ServiceEntityCollection GetServiceEntityCollection(const ServiceType& abstractionType) const;
    // The one that answers a request; nothing when there is none.
    std::shared_ptr<ServiceEntity> GetNewestEntity(const ServiceType& abstractionType) const;
    std::shared_ptr<ICallSite> GetServiceCallSite(ServiceEntity& entity, CallSiteChain* chain = nullptr);

private:
    void CheckNotDisposed() const;
    void Store(const std::shared_ptr<ServiceEntity>& entity);

    std::shared_ptr<const ServiceContainerOptions> options;
    CallSiteFactory callSiteFactory{*this};
    mutable std::recursive_mutex lock;
    Engine::OrderedMap<const ServiceType*, std::shared_ptr<ServiceEntity>> implementations;
    std::unordered_map<const ServiceType*, ServiceEntityCollection> bindings;
    ServiceProviderEngineScope rootScope{*this};
    std::atomic<bool> isDisposed = false;
};

}  // namespace Foundation::Ioc
