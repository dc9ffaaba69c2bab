#pragma once

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// The names and values of one enumeration, in the order of declaration.
class EnumTable {
public:
    struct Entry {
        std::string name;
        int64_t value;
    };

    EnumTable() = default;
    template <class E>
    EnumTable(const char* names, std::initializer_list<E> values) {
        for (E value : values) entries.push_back({NextName(names), static_cast<int64_t>(value)});
    }

    void Add(std::string name, int64_t value) { entries.push_back({std::move(name), value}); }
    const std::vector<Entry>& Entries() const { return entries; }
    // Decimal digits for a value without a name.
    std::string NameOf(int64_t value) const;
    // Accepts a name, case-sensitive, or a decimal number.
    std::optional<int64_t> Parse(std::string_view text) const;

private:
    static std::string NextName(const char*& names);

    std::vector<Entry> entries;
};

// Stands beside each enumeration and names its members once more:
//     enum class Fruit { Apple = 1, Pear = 4 };
//     ENUM_NAMES(Fruit, Apple, Pear)
#define ENUM_NAMES(E, ...)                                                   \
    inline const ::Engine::EnumTable& NamesOf(E) {                           \
        using enum E;                                                        \
        static const ::Engine::EnumTable table(#__VA_ARGS__, {__VA_ARGS__}); \
        return table;                                                        \
    }

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) {
    { NamesOf(value) } -> std::same_as<const EnumTable&>;
};

template <NamedEnum E>
std::string NameOf(E value) {
    return NamesOf(value).NameOf(static_cast<int64_t>(value));
}
template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view text) {
    const std::optional<int64_t> value = NamesOf(E()).Parse(text);
    return value ? std::optional<E>(static_cast<E>(*value)) : std::nullopt;
}
// Every member in the order of declaration.
template <NamedEnum E>
std::vector<E> ValuesOf() {
    std::vector<E> values;
    for (const EnumTable::Entry& entry : NamesOf(E()).Entries()) values.push_back(static_cast<E>(entry.value));
    return values;
}

}  // namespace Engine
