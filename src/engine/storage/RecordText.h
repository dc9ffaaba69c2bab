#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

namespace Engine {

// The text form of saved records. It is close to JSON, but keys that are whole numbers or enumerations stand without
// quotes, dates are marked records in UTC, and members without a value are left out. It is kept for the player's whole
// life, so neither the form nor the names of fields may change.
class RecordText {
public:
    template <class T>
    static std::string Write(const T& value) {
        return WriteFields([&](FieldVisitor& visit) { visit.Visit(const_cast<T&>(value)); });
    }
    // As forgiving as JsonReader, on any text whatever.
    // False, and nothing changed, when the text is empty or unreadable, or holds something else altogether.
    template <class T>
    static bool Read(std::string_view text, T& value) {
        return ReadFields(text, [&](FieldVisitor& visit) { visit.Visit(value); });
    }

private:
    static std::string WriteFields(const std::function<void(FieldVisitor&)>& write);
    static bool ReadFields(std::string_view text, const std::function<void(FieldVisitor&)>& read);
};

}  // namespace Engine
