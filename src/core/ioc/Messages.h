#pragma once

#include "core/ioc/ServiceType.h"
#include "engine/base/Format.h"

// The container's error texts. Each names types by their display names.
namespace Foundation::Ioc::Messages {

inline std::string CannotAddService(const ServiceType& type) {
    return Engine::Format(
        "Unable to add a new service of type '{0}'. The service container already contains a service with the same "
        "type.",
        type.DisplayName());
}
inline std::string CannotOverrideExclusiveBinding(const ServiceType& type, const ServiceType& abstraction) {
    return Engine::Format(
        "Unable to make a binding between a service of type '{0}' and a service abstraction of type '{1}' because the "
        "abstraction is already reserved by another service and marked as exclusive.",
        type.DisplayName(), abstraction.DisplayName());
}
inline std::string CannotApplyExclusiveBinding(const ServiceType& type, const ServiceType& abstraction) {
    return Engine::Format(
        "Unable to make an exclusive binding between a service of type '{0}' and a service abstraction of type '{1}' "
        "because the abstraction is already reserved by other services.",
        type.DisplayName(), abstraction.DisplayName());
}
inline std::string NoConstructorMatch(const ServiceType& type) {
    return Engine::Format(
        "A suitable constructor for type '{0}' could not be located. Ensure the type is concrete and services are "
        "registered for all parameters of a public constructor.",
        type.DisplayName());
}
inline std::string AmbiguousConstructor(const ServiceType& type) {
    return Engine::Format("Unable to activate type '{0}'. The following constructors are ambiguous:",
                          type.DisplayName());
}
inline std::string UnableToActivateType(const ServiceType& type) {
    return Engine::Format(
        "No constructor for type '{0}' can be instantiated using services from the service container and default "
        "values.",
        type.DisplayName());
}
inline std::string CircularDependency(const ServiceType& type) {
    return Engine::Format("A circular dependency was detected for the service of type '{0}'.", type.DisplayName());
}
inline std::string MissingService(const ServiceType& type) {
    return Engine::Format("There is no service of type '{0}'.", type.DisplayName());
}

}  // namespace Foundation::Ioc::Messages
