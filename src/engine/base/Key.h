#pragma once

#include <concepts>
#include <type_traits>

#include "engine/base/Guid.h"
#include "engine/base/Tracked.h"

namespace Engine {

// Says whose a tween, a scheduled call, a lock or a pause is:
// an object by identity, an identifier or an enumeration value by value.
class Key {
public:
    Key() = default;
    Key(std::nullptr_t) {}
    Key(Guid guid) : kind(guid.IsEmpty() ? nullptr : &guidKind), high(guid.high), low(guid.low) {}
    template <class T>
    requires std::is_class_v<T> Key(const T* object) {
        if (const Tracked* tracked = object ? AsTracked(object) : nullptr) {
            kind = &objectKind;
            low = tracked->InstanceId();
        }
    }
    template <class T>
    Key(const Ref<T>& ref) : Key(ref.Get()) {}
    template <class E>
    requires std::is_enum_v<E> Key(E value) : kind(&enumKind<E>), low(static_cast<uint64_t>(value)) {}

    // A key that equals only its own copies.
    static Key Fresh() { return Key(Guid::New()); }

    explicit operator bool() const { return kind != nullptr; }
    bool operator==(const Key&) const = default;
    size_t Hash() const { return std::hash<const void*>()(kind) ^ high ^ (low * 0x9e3779b97f4a7c15ull); }

private:
    static inline const char objectKind = 0;
    static inline const char guidKind = 0;
    template <class E>
    static inline const char enumKind = 0;

    const char* kind = nullptr;
    uint64_t high = 0;
    uint64_t low = 0;
};

}  // namespace Engine

template <>
struct std::hash<Engine::Key> {
    size_t operator()(const Engine::Key& key) const { return key.Hash(); }
};
