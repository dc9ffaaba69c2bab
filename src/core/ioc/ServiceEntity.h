#pragma once

#include <memory>
#include <mutex>
#include <vector>

#include "core/ioc/CallSite.h"
#include "core/ioc/ServiceDescriptor.h"

namespace Foundation::Ioc {

// One registration as the container keeps it.
class ServiceEntity {
public:
    explicit ServiceEntity(const IServiceDescriptor& descriptor);
    // Of a ready object of which nobody says more, its own class: two of them are two services.
    static const ServiceType* TypeOf(const IServiceDescriptor& descriptor);
    // For services that the container answers itself.
    ServiceEntity(const ServiceType& type, std::shared_ptr<ICallSite> callSite);

    const ServiceLifetime Lifetime;
    const std::vector<ServiceBinding> Bindings;
    const ServiceType* const ImplementationType;
    const ServiceObject ImplementationInstance;
    const ServiceFactory ImplementationFactory;

    // The plan by which the service is made, built on the first request. The lock is held while it is built.
    std::atomic<std::shared_ptr<ICallSite>> CallSite;
    std::recursive_mutex Lock;

    // With two bindings of one type the later one counts.
    const ServiceBinding* TryGetServiceAbstraction(const ServiceType& type) const;
    bool ContainsServiceAbstraction(const ServiceType& type) const { return TryGetServiceAbstraction(type) != nullptr; }
    bool EqualsTo(const IServiceDescriptor& descriptor) const;
};

// The registrations bound to one abstraction, in their order. An exclusive one stays alone.
class ServiceEntityCollection {
public:
    using Entity = std::shared_ptr<ServiceEntity>;

    bool Empty() const { return entities.empty(); }
    size_t Count() const { return entities.size(); }
    const Entity& Last() const { return entities.back(); }
    const Entity& operator[](size_t index) const { return entities.at(index); }
    auto begin() const { return entities.begin(); }
    auto end() const { return entities.end(); }

    // Fails when the abstraction is reserved, or cannot be reserved any more.
    void CheckAndAdd(const Entity& entity, const ServiceBinding& binding);
    void Remove(const Entity& entity);

private:
    std::vector<Entity> entities;
    ServiceBinding lastBinding;
};

}  // namespace Foundation::Ioc
