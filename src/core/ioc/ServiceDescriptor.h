/*
 * Describes a registration to the container: how long the service lives, which type implements it,
 * how its object is obtained and under which abstractions it can be asked for. ServiceDescriptor
 * stores what its constructors receive and gives it back through IServiceDescriptor, from which
 * ServiceEntity copies it when a service is added. Types are told apart by the address of their
 * ServiceType, factories by the function they share.
 */
#pragma once

#include <functional>
#include <vector>

#include "core/ioc/ServiceType.h"
#include "engine/base/Enum.h"

namespace Foundation::Ioc {

class IServiceProvider;

enum class ServiceLifetime { Singleton = 0, Scoped = 1, Transient = 2 };
ENUM_NAMES(ServiceLifetime, Singleton, Scoped, Transient)

enum class ServiceBindingOptions { None = 0, Exclusive = 1, Default = 0 };
// Default has the same value as None, 0, and so shares its name.
ENUM_NAMES(ServiceBindingOptions, None, Exclusive)

// An abstraction under which a service is found.
struct ServiceBinding {
    const ServiceType* Type = nullptr;
    ServiceBindingOptions Options = ServiceBindingOptions::Default;

    bool IsExclusive() const {
        // A scoped enum has no & of its own, hence the casts: Exclusive gives 1 & 1 = 1, Default
        // gives 0 & 1 = 0.
        return (static_cast<int>(Options) & static_cast<int>(ServiceBindingOptions::Exclusive)) != 0;
    }
    bool operator==(const ServiceBinding&) const = default;
};

// Makes a service object. Two are equal when one is a copy of the other.
class ServiceFactory {
public:
    using Function = std::function<ServiceObject(IServiceProvider&)>;

    ServiceFactory() = default;
    template <class F>
    requires std::is_invocable_r_v<ServiceObject, F, IServiceProvider&> ServiceFactory(F function)
        : function(std::make_shared<const Function>(std::move(function))) {}

    explicit operator bool() const { return function != nullptr; }
    // Test the factory as a bool first: a default-made one has no function to call.
    ServiceObject operator()(IServiceProvider& provider) const { return (*function)(provider); }
    // Compares the shared pointers. Two empty factories are equal, but two made separately from
    // the same lambda are not, so RemoveService needs a copy of the factory that was added.
    bool operator==(const ServiceFactory&) const = default;

private:
    std::shared_ptr<const Function> function;
};

// How a service is obtained (instance, else factory, else constructor) and under which abstractions it is found.
class IServiceDescriptor {
public:
    virtual ~IServiceDescriptor() = default;
    virtual ServiceLifetime Lifetime() const = 0;
    // May be null in a descriptor of another class; AddService then throws.
    virtual const ServiceType* ImplementationType() const = 0;
    virtual std::vector<ServiceBinding> Bindings() const = 0;
    virtual ServiceObject ImplementationInstance() const = 0;
    virtual ServiceFactory ImplementationFactory() const = 0;
};

class ServiceDescriptor : public IServiceDescriptor {
public:
    // Only the address of implementationType is kept, so the ServiceType must outlive the
    // descriptor. Those from ServiceType::Of do.
    ServiceDescriptor(ServiceLifetime lifetime, const ServiceType& implementationType,
                      std::vector<ServiceBinding> bindings, ServiceFactory implementationFactory = {})
        : lifetime(lifetime),
          type(&implementationType),
          bindings(std::move(bindings)),
          factory(std::move(implementationFactory)) {}
    // A ready object is always a singleton.
    template <class TImplementation>
    ServiceDescriptor(ServiceRef<TImplementation> implementationInstance, std::vector<ServiceBinding> bindings)
        : type(&ServiceType::Of<TImplementation>()),
          bindings(std::move(bindings)),
          instance(implementationInstance.template As<Engine::Tracked>()) {}

    ServiceLifetime Lifetime() const override { return lifetime; }
    const ServiceType* ImplementationType() const override { return type; }
    std::vector<ServiceBinding> Bindings() const override { return bindings; }
    ServiceObject ImplementationInstance() const override { return instance; }
    ServiceFactory ImplementationFactory() const override { return factory; }

private:
    ServiceLifetime lifetime = ServiceLifetime::Singleton;
    const ServiceType* type;
    std::vector<ServiceBinding> bindings;
    ServiceObject instance;
    ServiceFactory factory;
};

}  // namespace Foundation::Ioc
