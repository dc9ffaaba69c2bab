#include <gtest/gtest.h>

#include "engine/base/Format.h"

using namespace Engine;

namespace {

TEST(NumberTextTest, IsTheShortestThatReadsBack) {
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
