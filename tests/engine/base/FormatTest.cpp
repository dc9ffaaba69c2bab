/*
 * Checks the text made from numbers, enum values and format patterns. Both tests walk a table of
 * results and expected texts, so a new case is one more entry.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/base/Format.h"

using namespace Engine;

namespace {

enum class Size { Small = 1, Large = 40 };
ENUM_NAMES(Size, Small, Large)

TEST(FormatTest, WritesValuesInTheInvariantCulture) {
    // Halves round away from zero, so 2.5 gives 3 and -1.5 gives -2, and -0.04 loses its sign once
    // it rounds to zero. The largest and smallest 64-bit values are here because they do not fit a
    // detour through double or a plain negation. Braces that form no placeholder stay as they are.
    const std::pair<std::string, const char*> cases[] = {
        {Format("{1} of {0}", 7, "three"), "three of 7"},
        {Format("{0:D2}:{1:D2}", 5, 12), "05:12"},
        {Format("{0:D3}", -5), "-005"},
        {Format("{0:F0} {1:F0} {2:F0}", 0.5, 2.5f, -1.5), "1 3 -2"},
        {Format("{0:F1}", 2.25), "2.3"},
        {Format("{0:F1}", 99.95f), "99.9"},  // the float lies below the half
        {Format("{0:F2}", 999.995), "1000.00"},
        {Format("{0:F1}", -0.04), "0.0"},
        {Format("{0:0.##} {1:0.##} {2:0.##}", 2.0, 2.5f, 2.346), "2 2.5 2.35"},
        {Format("{0:#.##}{1}", 0.5, "K"), ".5K"},
        {Format("{0:0.0}", 3), "3.0"},
        {Format("{0:N0} {1:N0} {2:N0}", 999, 1234567, -1000), "999 1,234,567 -1,000"},
        {Format("{0:N0}", std::numeric_limits<uint64_t>::max()), "18,446,744,073,709,551,615"},
        {Format("{0:X4} {1:X2} {2:X}", 255, 10, -1), "00FF 0A FFFFFFFF"},
        {Format("{0:G17} {1}", 0.1, 0.1), "0.10000000000000001 0.1"},
        {Format("{0} {1}", std::numeric_limits<int64_t>::min(), true), "-9223372036854775808 True"},
        {Format("{0} {0:D}", Size::Large), "Large 40"},
        {Format("{0} {1} {2}", 1e20f, 16777216.0f, 0.1f + 0.2f), "1E+20 16777216 0.3"},
        {Format("{{{0}}} {1} {x} {", 1), "{1} {1} {x} {"},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(text, expected);
}

TEST(NumberTextTest, IsTheShortestThatReadsBack) {
    // The table holds doubles, but each is cast to float before it is written. 0.1f is not exactly
    // 0.1, yet "0.1" is the shortest text that gives the same float again.
    const std::pair<double, const char*> cases[] = {
        {600, "600"},     {-2.5, "-2.5"},       {0.1f, "0.1"},       {1250, "1250"},     {16777216, "16777216"},
        {1e10f, "1E+10"}, {0.000001f, "1E-06"}, {0.0001f, "0.0001"}, {100000, "100000"}, {0, "0"},
    };
    // Twice, since what one number leaves behind must not reach the next.
    for (int i = 0; i < 2; ++i) {
        for (const auto& [number, text] : cases) EXPECT_EQ(NumberText(static_cast<float>(number)), text);
    }
}

}  // namespace
