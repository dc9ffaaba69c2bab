#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

// A 128-bit identifier compared by value. The default one is empty.
struct Guid {
    uint64_t high = 0;
    uint64_t low = 0;

    static Guid New();
    // 36 characters, lower case, with hyphens.
    std::string Text() const;
    // Empty when the text is no identifier.
    static Guid Parse(std::string_view text);

    bool IsEmpty() const { return high == 0 && low == 0; }
    auto operator<=>(const Guid&) const = default;
};

}  // namespace Engine

template <>
struct std::hash<Engine::Guid> {
    size_t operator()(const Engine::Guid& guid) const { return guid.high ^ (guid.low * 0x9e3779b97f4a7c15ull); }
};
