/*
 * Looks up enumeration members by value and by name, in tables whose names are cut one by one from
 * a comma-separated text.
 */
#include "engine/base/Enum.h"

#include <charconv>

namespace Engine {

std::string EnumTable::NextName(const char*& names) {
    while (*names == ' ' || *names == ',') ++names;
    const char* start = names;
    while (*names && *names != ',' && *names != ' ') ++names;
    return std::string(start, names);
}

std::string EnumTable::NameOf(int64_t value) const {
    for (const Entry& entry : entries) {
        // When several names share a value, the first declared wins.
        if (entry.value == value) return entry.name;
    }
    return std::to_string(value);
}

std::optional<int64_t> EnumTable::Parse(std::string_view text) const {
    for (const Entry& entry : entries) {
        if (entry.name == text) return entry.value;
    }
    int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Overflow or leftovers give nothing: "12x" stops before the x. "-7" passes even without a
    // name.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

}  // namespace Engine
