#include <gtest/gtest.h>

#include "core/ext/Functions.h"

using namespace Modules;
using Engine::Vector3;

TEST(Bezier, SamplesUpToTheEnd) {
    const auto line = Bezier::GetLinearCurve({0, 0, 0}, {4, 0, 0}, 4);
    EXPECT_EQ(line, (std::vector<Vector3>{{1, 0, 0}, {2, 0, 0}, {3, 0, 0}, {4, 0, 0}}));
    EXPECT_EQ(Bezier::GetQuadraticCurve({0, 0, 0}, {2, 0, 0}, -1.0f, 2),
              Bezier::GetQuadraticCurve({0, 0, 0}, {2, 0, 0}, Vector3(1, 1, 0), 2));
    EXPECT_EQ(Bezier::GetQuadraticCurve({1, 1, 0}, {1, 1, 5}, 1.0f, 1).front(), Vector3(1, 1, 5));
}

TEST(CubicFunction, FindsRealRoots) {
    const auto check = [](std::vector<float> found, std::vector<float> expected) {
        ASSERT_EQ(found.size(), expected.size());
        for (size_t i = 0; i < found.size(); ++i) EXPECT_NEAR(found[i], expected[i], 1e-4);
    };
    check(CubicFunction::Solutions(1, -6, 11, -6), {1, 3, 2});
    check(CubicFunction::Solutions(1, 0, 0, -8), {2});
    const auto four = QuadraticFunction::Solutions(1, 0, -5, 0, 4);
    check({four.begin(), four.end()}, {2, -2, 1, -1});
    const auto general = QuadraticFunction::Solutions(1, -10, 35, -50, 24);  // 1, 2, 3, 4
    float product = 1;
    for (const float root : general) product *= root;
    EXPECT_NEAR(product, 24, 0.05);
}
