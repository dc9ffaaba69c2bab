#include "publisher/LargeNum.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "engine/base/Format.h"

namespace Qe {

namespace {

using Wide = unsigned __int128;

constexpr double roundingError = 1e-6;  // of a product of floating-point numbers, at most

template <class N>
bool Parse(std::string_view text, N& number) {
    const auto [end, problem] = std::from_chars(text.data(), text.data() + text.size(), number);
    return problem == std::errc() && end == text.data() + text.size();
}

// Moves the decimal point to the right by so many places, and drops what is still behind it.
std::string MovePoint(std::string_view number, size_t places) {
    const size_t point = std::min(number.find('.'), number.size());
    std::string digits(number.substr(0, point));
    std::string fraction(number.substr(std::min(point + 1, number.size())));
    fraction.resize(places, '0');
    return digits + fraction;
}

// Writes out units and exponents.
std::string Expand(std::string_view text) {
    for (size_t i = LargeNum::units.size() - 1; i > 0; --i) {
        const std::string_view unit = LargeNum::units[i];
        if (text.ends_with(unit)) return MovePoint(text.substr(0, text.size() - unit.size()), 3 * i);
    }
    const size_t mark = std::min(text.find("E+"), text.find("e+"));
    if (mark == std::string_view::npos || mark == 0) return MovePoint(text, 0);
    const std::string_view mantissa = text.substr(0, mark);
    double number = 0;
    unsigned exponent = 0;
    const bool isNumber = Parse(mantissa, number) && Parse(text.substr(mark + 2), exponent);
    return isNumber && exponent <= 3 * LargeNum::units.size() ? MovePoint(mantissa, exponent) : std::string();
}

}  // namespace

LargeNum& LargeNum::Set(uint64_t number) {
    for (int& group : nums) {
        group = static_cast<int>(number % groupSize);
        number /= groupSize;
    }
    return *this;
}

LargeNum& LargeNum::Set(std::string_view text) {
    Clear();
    const std::vector<std::string> groups = Split(text);
    if (groups.size() > nums.size()) return *this;
    unsigned carry = 0;  // a text may have longer groups
    for (size_t i = 0; i < nums.size(); ++i) {
        unsigned group = 0;
        if (i < groups.size() && !Parse(groups[groups.size() - 1 - i], group)) {
            Clear();
            return *this;
        }
        carry += group;
        nums[i] = static_cast<int>(carry % groupSize);
        carry /= groupSize;
    }
    return *this;
}

std::vector<std::string> LargeNum::Split(std::string_view text) {
    std::vector<std::string> groups;
    if (text.find(',') != std::string_view::npos) {
        for (size_t start = 0; start <= text.size();) {
            const size_t end = std::min(text.find(',', start), text.size());
            groups.emplace_back(text.substr(start, end - start));
            start = end + 1;
        }
        return groups;
    }
    std::string digits = Expand(text);
    digits.insert(0, (3 - digits.size() % 3) % 3, '0');
    for (size_t i = 0; i < digits.size(); i += 3) groups.push_back(digits.substr(i, 3));
    return groups;
}

LargeNum& LargeNum::Add(const LargeNum& other) {
    int carry = 0;
    for (size_t i = 0; i < nums.size(); ++i) {
        const int sum = nums[i] + other.nums[i] + carry;
        nums[i] = sum % groupSize;
        carry = sum / groupSize;
    }
    return *this;
}

LargeNum& LargeNum::Decrease(const LargeNum& other) {
    int borrowed = 0;
    for (size_t i = 0; i < nums.size(); ++i) {
        const int difference = nums[i] - other.nums[i] - borrowed;
        borrowed = difference < 0;
        nums[i] = difference + borrowed * groupSize;
    }
    return *this;
}

LargeNum LargeNum::Add(LargeNum n, std::initializer_list<LargeNum> ns) {
    for (const LargeNum& other : ns) n.Add(other);
    return n;
}

LargeNum LargeNum::Decrease(LargeNum n, std::initializer_list<LargeNum> ns) {
    for (const LargeNum& other : ns) n.Decrease(other);
    return n;
}

LargeNum& LargeNum::Multiply(double factor) {
    if (!(factor >= 0) || std::isinf(factor * groupSize)) return *this;
    std::array<double, units.size()> products{};
    for (size_t i = 0; i < nums.size(); ++i) products[i] = nums[i] * factor;
    for (size_t i = nums.size() - 1; i > 0; --i) {
        const double whole = std::floor(products[i]);
        products[i - 1] += (products[i] - whole) * groupSize;
        products[i] = whole;
    }
    double carry = 0;
    for (size_t i = 0; i < nums.size(); ++i) {
        const double whole = std::floor(products[i] + roundingError) + carry;
        nums[i] = static_cast<int>(std::fmod(whole, groupSize));
        carry = std::floor(whole / groupSize);
    }
    return *this;
}

LargeNum& LargeNum::Multiply(uint64_t factor) {
    Wide carry = 0;
    for (int& group : nums) {
        const Wide product = static_cast<Wide>(group) * factor + carry;
        group = static_cast<int>(product % groupSize);
        carry = product / groupSize;
    }
    return *this;
}

bool LargeNum::LitterThan(const LargeNum& other) const {
    return std::lexicographical_compare(nums.rbegin(), nums.rend(), other.nums.rbegin(), other.nums.rend());
}

size_t LargeNum::HighestGroup() const {
    size_t highest = nums.size() - 1;
    while (highest > 0 && nums[highest] == 0) --highest;
    return highest;
}

std::string LargeNum::Text(std::string_view separator) const {
    size_t i = HighestGroup();
    std::string text = std::to_string(nums[i]);
    while (i-- > 0) text += std::string(separator) + Engine::Format("{0:D3}", nums[i]);
    return text;
}

std::string LargeNum::ToShortString() const {
    const size_t highest = HighestGroup();
    if (highest == 0 || nums[highest - 1] < 5) return std::to_string(nums[highest]) + std::string(units[highest]);
    const int hundredths = nums[highest] * 100 + (nums[highest - 1] + 5) / 10;
    return Engine::Format("{0:#.##}{1}", hundredths / 100.0, units[highest]);
}

}  // namespace Qe
