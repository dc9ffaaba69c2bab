#pragma once

#include <functional>
#include <string>

#include "engine/base/Fields.h"

namespace Engine {

// Writes ordinary JSON with the members in order. Enumerations are numbers, but names where they are keys; a record of
// a class that is found by name says which: "type".
class JsonWriter {
public:
    template <class T>
    static std::string Write(const T& value, bool isIndented = false) {
        return WriteFields([&](FieldVisitor& visit) { visit.Visit(const_cast<T&>(value)); }, isIndented);
    }

private:
    static std::string WriteFields(const std::function<void(FieldVisitor&)>& write, bool isIndented);
};

}  // namespace Engine
