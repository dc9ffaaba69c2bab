#pragma once

#include <memory>
#include <vector>

#include "core/ioc/ServiceDescriptor.h"

namespace Foundation::Ioc {

class ServiceEntity;
class ServiceProviderEngine;
class ServiceProviderEngineScope;

enum class CallSiteKind {
    Transient = 0,
    Scope = 1,
    Singleton = 2,
    Activator = 3,
    Constructor = 4,
    Constant = 5,
    Factory = 6
};
ENUM_NAMES(CallSiteKind, Transient, Scope, Singleton, Activator, Constructor, Constant, Factory)

// How one service object is obtained: a small tree that is built once for a registration and then followed for each
// request. Its outermost part is the lifetime.
class ICallSite {
public:
    virtual ~ICallSite() = default;
    virtual CallSiteKind Kind() const = 0;
    virtual ServiceObject Resolve(ServiceProviderEngineScope& scope) const = 0;
};

// The types that are being built, one inside the other. Finds constructors that lead back to themselves.
class CallSiteChain {
public:
    void Add(const ServiceType& implementationType);
    void Remove(const ServiceType& implementationType);

private:
    std::vector<const ServiceType*> services;
};

class ConstantCallSite final : public ICallSite {
public:
    explicit ConstantCallSite(ServiceObject instance) : instance(std::move(instance)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Constant; }
    ServiceObject Resolve(ServiceProviderEngineScope&) const override { return instance; }

private:
    ServiceObject instance;
};

// Builds call sites, choosing among the constructors of a type.
class CallSiteFactory {
public:
    explicit CallSiteFactory(ServiceProviderEngine& engine) : engine(engine) {}
    std::shared_ptr<ICallSite> CreateCallSite(const ServiceEntity& entity, CallSiteChain* chain) const;

private:
    std::shared_ptr<ICallSite> CreateConstructorCallSite(const ServiceType& type, CallSiteChain* chain) const;
    const ServiceType::Constructor& ChooseConstructor(const ServiceType& type, CallSiteChain& chain) const;
    bool CanBeUsed(const ServiceType::Constructor& constructor, CallSiteChain& chain) const;
    // Whether somebody serves the type; builds the call sites of those who do.
    bool HasService(const ServiceType& type, CallSiteChain& chain) const;

    ServiceProviderEngine& engine;
};

}  // namespace Foundation::Ioc
