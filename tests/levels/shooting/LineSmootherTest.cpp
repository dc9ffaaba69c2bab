#include <gtest/gtest.h>

#include "levels/shooting/aiming/LineSmoother.h"

using Engine::Vector3;
using Trazzle::LineSmoother;

TEST(LineSmootherTest, KeepsEveryPointAndFillsTheGaps) {
    const std::vector<Vector3> drawn{{0, 0, 0}, {10, 0, 0}, {10, 10, 0}, {10.5f, 10, 0}};
    const std::vector<Vector3> line = LineSmoother::SmoothLine(drawn, 1);
    ASSERT_EQ(line.size(), 4u + 9 + 9);
    EXPECT_EQ(line[0], drawn[0]);
    EXPECT_EQ(line[10], drawn[1]);
    EXPECT_EQ(line[20], drawn[2]);
    EXPECT_EQ(line[21], drawn[3]);
    for (size_t i = 1; i < line.size(); ++i) EXPECT_LT((line[i] - line[i - 1]).Length(), 2.0f) << i;
}

TEST(LineSmootherTest, BendsInsteadOfBreaking) {
    const std::vector<Vector3> line = LineSmoother::SmoothLine({{0, 0, 0}, {10, 0, 0}, {10, 10, 0}}, 1);
    // The sharpest turn between two neighbouring stretches; a broken line turns by 90 degrees.
    float sharpest = 1;
    for (size_t i = 2; i < line.size(); ++i) {
        const Vector3 before = (line[i - 1] - line[i - 2]).Normalized();
        sharpest = std::min(sharpest, Dot(before.XY(), (line[i] - line[i - 1]).Normalized().XY()));
    }
    EXPECT_GT(sharpest, 0.8f);
}

TEST(LineSmootherTest, LeavesShortLinesAndAnUnsetSizeAlone) {
    const std::vector<Vector3> drawn{{0, 0, 0}, {10, 0, 0}};
    EXPECT_TRUE(LineSmoother::SmoothLine({}, 1).empty());
    EXPECT_EQ(LineSmoother::SmoothLine({{3, 4, 0}}, 1).size(), 1u);
    EXPECT_EQ(LineSmoother::SmoothLine(drawn, 0), drawn);
}
