#include <gtest/gtest.h>

#include "levels/objects/walls/CommonMonolithSettings.h"
#include "levels/objects/walls/LevelObjectMonolith.h"
#include "levels/objects/walls/MonolithUtility.h"

using namespace Trazzle;
using Points = MonolithUtility::Points;

TEST(MonolithUtilityTest, TheFirstPointOfEachIndexCounts) {
    EXPECT_EQ(MonolithUtility::GetUniquePoints({{0, {1, 2}}, {1, {3, 4}}, {0, {9, 9}}, {5, {5, 6}}}),
              (Points{{1, 2}, {3, 4}, {5, 6}}));
}

TEST(MonolithUtilityTest, ColliderLeavesOutPointsThatLieTooNear) {
    const struct {
        Points points;
        bool forEdge;
        Points expected;
    } cases[] = {
        {{{0, 0}, {4, 0}, {4, 4}}, false, {{0, 0}, {4, 0}, {4, 4}}},
        {{{0, 0}, {4, 0}, {4, 4}}, true, {{0, 0}, {4, 0}, {4, 4}, {0, 0}}},
        {{{0, 0}, {0, 1}, {1, 1}, {1, 0}}, true, {{0, 0}, {0, 0}}},  // exactly 1 is too near
        {{{0, 0}, {0.9f, 0}, {2, 0}}, false, {{0, 0}, {2, 0}}},      // measured from the point that is gone
        {{}, true, {{0, 0}}},
        {{}, false, {}},
    };
    for (const auto& [points, forEdge, expected] : cases)
        EXPECT_EQ(MonolithUtility::VerifyPoints(points, forEdge), expected);
}

TEST(MonolithUtilityTest, OutlineIsDrawnInsideWithMitredCorners) {
    const Points clockwise{{0, 0}, {0, 10}, {5, 10}, {10, 10}, {10, 0}};
    const Points expected{{1, 1}, {1, 9}, {5, 9}, {9, 9}, {9, 1}};
    const Points drawn = MonolithUtility::MakePointsOffset(clockwise, 1);
    ASSERT_EQ(drawn.size(), expected.size());
    for (size_t i = 0; i < drawn.size(); ++i) EXPECT_LT((drawn[i] - expected[i]).Length(), 1e-4f) << i;
    EXPECT_TRUE(MonolithUtility::MakePointsOffset({}, 1).empty());
}

TEST(MonolithUtilityTest, TurnsOfKnownSlopesGetTheAngleOfAPicture) {
    const std::pair<float, float> cases[] = {{63.4f, 60},  {26.6f, 30}, {90, 90},   {116.5f, 120}, {57.5f, 60},
                                             {-45.2f, 45}, {135, 135},  {63.9f, 0}, {0, 0}};
    for (const auto& [angle, expected] : cases) {
        float clamped = 0;
        EXPECT_EQ(MonolithUtility::RoundAngle(angle, clamped), expected != 0) << angle;
        if (expected != 0) {
            EXPECT_EQ(clamped, expected) << angle;
        }
    }
}

TEST(MonolithUtilityTest, CornerPicturesTurnWithTheirEdge) {
    using enum CornerFormType;
    const struct {
        CornerFormType form;
        float angle;
        float expected;  // for an edge that arrives at 100 degrees
    } cases[] = {{Outer, 90, 10}, {Inner, 90, 100}, {Outer, 45, 100},  {Inner, 60, 190}, {Outer, 60, 100},
                 {None, 90, 0},   {None, 30, 100},  {Inner, 135, 100}, {Outer, 70, 0}};
    for (const auto& [form, angle, expected] : cases)
        EXPECT_EQ(MonolithUtility::CornerAngle(form, 100, angle), expected) << Engine::NameOf(form) << " " << angle;
}
