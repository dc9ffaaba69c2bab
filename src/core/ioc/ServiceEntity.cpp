/*
 * Turns a descriptor into the container's own record and keeps the records of one abstraction in
 * order. The descriptor's values are copied into const members, so later changes to it do not
 * reach the entity. TypeOf picks the key for both adding and removing, so that the two agree.
 */
#include "core/ioc/ServiceEntity.h"

#include <algorithm>

#include "core/ioc/Errors.h"
#include "core/ioc/Messages.h"

namespace Foundation::Ioc {

// An instance described merely as Engine::Tracked counts as its real class: a Shop object passed
// that way gives the type of Shop.
const ServiceType* ServiceEntity::TypeOf(const IServiceDescriptor& descriptor) {
    const ServiceObject instance = descriptor.ImplementationInstance();
    const ServiceType* type = descriptor.ImplementationType();
    return instance && type == &ServiceType::Of<Engine::Tracked>() ? &ServiceType::OfObject(*instance) : type;
}

ServiceEntity::ServiceEntity(const IServiceDescriptor& descriptor)
    : Lifetime(descriptor.Lifetime()),
      Bindings(descriptor.Bindings()),
      ImplementationType(TypeOf(descriptor)),
      ImplementationInstance(descriptor.ImplementationInstance()),
      ImplementationFactory(descriptor.ImplementationFactory()) {}

ServiceEntity::ServiceEntity(const ServiceType& type, std::shared_ptr<ICallSite> callSite)
    : Lifetime(ServiceLifetime::Singleton),
      Bindings{{&type}},
      ImplementationType(&type),
      CallSite(std::move(callSite)) {}

const ServiceBinding* ServiceEntity::TryGetServiceAbstraction(const ServiceType& type) const {
    // The search runs from the back: of A with None followed by A with Exclusive, the second is
    // returned.
    const auto found = std::find_if(Bindings.rbegin(), Bindings.rend(),
                                    [&type](const ServiceBinding& binding) { return binding.Type == &type; });
    return found == Bindings.rend() ? nullptr : &*found;
}

bool ServiceEntity::EqualsTo(const IServiceDescriptor& descriptor) const {
    // The bindings must agree in order and options as well, and the instance must be the same
    // object, not an equal one.
    return Lifetime == descriptor.Lifetime() && ImplementationType == TypeOf(descriptor) &&
           ImplementationInstance.Identity() == descriptor.ImplementationInstance().Identity() &&
           ImplementationFactory == descriptor.ImplementationFactory() && Bindings == descriptor.Bindings();
}

// Both checks come before the first change, so a throw leaves the collection as it was.
// lastBinding starts out not exclusive, which lets an empty collection accept its first binding.
void ServiceEntityCollection::CheckAndAdd(const Entity& entity, const ServiceBinding& binding) {
    if (lastBinding.IsExclusive())
        throw InvalidOperation(Messages::CannotOverrideExclusiveBinding(*entity->ImplementationType, *binding.Type));
    if (binding.IsExclusive() && !Empty())
        throw InvalidOperation(Messages::CannotApplyExclusiveBinding(*entity->ImplementationType, *binding.Type));
    entities.push_back(entity);
    lastBinding = binding;
}

// lastBinding can stay as it is: an exclusive entity is alone, so removing it empties the
// collection, and RemoveService then erases that.
void ServiceEntityCollection::Remove(const Entity& entity) {
    const auto found = std::find(entities.begin(), entities.end(), entity);
    if (found != entities.end()) entities.erase(found);
}

}  // namespace Foundation::Ioc
