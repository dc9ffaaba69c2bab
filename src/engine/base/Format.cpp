/*
 * Fills text templates and writes numbers in a form that does not depend on the locale.
 * FormatValues walks a template, reads the place number and the optional text after the colon, and
 * asks that value for its Text. Text settles names, strings and booleans first, then picks a
 * number style by the first letter, with Custom for whatever is no known letter. Nothing is kept
 * between calls.
 */
#include "engine/base/Format.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdlib>

namespace Engine {

namespace {

// Fixed notation with halves rounded away from zero. The digits are exact, so a half is seen as one.
std::string Fixed(double value, int decimals) {
    if (!std::isfinite(value)) return NumberText(value);
    // The 40 digits past the cut show on which side of a half the stored value lies: 0.125 to two
    // decimals has a '5' at the cut and gives 0.13, while 1.005 is stored as 1.00499... and gives
    // 1.00.
    std::string digits = fmt::format("{:.{}f}", std::abs(value), std::max(decimals, 0) + 40);
    const size_t point = digits.find('.');
    const size_t cut = point + 1 + static_cast<size_t>(decimals);
    const bool isUp = digits[cut] >= '5';
    digits.resize(decimals > 0 ? cut : point);
    // Carries the rounding to the left: 9.96 to one decimal is cut to "9.9", both nines turn to 0
    // and a 1 is put in front, giving "10.0".
    for (size_t i = digits.size(); isUp && i-- > 0;) {
        if (digits[i] == '.') continue;
        if (digits[i] != '9') {
            ++digits[i];
            break;
        }
        digits[i] = '0';
        if (i == 0) digits.insert(0, 1, '1');
    }
    const bool isZero = digits.find_first_not_of("0.") == std::string::npos;
    return value < 0 && !isZero ? "-" + digits : digits;
}

template <class F>
std::string Shortest(F value, int longestPlain) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    if (value == 0) return std::signbit(value) ? "-0" : "0";
    char buffer[64] = {};  // so that the exponent ends where the text does
    const char* end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::scientific).ptr;
    const std::string_view text(buffer, static_cast<size_t>(end - buffer));
    const size_t e = text.find('e');
    const int exponent = std::atoi(text.data() + e + 1);
    // Floats turn to exponents from 1E+09, doubles from 1E+17, and both below 0.00001, so that
    // 0.000001 reads "1E-06".
    if (exponent >= longestPlain || exponent < -5) {
        return fmt::format("{}E{}{:02}", text.substr(0, e), exponent < 0 ? '-' : '+', std::abs(exponent));
    }
    end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed).ptr;
    return std::string(static_cast<const char*>(buffer), end);
}

std::string WithCommas(std::string digits) {
    const size_t first = digits.starts_with('-') ? 1 : 0;
    // Goes from right to left, so that an inserted comma does not shift a position still to come:
    // "1234567.5" gets one at 4, then at 1.
    for (size_t i = std::min(digits.find('.'), digits.size()); i > first + 3;) digits.insert(i -= 3, 1, ',');
    return digits;
}

// Patterns such as "0.##", "00" or "0.0 s": the run of 0, # and . is the number, the rest stands as it is.
std::string Custom(double value, std::string_view pattern) {
    const size_t from = pattern.find_first_of("0#");
    if (from == std::string_view::npos) return std::string(pattern);
    const size_t to = pattern.find_last_of("0#") + 1;
    const std::string_view number = pattern.substr(from, to - from);
    const size_t point = std::min(number.find('.'), number.size());
    const std::string_view fraction = number.substr(std::min(point + 1, number.size()));
    const auto wholeDigits =
        static_cast<size_t>(std::count(number.begin(), number.begin() + static_cast<std::ptrdiff_t>(point), '0'));
    // Decimals up to the last 0 of the pattern stay even when they are zero, while those under a
    // later # are dropped: "0.0#" turns 2 into "2.0".
    const size_t kept = fraction.rfind('0') == std::string_view::npos ? 0 : fraction.rfind('0') + 1;

    std::string text = Fixed(std::abs(value), static_cast<int>(fraction.size()));
    const bool isNegative = value < 0 && text.find_first_not_of("0.") != std::string::npos;
    size_t dot = std::min(text.find('.'), text.size());
    while (text.size() > dot + 1 + kept && text.back() == '0') text.pop_back();
    if (text.back() == '.') text.pop_back();
    // Without a 0 before the point, 0.5 becomes ".5"; a lone "0" stays, so that zero still shows.
    if (wholeDigits == 0 && text.starts_with("0") && text.size() > 1) text.erase(0, 1), --dot;
    if (dot < wholeDigits) text.insert(0, wholeDigits - dot, '0');
    return std::string(pattern.substr(0, from)) + (isNegative ? "-" : "") + text + std::string(pattern.substr(to));
}

}  // namespace

std::string NumberText(float value) { return Shortest(value, 9); }
std::string NumberText(double value) { return Shortest(value, 17); }

std::string FormatValue::Text(std::string_view format) const {
    if (isEnum && format.empty()) return text;
    // A char arrives here too: its constructor fills only text and leaves the variant at its first
    // type, an empty view.
    if (const auto* given = std::get_if<std::string_view>(&value)) return text.empty() ? std::string(*given) : text;
    if (const auto* given = std::get_if<bool>(&value)) return *given ? "True" : "False";

    const auto* whole = std::get_if<Whole>(&value);
    const auto* single = std::get_if<float>(&value);
    const double number = whole ? whole->Number() : single ? *single : std::get<double>(value);
    const auto plain = [&](int digits) {
        return whole    ? fmt::format("{}{:0{}}", whole->isNegative ? "-" : "", whole->size, digits)
               : single ? NumberText(*single)
                        : NumberText(number);
    };
    if (format.empty()) return plain(1);

    const std::string_view rest = format.substr(1);
    if (!std::all_of(rest.begin(), rest.end(), [](char c) { return c >= '0' && c <= '9'; }))
        return Custom(number, format);
    // Stays -1 when no digits follow, which is not the same as an explicit 0: "F" gives two
    // decimals, "F0" none.
    int digits = -1;
    std::from_chars(rest.data(), rest.data() + rest.size(), digits);
    digits = std::min(digits, 99);
    switch (format[0]) {
        case 'D':
            return plain(std::max(digits, 1));
        case 'X':
            // Takes bits rather than size, so that a 32-bit -1 gives "FFFFFFFF".
            return whole ? fmt::format("{:0{}X}", whole->bits, std::max(digits, 1)) : plain(1);
        case 'x':
            return whole ? fmt::format("{:0{}x}", whole->bits, std::max(digits, 1)) : plain(1);
        case 'F':
            return Fixed(number, digits < 0 ? 2 : digits);
        case 'N':
            // "N0" on a whole number takes its own digits, as a double holds every integer exactly
            // only up to 2^53.
            return WithCommas(whole && digits == 0 ? plain(1) : Fixed(number, digits < 0 ? 2 : digits));
        case 'G':
            return digits > 0 ? fmt::format("{:.{}G}", number, digits) : plain(1);
        case 'R':
            return plain(1);
        default:
            return Custom(number, format);
    }
}

std::string FormatValues(std::string_view pattern, std::span<const FormatValue> values) {
    std::string result;
    for (size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        const bool isDoubled = i + 1 < pattern.size() && pattern[i + 1] == c;
        // Has to come before the search for a place, or "{{0}}" would have its middle filled in
        // instead of giving "{0}".
        if ((c == '{' || c == '}') && isDoubled) {
            result += c;
            ++i;
            continue;
        }
        const size_t end = c == '{' ? pattern.find('}', i) : std::string_view::npos;
        size_t place = 0;
        const char* digits = pattern.data() + i + 1;
        const char* stop = end == std::string_view::npos ? digits : pattern.data() + end;
        const auto [after, error] = std::from_chars(digits, stop, place);
        // On a failure only the brace is copied and the following turns copy the rest, so "{7}"
        // with two values stays "{7}".
        if (end == std::string_view::npos || error != std::errc() || place >= values.size() ||
            (after != stop && *after != ':')) {
            result += c;
            continue;
        }
        result += values[place].Text(after == stop ? std::string_view() : std::string_view(after + 1, stop));
        i = end;
    }
    return result;
}

}  // namespace Engine
