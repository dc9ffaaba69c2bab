#pragma once

#include <array>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

namespace Qe {

// A whole number of up to 42 digits, for games in which amounts grow and grow. What goes beyond either end wraps.
class LargeNum {
public:
    // One for each group of three digits, the lowest first.
    static constexpr std::array<std::string_view, 14> units{"",   "k",  "m",  "b",  "t",  "aa", "ab",
                                                            "ac", "ba", "bb", "bc", "ca", "cb", "cc"};

    LargeNum() = default;
    LargeNum(uint64_t number) { Set(number); }
    // "1234", "1,234", "1.5k" or "1E+6"; zero for anything else, and for a number that is too long.
    LargeNum(const std::convertible_to<std::string_view> auto& text) { Set(std::string_view(text)); }

    void Clear() { nums = {}; }
    LargeNum& Set(uint64_t number);
    LargeNum& Set(std::string_view text);

    LargeNum& Add(const LargeNum& other);
    LargeNum& Decrease(const LargeNum& other);
    static LargeNum Add(LargeNum n, std::initializer_list<LargeNum> ns);
    static LargeNum Decrease(LargeNum n, std::initializer_list<LargeNum> ns);
    // A negative factor changes nothing.
    LargeNum& Multiply(double factor);
    LargeNum& Multiply(uint64_t factor);

    bool isZero() const { return *this == LargeNum(); }
    bool operator==(const LargeNum&) const = default;
    bool LargerThan(const LargeNum& other) const { return other.LitterThan(*this); }
    bool LitterThan(const LargeNum& other) const;

    std::string ToString() const { return Text(""); }
    // With a comma between groups.
    std::string ToStringN() const { return Text(","); }
    // "1.23m"
    std::string ToShortString() const;

private:
    static constexpr int groupSize = 1000;

    static std::vector<std::string> Split(std::string_view text);
    size_t HighestGroup() const;
    std::string Text(std::string_view separator) const;

    std::array<int, units.size()> nums{};  // the lowest group first
};

}  // namespace Qe
