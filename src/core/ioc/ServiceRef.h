#pragma once

#include <memory>

#include "engine/base/Tracked.h"

namespace Foundation::Ioc {

// A service as it is handed out. Plain objects stay alive while somebody holds one; what the scene owns may be
// destroyed meanwhile and then reads as missing.
template <class T>
class ServiceRef : public Engine::Ref<T> {
public:
    ServiceRef() = default;
    ServiceRef(std::nullptr_t) {}
    ServiceRef(T* ownedElsewhere) : Engine::Ref<T>(ownedElsewhere) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> ServiceRef(const Engine::Ref<U>& ownedElsewhere)
        : Engine::Ref<T>(ownedElsewhere) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> ServiceRef(std::shared_ptr<U> object)
        : Engine::Ref<T>(static_cast<T*>(object.get())), keep(std::move(object)) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> ServiceRef(const ServiceRef<U>& other)
        : Engine::Ref<T>(other), keep(other.keep) {}

    // The same service seen as another type; missing when it is none.
    template <class U>
    ServiceRef<U> As() const {
        ServiceRef<U> result(dynamic_cast<U*>(this->Get()));
        if (result) result.keep = keep;
        return result;
    }

private:
    template <class U>
    friend class ServiceRef;
    std::shared_ptr<void> keep;
};

template <class T>
ServiceRef(std::shared_ptr<T>) -> ServiceRef<T>;

using ServiceObject = ServiceRef<Engine::Tracked>;

}  // namespace Foundation::Ioc
