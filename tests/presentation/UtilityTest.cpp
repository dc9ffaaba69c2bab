#include <gmock/gmock.h>

#include "EngineTest.h"
#include "presentation/utility/CommonUtility.h"
#include "presentation/utility/GraphicsUtility.h"
#include "presentation/utility/MathUtility.h"
#include "presentation/utility/RandomExtentions.h"
#include "presentation/utility/SmallExtensions.h"
#include "presentation/utility/TextExtensions.h"

using namespace Engine;
using namespace Trazzle;
using U = CommonUtility;

namespace {

constexpr float nowhere = 12345;
Vector3 Or(const std::optional<Vector3>& point) { return point.value_or(Vector3(nowhere, 0)); }
Vector2 Or(const std::optional<Vector2>& point) { return point.value_or(Vector2(nowhere, 0)); }

}  // namespace

TEST(CommonUtility, Angles) {
    const std::pair<float, float> normalized[] = {{-30, 330}, {720, 0}, {360, 0}, {-360, 0}, {359.5f, 359.5f}};
    for (const auto& [angle, expected] : normalized) EXPECT_FLOAT_EQ(U::NormalizeAngle(angle), expected) << angle;

    const struct {
        float target, min, max;
        bool isBetween;
    } between[] = {{10, 350, 20, true}, {30, 350, 20, false}, {180, -90, 90, false}, {0, 0, 0, true}};
    for (const auto& c : between) EXPECT_EQ(U::IsAngleBetweenAngles(c.target, c.min, c.max), c.isBetween) << c.target;

    EXPECT_FLOAT_EQ(U::PositiveAngleDegree({0, -1}), 270);
    EXPECT_FLOAT_EQ(U::PositiveAngleDegree({3, 3}, {2, 3}), 180);
    EXPECT_LT(Distance(U::Rotate({2, 1}, {1, 1}, 90), {1, 2}), 1e-5f);
    EXPECT_TRUE(U::IsDirectedOnAnotherVector({0, 1}, {1, 0}));
    EXPECT_FALSE(U::IsDirectedOnAnotherVector({0, 1}, {-1, 0}));
    EXPECT_TRUE(U::IsLeftPoint({0, 1}, {0, 0}, {5, 0}));
    EXPECT_TRUE(U::IsLeftPoint({2, 0}, {0, 0}, {5, 0}));
    EXPECT_FALSE(U::IsLeftPoint({0, -1}, {0, 0}, {5, 0}));
}

TEST(CommonUtility, SegmentsCross) {
    const struct {
        const char* name;
        Vector2 a, b, c, d, expected;
    } cases[] = {
        {"cross", {0, 0}, {2, 2}, {0, 2}, {2, 0}, {1, 1}},
        {"touch at an end", {0, 0}, {2, 0}, {2, 0}, {2, 5}, {2, 0}},
        {"on one line", {0, 0}, {2, 0}, {1, 0}, {3, 0}, {nowhere, 0}},
        {"too short", {0, 0}, {1, 1}, {3, 0}, {0, 3}, {nowhere, 0}},
        {"other side of the first", {0, 0}, {4, 1}, {2, 5}, {2, 1}, {nowhere, 0}},
    };
    for (const auto& c : cases) EXPECT_EQ(Or(U::LineSegmentsIntersection(c.a, c.b, c.c, c.d)), c.expected) << c.name;
}

TEST(CommonUtility, RectanglesAndPoints) {
    const Rect rect(0, 0, 10, 4);
    EXPECT_EQ(Or(U::LineRectIntersection({5, 2}, {5, 20}, rect)), Vector3(5, 4));
    EXPECT_EQ(Or(U::LineRectIntersection({-5, 2}, {15, 2}, rect)), Vector3(0, 2));
    EXPECT_EQ(Or(U::LineRectIntersection({1, 1}, {2, 2}, rect)).x, nowhere);
    EXPECT_LT(Distance(Or(U::LineRectIntersectionByDirection({5, 2}, {0, -7}, rect)), {5, 0}), 1e-5f);
    EXPECT_EQ(U::NearestPointOnRect(rect, {9, 2}), Vector3(10, 2));
    EXPECT_EQ(U::NearestPointOnRect(rect, {1, 1}), Vector3(1, 0)) << "the lower edge comes first";
    EXPECT_EQ(U::NearestPointOnRect(rect, {-3, 9}), Vector3(0, 4));
    const float none = std::numeric_limits<float>::quiet_NaN();
    EXPECT_TRUE(std::isnan(U::NearestPointOnRect(rect, {none, 0}).x));

    EXPECT_FLOAT_EQ(U::CalculateDistanceFromPointToSegment({5, 3}, {0, 0}, {10, 0}), 3);
    EXPECT_FLOAT_EQ(U::CalculateDistanceFromPointToSegment({13, 4}, {0, 0}, {10, 0}), 5);
    EXPECT_FLOAT_EQ(U::CalculateDistanceFromPointToSegment({3, 4}, {0, 0}, {0, 0}), 5);
    EXPECT_EQ(U::PointOnExtents({4, 2}, {4, 1}), Vector2(4, 1));
    EXPECT_EQ(U::PointOnExtents({4, 2}, {1, 1}), Vector2(2, 2));
    EXPECT_LT(Distance(Or(U::LineLineIntersection({0, 0}, {1, 1}, {4, 0}, {-1, 1})), {2, 2}), 1e-5f);
    EXPECT_EQ(Or(U::LineLineIntersection({0, 0}, {1, 1}, {4, 0}, {2, 2})).x, nowhere);
}

TEST(CommonUtility, QuadraticEquations) {
    const struct {
        float a, b, c;
        bool hasRoots;
        float min, max;
    } cases[] = {{1, -3, 2, true, 1, 2},
                 {-1, 3, -2, true, 1, 2},
                 {0, 2, -4, true, 2, 2},
                 {0, 0, 1, false, -1, -1},
                 {1, 0, 1, false, -1, -1}};
    for (const auto& c : cases) {
        const auto roots = U::SolveQuadraticEquation(c.a, c.b, c.c);
        EXPECT_EQ(roots.has_value(), c.hasRoots) << c.a << " " << c.b << " " << c.c;
        EXPECT_FLOAT_EQ(roots.value_or(U::Roots()).minRoot, c.min);
        EXPECT_FLOAT_EQ(roots.value_or(U::Roots()).maxRoot, c.max);
    }
}

TEST(CommonUtility, ListsAndTexts) {
    const std::vector<int> list{1, 2, 3};
    EXPECT_EQ(U::Find(list, [](int i) { return i > 1; }), 2);
    EXPECT_EQ(U::Find(list, [](int i) { return i > 5; }), 0);
    EXPECT_EQ(U::SafeGet(list, 2), 3);
    EXPECT_EQ(U::SafeGet(list, 3), 0);
    EXPECT_EQ(U::SafeGet(list, -1), 0);
    std::vector<int> put;
    for (const int i : list) U::Put(put, i, [](int) { return false; });
    U::Put(put, 9, [](int i) { return i % 2 == 1; });
    U::Put(put, 8, [](int i) { return i == 100; });
    EXPECT_THAT(put, testing::ElementsAre(9, 2, 3, 8));

    const TimeSpan span = TimeSpan::FromSeconds(((1 * 24 + 2) * 60 + 3) * 60 + 4);
    EXPECT_EQ(U::ToTotalMMSS(span, "{0:D2}:{1:D2}"), "1563:04");
    EXPECT_EQ(U::ToTotalHHMMSS(span, "{0:D2}:{1:D2}:{2:D2}"), "26:03:04");
    EXPECT_EQ(U::ToTotalDDHHMM(span, "{0} {1} {2}"), "1 2 3");
    EXPECT_EQ(U::ToTotalHHMMSS(-span, "{0:D2}:{1:D2}:{2:D2}"), "00:00:00");
    EXPECT_EQ(U::ToPercents(0.999f), 99);
    EXPECT_EQ(U::ToPercents(-0.5f), -50);
    EXPECT_EQ(U::RoundToValue(61, 60), 120);
    EXPECT_EQ(U::RoundToValue(60, 60), 60);

    const struct {
        const char* path;
        int first, last;
    } indexes[] = {{"slot[12]", 12, 12}, {"slot[x]", 7, 7}, {"slot", 0, 0},
                   {"]a[3", 0, 0},       {"12]", 12, 12},   {"a[1].b[2]", 1, 2}};
    for (const auto& c : indexes) {
        EXPECT_EQ(U::FirstElementIndex(c.path, 7), c.first) << c.path;
        EXPECT_EQ(U::LastElementIndex(c.path, 7), c.last) << c.path;
    }
}

TEST(Texts, AmountsInShort) {
    const struct {
        float value;
        const char *text, *threeDigits;
    } cases[] = {{0.4f, "0", "0"},           {12, "12", "12.0"},          {100, "100", "100.0"},
                 {999, "999", "999"},        {1000, "1K", "1K"},          {1234, "1.23K", "1.23K"},
                 {12345, "12.35K", "12.3K"}, {123456, "123.46K", "123K"}, {999999, "1000K", "1000K"},
                 {2.5e9f, "2.5B", "2.5B"},   {3e15f, "3aa", "3aa"}};
    EXPECT_FALSE(FloatExtension::ToShortFormat(std::numeric_limits<float>::infinity()).empty());
    for (const auto& c : cases) {
        EXPECT_EQ(FloatExtension::ToShortFormat(c.value), c.text);
        EXPECT_EQ(FloatExtension::ToShortFormat(c.value, true), c.threeDigits);
    }
    const std::pair<float, const char*> balances[] = {{999, "999"},        {1000, "1K"},       {2995, "2.99K"},
                                                      {3000, "3K"},        {87995, "87.99K"},  {123450, "123.45K"},
                                                      {999999, "999.99K"}, {1999999, "1.99M"}, {2.5e9f, "2.5B"}};
    for (const auto& [value, text] : balances) EXPECT_EQ(FloatExtension::ToShortBalance(value), text);
    EXPECT_EQ(FloatExtension::RoundToUiView(3), "3");
    EXPECT_EQ(FloatExtension::RoundToUiView(3.25f), "3.3");
}

TEST(Texts, PlacesThatDoNotFitAreLeftAlone) {
    EXPECT_EQ(StringExtensions::SafeStringFormat("{0} of {1}, {0}!", 3, 5), "3 of 5, 3!");
    EXPECT_EQ(StringExtensions::SafeStringFormat("{0} of {1}", 3), "3 of {1}");
    EXPECT_EQ(StringExtensions::SafeStringFormat("{0} of {0:D2}", "{0}"), "{0} of {0:D2}");
    EXPECT_EQ(StringExtensions::SafeStringFormat("{99999999999999999999}", 1), "{99999999999999999999}");
}

TEST(Geometry, LinesMeetOrNot) {
    using namespace Geometry;
    Vector2 point;
    EXPECT_TRUE(MathUtility::IsRaysIntersect({{0, 0}, {2, 2}}, {{0, 2}, {2, 0}}, point));
    EXPECT_EQ(point, Vector2(1, 1));
    EXPECT_EQ(MathUtility::RaysIntersect({{0, 0}, {2, 2}}, {{0, 1}, {2, 3}}, point), IntersectState::Parallel);
    EXPECT_EQ(point, Vector2());
    EXPECT_EQ(MathSegment({0, 0}, {1, 1}).IntersectRay(MathRay({3, 0}, {3, 5}), point), IntersectState::NonIntersect);
    EXPECT_EQ(point, Vector2(3, 3));

    const struct {
        Vector2 direction;
        bool isLeft;
        float angle;
    } turns[] = {{{0, 1}, true, 90}, {{0, -1}, false, -90}, {{-1, 0}, false, 180}, {{0, 0}, false, 0}};
    for (const auto& turn : turns) {
        float angle = 0;
        EXPECT_EQ(MathUtility::IsCounterClockwise({{0, 0}, {1, 0}}, {{5, 5}, Vector2(5, 5) + turn.direction}, angle),
                  turn.isLeft);
        EXPECT_FLOAT_EQ(angle, turn.angle);
    }
    EXPECT_FLOAT_EQ(MathUtility::PositiveAngle(Vector2(0, -1)), 270);
    EXPECT_FLOAT_EQ(MathUtility::PositiveAngle(-90), 270);
    EXPECT_FLOAT_EQ(MathUtility::PositiveAngle(725), 5);
}

TEST(Randoms, DrawsByWeight) {
    using R = RandomExtentions;
    EXPECT_EQ(R::RandomWeight(std::vector<int>{0}), 0);
    EXPECT_EQ(R::RandomWeight(std::vector<int>{}), R::Nothing);
    EXPECT_EQ(R::RandomWeight(std::vector<R::DropWeight>{}), R::Nothing);
    const std::vector<R::DropWeight> entries{{10, 1}, {20, 98}, {30, 1}};
    EXPECT_THAT(R::GetWeights(entries), testing::ElementsAre(1, 99, 100));
    std::map<int, int> drawn;
    for (int i = 0; i < 2000; ++i) ++drawn[R::RandomWeight(entries)];
    EXPECT_GT(drawn[20], 1700);

    const std::vector<std::shared_ptr<R::DropWeight>> records{std::make_shared<R::DropWeight>(R::DropWeight{1, 5})};
    EXPECT_EQ(R::RandomWeight(records), records[0]);

    double sum = 0, squares = 0;
    for (int i = 0; i < 20000; ++i) {
        const double value = R::RandomGauss(5, 2);
        sum += value;
        squares += (value - 5) * (value - 5);
    }
    EXPECT_NEAR(sum / 20000, 5, 0.1);
    EXPECT_NEAR(std::sqrt(squares / 20000), 2, 0.1);
}

TEST(SmallHelpers, CutAndTurn) {
    const std::vector<int> list{1, 2, 3};
    EXPECT_THAT(CommonExtensions::TakeMax(list, 2), testing::ElementsAre(1, 2));
    EXPECT_THAT(CommonExtensions::TakeLast(list, 2), testing::ElementsAre(2, 3));
    EXPECT_THAT(CommonExtensions::TakeLast(list, 5), testing::ElementsAre(1, 2, 3));
    EXPECT_THAT(CommonExtensions::SkipLast(list, 1), testing::ElementsAre(1, 2));
    EXPECT_THAT(CommonExtensions::SkipLast(list, 5), testing::IsEmpty());
    EXPECT_THAT(CommonExtensions::SkipLast(list, -1), testing::ElementsAre(1, 2, 3));
    EXPECT_EQ(Vector2Extension::Snap({2.7f, -2.7f}, 0.5f), Vector2(2.5f, -2.5f));

    const Gradient fading(Color(1, 0, 0, 1), Color(0, 0, 1, 0));
    const Gradient reversed = GraphicsUtility::GetReversedGradient(fading);
    EXPECT_EQ(reversed.Evaluate(0), fading.Evaluate(1));
    EXPECT_EQ(reversed.Evaluate(1), fading.Evaluate(0));
    const Gradient line = GraphicsUtility::GetAlphaGradient(Color(0, 1, 0), 0.2f, 0.3f);
    EXPECT_EQ(line.Evaluate(0.1f).a, 0);
    EXPECT_EQ(line.Evaluate(0.7f), Color(0, 1, 0));
    EXPECT_EQ(line.Evaluate(1).a, 0);
}
