/*
 * Keeps the registrations of a container and answers requests for services. ServiceContainer
 * passes its calls to the engine, which looks up the newest entity for the requested type, gets
 * its call site, building it if necessary, and lets that resolve the object in the scope of the
 * request. Registrations are kept twice, by implementation type and by abstraction, and both maps
 * change together under one recursive lock. Scopes hold the objects made in them and dispose of
 * them in reverse order.
 */
#include "core/ioc/ServiceProviderEngine.h"

namespace Foundation::Ioc {

ServiceProviderEngine::ServiceProviderEngine(std::shared_ptr<const ServiceContainerOptions> given)
    : options(std::move(given)) {
    // Made from a bare pointer, this reference keeps nothing alive, so the engine does not own
    // itself. With a call site already present, these three entities skip the call site factory.
    const auto self = std::make_shared<ConstantCallSite>(ServiceObject(this));
    for (const ServiceType* type : {&ServiceType::Of<IServiceProvider>(), &ServiceType::Of<IServiceContainer>(),
                                    &ServiceType::Of<IServiceScopeFactory>()}) {
        Store(std::make_shared<ServiceEntity>(*type, self));
    }
}

void ServiceProviderEngine::CheckNotDisposed() const {
    if (isDisposed) throw ObjectDisposed("IServiceContainer");
}

int ServiceProviderEngine::Count() const {
    std::lock_guard hold(lock);
    return static_cast<int>(implementations.Count());
}

void ServiceProviderEngine::AddService(const IServiceDescriptor& descriptor) {
    CheckNotDisposed();
    const auto entity = std::make_shared<ServiceEntity>(descriptor);
    std::lock_guard hold(lock);
    // Must come before the lookup and Store, which use the type as the key; the message below
    // dereferences it too.
    if (!entity->ImplementationType) throw std::invalid_argument("The service descriptor has no implementation type");
    // An implementation type can be registered once, even if the second descriptor names other
    // abstractions.
    if (implementations.Contains(entity->ImplementationType))
        throw InvalidOperation(Messages::CannotAddService(*entity->ImplementationType));
    Store(entity);
}

// Everything is checked before anything is stored.
void ServiceProviderEngine::Store(const std::shared_ptr<ServiceEntity>& entity) {
    std::vector<std::pair<const ServiceType*, ServiceEntityCollection>> changed;
    for (const ServiceBinding& binding : entity->Bindings) {
        // The checks run on copies. If an entity binds A and B and B is reserved, the throw leaves
        // A unchanged as well. If it binds A twice, each copy of A gains the entity once and the
        // later copy wins, so the entity is not listed double.
        changed.emplace_back(binding.Type, GetServiceEntityCollection(*binding.Type));
        changed.back().second.CheckAndAdd(entity, binding);
    }
    for (auto& [type, collection] : changed) bindings[type] = std::move(collection);
    implementations.Set(entity->ImplementationType, entity);
}

bool ServiceProviderEngine::RemoveService(const IServiceDescriptor& descriptor) {
    CheckNotDisposed();
    std::lock_guard hold(lock);
    const auto* found = implementations.Find(ServiceEntity::TypeOf(descriptor));
    if (!found || !(*found)->EqualsTo(descriptor)) return false;
    // Keeps the entity alive while the maps let go of it; its bindings and type are still read
    // below.
    const std::shared_ptr<ServiceEntity> entity = *found;
    for (const ServiceBinding& binding : entity->Bindings) {
        // If the entity binds one type twice, the second round finds the entry already erased. The
        // index operator then makes an empty collection, which is erased again.
        ServiceEntityCollection& collection = bindings[binding.Type];
        collection.Remove(entity);
        // No empty collection may stay in the map, since GetNewestEntity calls Last() on whatever
        // it finds.
        if (collection.Empty()) bindings.erase(binding.Type);
    }
    return implementations.Remove(entity->ImplementationType);
}

ServiceObject ServiceProviderEngine::GetService(const ServiceType& serviceType, ServiceProviderEngineScope& scope) {
    CheckNotDisposed();
    // A registration for exactly this type goes first. Sequence requests without one are put
    // together below.
    if (const auto exact = GetNewestEntity(serviceType)) return GetServiceCallSite(*exact)->Resolve(scope);
    if (!serviceType.Element()) return nullptr;
    // This is a copy, so the engine's lock is not held while the services are made, and
    // registrations changed meanwhile do not disturb the loop.
    const ServiceEntityCollection elements = GetServiceEntityCollection(*serviceType.Element());
    if (elements.Empty()) return nullptr;
    const auto answer = std::make_shared<ServiceType::Answer>();
    for (const auto& entity : elements) answer->services.push_back(GetServiceCallSite(*entity)->Resolve(scope));
    return ServiceObject(answer);
}

std::unique_ptr<IServiceScope> ServiceProviderEngine::CreateScope() {
    CheckNotDisposed();
    return std::make_unique<ServiceProviderEngineScope>(*this);
}

void ServiceProviderEngine::Dispose() {
    // Set before the root scope is emptied, so a service that asks the engine for another one
    // while being disposed gets ObjectDisposed. Requests through other scopes fail too, since they
    // end in the same GetService.
    isDisposed = true;
    rootScope.Dispose();
}

ServiceEntityCollection ServiceProviderEngine::GetServiceEntityCollection(const ServiceType& abstractionType) const {
    std::lock_guard hold(lock);
    const auto found = bindings.find(&abstractionType);
    return found == bindings.end() ? ServiceEntityCollection() : found->second;
}

std::shared_ptr<ServiceEntity> ServiceProviderEngine::GetNewestEntity(const ServiceType& abstractionType) const {
    std::lock_guard hold(lock);
    const auto found = bindings.find(&abstractionType);
    return found == bindings.end() ? nullptr : found->second.Last();
}

std::shared_ptr<ICallSite> ServiceProviderEngine::GetServiceCallSite(ServiceEntity& entity, CallSiteChain* chain) {
    if (auto present = entity.CallSite.load()) return present;
    std::lock_guard hold(entity.Lock);
    // Looked up again under the lock, because another thread may have built the call site while
    // this one waited. The plan is thus built once and then read without locking.
    if (!entity.CallSite.load()) entity.CallSite = callSiteFactory.CreateCallSite(entity, chain);
    return entity.CallSite.load();
}

IServiceContainer& ServiceProviderEngineScope::ServiceContainer() { return *engine; }

ServiceObject ServiceProviderEngineScope::GetService(const ServiceType& serviceType) {
    if (isDisposed) throw ObjectDisposed("IServiceProvider");
    // The reference reads as missing once the engine has been destroyed.
    if (!engine) throw ObjectDisposed("IServiceContainer");
    return engine->GetService(serviceType, *this);
}

ServiceObject ServiceProviderEngineScope::GetOrMake(const ServiceType& key,
                                                    const std::function<ServiceObject()>& make) {
    // The lock is recursive, so make can ask this scope for further services on the same thread.
    // If make throws, nothing is stored and the next request tries again.
    std::lock_guard hold(lock);
    if (const auto found = resolvedServices.find(&key); found != resolvedServices.end()) return found->second;
    const ServiceObject service = CaptureDisposable(make());
    resolvedServices[&key] = service;
    return service;
}

ServiceObject ServiceProviderEngineScope::CaptureDisposable(const ServiceObject& service) {
    // The scope must not enter its own list, since it is the one that works through it.
    if (service.Get() == this || !service.As<IDisposable>()) return service;
    std::lock_guard hold(lock);
    disposables.push_back(service);
    return service;
}

void ServiceProviderEngineScope::Dispose() {
    std::lock_guard hold(lock);
    if (isDisposed) return;
    // Set before the loop, so a service that disposes the scope in turn returns at once.
    isDisposed = true;
    while (!disposables.empty()) {
        // The last captured goes first: if making A made B in this scope, B was captured before A,
        // so A is disposed while B still works. The local copy keeps the object alive after it
        // leaves the list.
        const ServiceObject service = disposables.back();
        disposables.pop_back();
        // Asked again because an object owned by the scene may have been destroyed since it was
        // captured.
        if (const auto disposable = service.As<IDisposable>()) disposable->Dispose();
    }
    resolvedServices.clear();
}

const std::shared_ptr<const ServiceContainerOptions>& ServiceContainerOptions::Default() {
    static const auto options = std::make_shared<const ServiceContainerOptions>();
    return options;
}

ServiceContainer::ServiceContainer(std::shared_ptr<const ServiceContainerOptions> options) {
    if (!options) options = ServiceContainerOptions::Default();
    if (options->Mode != ServiceContainerMode::RuntimeMultiThread) throw InvalidOperation("Mode");
    engine = std::make_unique<ServiceProviderEngine>(std::move(options));
}
// Defined here, where ServiceProviderEngine is complete and can be deleted.
ServiceContainer::~ServiceContainer() = default;

int ServiceContainer::Count() const { return engine->Count(); }
void ServiceContainer::AddService(const IServiceDescriptor& descriptor) { engine->AddService(descriptor); }
bool ServiceContainer::RemoveService(const IServiceDescriptor& descriptor) { return engine->RemoveService(descriptor); }
ServiceObject ServiceContainer::GetService(const ServiceType& serviceType) { return engine->GetService(serviceType); }
std::unique_ptr<IServiceScope> ServiceContainer::CreateScope() { return engine->CreateScope(); }
void ServiceContainer::Dispose() { engine->Dispose(); }

}  // namespace Foundation::Ioc
