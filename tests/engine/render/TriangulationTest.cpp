#include <gmock/gmock.h>

#include "engine/render/Triangulation.h"

using namespace Engine;

namespace {

struct Outline {
    const char* name;
    std::vector<Vector2> points;
    float area;
};

void PrintTo(const Outline& outline, std::ostream* stream) { *stream << outline.name; }

std::vector<Vector2> Waves(int count) {
    std::vector<Vector2> points{{0, -10}};
    for (int i = 0; i <= count; ++i) points.emplace_back(static_cast<float>(i), i % 2 == 0 ? 0.0f : 1.0f);
    points.emplace_back(static_cast<float>(count), -10.0f);
    return points;
}

class TriangulationTest : public testing::TestWithParam<Outline> {};

// No triangle turns over and their areas add up to the outline's, so they cover it without gaps or overlaps.
TEST_P(TriangulationTest, CoversTheOutlineOnce) {
    std::vector<Vector2> points = GetParam().points;
    Triangulation triangulation;
    for (int direction = 0; direction < 2; ++direction) {
        float area = 0;
        const auto triangles = triangulation.Cut(points);
        ASSERT_EQ(triangles.size() % 3, 0u);
        for (size_t i = 0; i < triangles.size(); i += 3) {
            const Vector2 a = points[triangles[i]], b = points[triangles[i + 1]], c = points[triangles[i + 2]];
            EXPECT_GE(Cross(b - a, c - a), -1e-4f);
            area += Cross(b - a, c - a) / 2;
        }
        EXPECT_NEAR(area, GetParam().area, 1e-3f * std::max(GetParam().area, 1.0f));
        std::reverse(points.begin(), points.end());
    }
}

constexpr float notANumber = std::numeric_limits<float>::quiet_NaN();

INSTANTIATE_TEST_SUITE_P(
    Outlines, TriangulationTest,
    testing::Values(
        Outline{"square", {{0, 0}, {0, 4}, {4, 4}, {4, 0}}, 16},
        Outline{"collinear points on all sides", {{0, 0}, {0, 2}, {0, 4}, {2, 4}, {4, 4}, {4, 2}, {4, 0}, {2, 0}}, 16},
        Outline{"repeated points", {{0, 0}, {0, 0}, {0, 4}, {4, 4}, {4, 4}, {4, 4}, {4, 0}, {0, 0}}, 16},
        Outline{"step", {{0, 0}, {0, 6}, {4, 6}, {4, 3}, {8, 3}, {8, 0}}, 36},
        Outline{"pit", {{0, 0}, {0, 6}, {3, 6}, {3, 2}, {6, 2}, {6, 6}, {9, 6}, {9, 0}}, 42},
        Outline{"overhang", {{0, 0}, {0, 9}, {8, 9}, {8, 6}, {3, 6}, {3, 3}, {8, 3}, {8, 0}}, 57},
        Outline{"spiral",
                {{0, 0}, {0, 10}, {10, 10}, {10, 2}, {4, 2}, {4, 6}, {6, 6}, {6, 4}, {8, 4}, {8, 8}, {2, 8}, {2, 0}},
                60},
        Outline{"spike of no width", {{0, 0}, {0, 4}, {2, 4}, {2, 9}, {2, 4}, {4, 4}, {4, 0}}, 16},
        Outline{"wave", Waves(40), 420},
        Outline{"a point that is no number", {{0, 0}, {0, 4}, {notANumber, 4}, {4, 4}, {4, 0}}, 16},
        Outline{"line", {{0, 0}, {2, 2}, {4, 4}}, 0}, Outline{"point", {{1, 1}, {1, 1}, {1, 1}}, 0},
        Outline{"nothing", {}, 0}));

TEST(Triangulation, EndsForAnOutlineThatCrossesItself) {
    const std::vector<Vector2> star{{0, 10}, {6, -8}, {-9, 3}, {9, 3}, {-6, -8}};
    EXPECT_FALSE(Triangulation().Cut(star).empty());
}

}  // namespace
