#pragma once

#include <string>
#include <typeinfo>

namespace Modules::Vantor {

// The readable names of types: with all namespaces, or their own names alone.
struct TypeNameHelper {
    static std::string GetTypeDisplayName(const std::type_info& type, bool fullName = true);
    template <class T>
    static std::string GetTypeDisplayName() {
        return GetTypeDisplayName(typeid(T));
    }
    // Of the class the object was made as; empty for none.
    template <class T>
    static std::string GetTypeDisplayName(const T* object, bool fullName = true) {
        return object ? GetTypeDisplayName(typeid(*object), fullName) : std::string();
    }
};

}  // namespace Modules::Vantor
