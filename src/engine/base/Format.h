#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

#include "engine/base/Enum.h"

namespace Engine {

// One value for a text template.
class FormatValue {
public:
    FormatValue(bool value) : value(value) {}
    FormatValue(double value) : value(value) {}
    FormatValue(float value) : value(value) {}
    FormatValue(std::string_view value) : value(value) {}
    FormatValue(const std::string& value) : value(std::string_view(value)) {}
    FormatValue(const char* value) : value(std::string_view(value)) {}
    FormatValue(char value) : text(1, value) {}
    template <class I>
    requires std::is_integral_v<I> FormatValue(I value) : value(Whole(value)) {}
    template <NamedEnum E>
    FormatValue(E value) : text(NameOf(value)), value(Whole(static_cast<int64_t>(value))), isEnum(true) {}

    std::string Text(std::string_view format) const;

private:
    struct Whole {
        bool isNegative;
        uint64_t size;
        uint64_t bits;  // as wide as the type it came from

        template <class I>
        explicit Whole(I value)
            : isNegative(value < 0),
              size(isNegative ? 0 - static_cast<uint64_t>(value) : static_cast<uint64_t>(value)),
              bits(static_cast<std::make_unsigned_t<I>>(value)) {}
        double Number() const { return isNegative ? -static_cast<double>(size) : static_cast<double>(size); }
    };

    std::string text;
    std::variant<std::string_view, bool, Whole, float, double> value;
    bool isEnum = false;
};

std::string FormatValues(std::string_view pattern, std::span<const FormatValue> values);

// A text template with numbered places: "{0}", "{1:D2}", "{0:F1}", "{0:N0}", "{0:0.##}", "{0:X4}"; "{{" and "}}" are
// braces. Always in the invariant culture; halves go away from zero. A place without a value stays as it stands.
template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
    if constexpr (sizeof...(Args) == 0) {
        return FormatValues(pattern, {});
    } else {
        const FormatValue values[] = {FormatValue(args)...};
        return FormatValues(pattern, values);
    }
}

// The shortest text that reads back to the same number.
std::string NumberText(float value);
std::string NumberText(double value);

}  // namespace Engine
