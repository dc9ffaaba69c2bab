#include "core/ioc/CallSite.h"

#include <algorithm>

#include "core/ioc/Errors.h"
#include "core/ioc/Messages.h"
#include "core/ioc/ServiceProviderEngine.h"

namespace Foundation::Ioc {

namespace {

// No chain shows what a factory asks for. One that leads back to itself ends before the stack does.
class FactoryCallSite final : public ICallSite {
public:
    FactoryCallSite(ServiceFactory factory, const ServiceType& type) : factory(std::move(factory)), type(type) {}
    CallSiteKind Kind() const override { return CallSiteKind::Factory; }
    ServiceObject Resolve(ServiceProviderEngineScope& scope) const override {
        const Call call;
        if (Call::depth > Call::deepest) throw InvalidOperation(Messages::CircularDependency(type));
        return factory(scope);
    }

private:
    struct Call {
        static constexpr int deepest = 100;
        static inline thread_local int depth = 0;
        Call() { ++depth; }
        ~Call() { --depth; }
    };

    ServiceFactory factory;
    const ServiceType& type;
};

class ConstructorCallSite final : public ICallSite {
public:
    explicit ConstructorCallSite(const ServiceType::Constructor& constructor)
        : constructor(constructor), serviceTypes(constructor.Parameters()) {}
    CallSiteKind Kind() const override {
        return serviceTypes.empty() ? CallSiteKind::Activator : CallSiteKind::Constructor;
    }
    ServiceObject Resolve(ServiceProviderEngineScope& scope) const override {
        std::vector<ServiceObject> arguments;
        for (const ServiceType* type : serviceTypes) arguments.push_back(scope.Engine().GetService(*type, scope));
        return constructor.invoke(arguments);
    }

private:
    const ServiceType::Constructor& constructor;
    std::vector<const ServiceType*> serviceTypes;
};

class TransientCallSite final : public ICallSite {
public:
    explicit TransientCallSite(std::shared_ptr<ICallSite> inner) : inner(std::move(inner)) {}
    CallSiteKind Kind() const override { return CallSiteKind::Transient; }
    ServiceObject Resolve(ServiceProviderEngineScope& scope) const override {
        const ServiceObject service = inner->Resolve(scope);
        return scope.Engine().Options().CaptureDisposableTransientServices ? scope.CaptureDisposable(service) : service;
    }

private:
    std::shared_ptr<ICallSite> inner;
};

// Made once in a scope: the requesting one, or the root for singletons, whose dependencies come from the root, too.
class ScopedCallSite final : public ICallSite {
public:
    ScopedCallSite(CallSiteKind kind, std::shared_ptr<ICallSite> inner, const ServiceType& cacheKey)
        : kind(kind), inner(std::move(inner)), cacheKey(cacheKey) {}
    CallSiteKind Kind() const override { return kind; }
    ServiceObject Resolve(ServiceProviderEngineScope& scope) const override {
        ServiceProviderEngineScope& home = kind == CallSiteKind::Singleton ? scope.Engine().RootScope() : scope;
        return home.GetOrMake(cacheKey, [&] { return inner->Resolve(home); });
    }

private:
    CallSiteKind kind;
    std::shared_ptr<ICallSite> inner;
    const ServiceType& cacheKey;
};

std::string Signature(const ServiceType& type, const ServiceType::Constructor& constructor) {
    std::string text = type.DisplayName() + "(";
    const char* separator = "";
    for (const ServiceType* parameter : constructor.Parameters()) {
        text += separator + parameter->DisplayName();
        separator = ", ";
    }
    return text + ")";
}

bool TakesNothingBeyond(const ServiceType::Constructor& one, const ServiceType::Constructor& other) {
    const std::vector<const ServiceType*> taken = one.Parameters(), allowed = other.Parameters();
    return std::all_of(taken.begin(), taken.end(), [&allowed](const ServiceType* type) {
        return std::find(allowed.begin(), allowed.end(), type) != allowed.end();
    });
}

}  // namespace

void CallSiteChain::Add(const ServiceType& type) {
    if (std::find(services.begin(), services.end(), &type) != services.end()) {
        std::string path = Messages::CircularDependency(type) + "\n";
        for (const ServiceType* service : services) path += service->DisplayName() + " ->\n";
        throw InvalidOperation(path + type.DisplayName());
    }
    services.push_back(&type);
}

void CallSiteChain::Remove(const ServiceType& type) { std::erase(services, &type); }

std::shared_ptr<ICallSite> CallSiteFactory::CreateCallSite(const ServiceEntity& entity, CallSiteChain* chain) const {
    if (entity.ImplementationInstance.Identity())
        return std::make_shared<ConstantCallSite>(entity.ImplementationInstance);
    const ServiceType& type = *entity.ImplementationType;
    std::shared_ptr<ICallSite> callSite = entity.ImplementationFactory
                                              ? std::make_shared<FactoryCallSite>(entity.ImplementationFactory, type)
                                              : CreateConstructorCallSite(type, chain);
    switch (entity.Lifetime) {
        case ServiceLifetime::Singleton:
            return std::make_shared<ScopedCallSite>(CallSiteKind::Singleton, callSite, type);
        case ServiceLifetime::Scoped:
            return std::make_shared<ScopedCallSite>(CallSiteKind::Scope, callSite, type);
        case ServiceLifetime::Transient:
            return std::make_shared<TransientCallSite>(callSite);
    }
    throw std::out_of_range("descriptorLifetime");
}

std::shared_ptr<ICallSite> CallSiteFactory::CreateConstructorCallSite(const ServiceType& type,
                                                                      CallSiteChain* chain) const {
    const auto& constructors = type.Constructors();
    if (constructors.empty()) throw InvalidOperation(Messages::NoConstructorMatch(type));
    if (constructors.size() == 1 && constructors[0].parameterTypes.empty())
        return std::make_shared<ConstructorCallSite>(constructors[0]);
    CallSiteChain own;
    CallSiteChain& used = chain ? *chain : own;
    used.Add(type);
    const ServiceType::Constructor& best = ChooseConstructor(type, used);
    used.Remove(type);
    return std::make_shared<ConstructorCallSite>(best);
}

// The one with the most parameters among those that can be served. Any other that can must not ask for more.
const ServiceType::Constructor& CallSiteFactory::ChooseConstructor(const ServiceType& type,
                                                                   CallSiteChain& chain) const {
    std::vector<const ServiceType::Constructor*> candidates;
    for (const ServiceType::Constructor& constructor : type.Constructors()) candidates.push_back(&constructor);
    std::stable_sort(candidates.begin(), candidates.end(),
                     [](const auto* a, const auto* b) { return a->parameterTypes.size() > b->parameterTypes.size(); });

    const ServiceType::Constructor* best = nullptr;
    for (const ServiceType::Constructor* candidate : candidates) {
        if (!CanBeUsed(*candidate, chain)) continue;
        if (!best) {
            best = candidate;
        } else if (!TakesNothingBeyond(*candidate, *best)) {
            throw InvalidOperation(Messages::AmbiguousConstructor(type) + "\n" + Signature(type, *best) + "\n" +
                                   Signature(type, *candidate));
        }
    }
    if (!best) throw InvalidOperation(Messages::UnableToActivateType(type));
    return *best;
}

bool CallSiteFactory::CanBeUsed(const ServiceType::Constructor& constructor, CallSiteChain& chain) const {
    const bool mayInjectDefaults = engine.Options().AllowToInjectDefaults;
    for (const ServiceType* parameter : constructor.Parameters()) {
        if (!HasService(*parameter, chain) && !mayInjectDefaults) return false;
    }
    return true;
}

bool CallSiteFactory::HasService(const ServiceType& type, CallSiteChain& chain) const {
    const ServiceEntityCollection exact = engine.GetServiceEntityCollection(type);
    if (!exact.Empty()) {
        engine.GetServiceCallSite(*exact.Last(), &chain);
        return true;
    }
    if (!type.Element()) return false;
    const ServiceEntityCollection elements = engine.GetServiceEntityCollection(*type.Element());
    for (const auto& entity : elements) engine.GetServiceCallSite(*entity, &chain);
    return !elements.Empty();
}

}  // namespace Foundation::Ioc
