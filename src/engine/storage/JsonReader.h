#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/Fields.h"

namespace Engine {

// Reads ordinary JSON into a record, forgivingly: what is missing or does not fit keeps the value it has, what is
// unknown is ignored. Records, lists and maps inside are replaced as a whole.
class JsonReader {
public:
    // False, and nothing changed, when the text is empty or no JSON, or holds something else altogether.
    template <class T>
    static bool Read(std::string_view json, T& value) {
        return ReadFields(json, [&](FieldVisitor& visit) { visit.Visit(value); });
    }

    // The same, but the first value of a wrong type throws std::invalid_argument. What was read before it stays.
    template <class T>
    static bool ReadStrictly(std::string_view json, T& value) {
        return ReadFields(
            json, [&](FieldVisitor& visit) { visit.Visit(value); }, true);
    }

private:
    static bool ReadFields(std::string_view json, const std::function<void(FieldVisitor&)>& read,
                           bool isStrict = false);
};

}  // namespace Engine
