#pragma once

#include <functional>
#include <string>
#include <typeinfo>
#include <vector>

#include "core/ioc/ServiceRef.h"

namespace Foundation::Ioc {

// Asks for all services bound to an abstraction, in the order of their registration.
template <class T>
struct Sequence {
    using Element = T;
    std::vector<ServiceRef<T>> services;
};

// One public constructor, by the services it takes. A class publishes its constructors itself:
//     using Constructors = ConstructorList<Takes<IWallet>, Takes<IWallet, Sequence<IListener>>>;
// A class without the list has the one constructor without parameters, or none.
template <class... Services>
struct Takes {};
template <class... Constructors>
struct ConstructorList {};

// What the container knows of a type. There is one object for each type, so that addresses tell types apart.
class ServiceType {
public:
    struct Constructor {
        // Looked up late, since types may need each other.
        std::vector<const ServiceType& (*)()> parameterTypes;
        std::function<ServiceObject(const std::vector<ServiceObject>& arguments)> invoke;

        std::vector<const ServiceType*> Parameters() const;
    };

    template <class T>
    static const ServiceType& Of() {
        static const ServiceType& type = Keep(Make<T>());
        return type;
    }
    // Of the class the object was made as, whatever it is seen as.
    static const ServiceType& OfObject(const Engine::Tracked& object);
    // Asks for all services of the abstraction.
    static ServiceType SequenceOf(const ServiceType& abstraction);

    const std::type_info& Info() const { return *info; }
    // The readable name used in every message: Trazzle.Ui.Shop, Foundation.Ioc.Sequence<Trazzle.Ui.Shop>
    std::string DisplayName() const;
    // In order of declaration.
    const std::vector<Constructor>& Constructors() const { return constructors; }
    // The abstraction whose services a sequence holds; nothing for any other type.
    const ServiceType* Element() const { return element; }

    // Several services as the one answer to a sequence request.
    struct Answer : Engine::Tracked {
        std::vector<ServiceObject> services;
    };

private:
    static const ServiceType& Keep(ServiceType type);
    template <class T>
    static ServiceType Make();
    template <class T, class... Services>
    void Publish(Takes<Services...>);
    template <class T, class... Constructors>
    void PublishAll(ConstructorList<Constructors...>) {
        (Publish<T>(Constructors()), ...);
    }
    template <class S>
    static auto Argument(const ServiceObject& given);

    const std::type_info* info = nullptr;
    const ServiceType* element = nullptr;
    std::vector<Constructor> constructors;
};

// The readable name of any type: keywords for built-in ones, dots between namespaces.
std::string TypeDisplayName(const std::type_info& type);
template <class T>
std::string TypeDisplayName() {
    return TypeDisplayName(typeid(T));
}

template <class T>
constexpr bool isSequence = false;
template <class T>
constexpr bool isSequence<Sequence<T>> = true;

template <class T>
ServiceType ServiceType::Make() {
    ServiceType type;
    type.info = &typeid(T);
    if constexpr (isSequence<T>) {
        type.element = &Of<typename T::Element>();
    } else if constexpr (requires { typename T::Constructors; }) {
        type.PublishAll<T>(typename T::Constructors());
    } else if constexpr (std::is_default_constructible_v<T> && std::is_base_of_v<Engine::Tracked, T>) {
        type.Publish<T>(Takes<>());
    }
    return type;
}

template <class S>
auto ServiceType::Argument(const ServiceObject& given) {
    if constexpr (isSequence<S>) {
        S sequence;
        if (const auto answer = given.As<Answer>()) {
            for (const ServiceObject& service : answer->services)
                sequence.services.push_back(service.As<typename S::Element>());
        }
        return sequence;
    } else {
        return given.As<S>();
    }
}

template <class T, class... Services>
void ServiceType::Publish(Takes<Services...>) {
    constructors.push_back({{&Of<Services>...}, [](const std::vector<ServiceObject>& arguments) {
                                return [&arguments]<size_t... I>(std::index_sequence<I...>) {
                                    (void)arguments;
                                    return ServiceObject(std::make_shared<T>(Argument<Services>(arguments[I])...));
                                }
                                (std::index_sequence_for<Services...>());
                            }});
}

}  // namespace Foundation::Ioc
