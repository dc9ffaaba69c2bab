#include <gtest/gtest.h>

#include "core/ext/CollectionExtensions.h"
#include "core/ext/ValueExtensions.h"

using namespace Modules::General;
using Engine::Color;
using Engine::TimeSpan;
using List = std::vector<int>;

TEST(ArrayExtension, GivesDefaultsForWhatIsNotThere) {
    EXPECT_EQ(ArrayExtension::RandomObject(List()), 0);
    EXPECT_EQ(ArrayExtension::FirstObject(List()), 0);
    EXPECT_EQ(ArrayExtension::RandomObjects(List{1, 2, 3}, -5).size(), 1u);
    EXPECT_EQ(ArrayExtension::RandomObjects(List{1, 2, 3}, 9).size(), 3u);
    EXPECT_EQ(ArrayExtension::RandomObjects(List(), 9), List());
    EXPECT_EQ(ArrayExtension::Diff(List{1, 2, 2, 3}, List{3, 4}), (List{1, 2, 2, 4}));
    EXPECT_EQ(ArrayExtension::EnsureLength(List{1, 2}, 1, true), (List{1, 2}));
    EXPECT_EQ(ArrayExtension::EnsureLength(List{1, 2}, 3, true), (List{0, 0, 0}));
    List list{1, 2, 3};
    EXPECT_FALSE(ArrayExtension::InsertExclusive(list, 0, 3));
    EXPECT_TRUE(ArrayExtension::InsertExclusive(list, 1000, 4));
    EXPECT_TRUE(ArrayExtension::InsertExclusive(list, -5, 0));
    EXPECT_EQ(list, (List{0, 1, 2, 3, 4}));
}

TEST(ArrayExtension, GoesThroughAListUntilItIsToldToStop) {
    int sum = 0;
    ArrayExtension::ForEach(List{1, 2, 4}, [&sum](int element) { return (sum += element) > 2; });
    EXPECT_EQ(sum, 3);
    EXPECT_NO_THROW(ArrayExtension::ForEach(List{1}, std::function<bool(int)>()));
}

TEST(ArrayExtension, FillsAGridWithTheFirstIndexFastest) {
    std::vector<List> grid(2, List(3));
    int calls = 0;
    ArrayExtension::FillWith(grid, [&calls](int j, int i) { return 100 * calls++ + 10 * j + i; });
    EXPECT_EQ(grid, (std::vector<List>{{0, 201, 402}, {110, 311, 512}}));
}

TEST(StackRandomizer, RepeatsNothingWhileItRemembers) {
    StackRandomizer randomizer(3, 5);
    const List first{randomizer.GetRandomIndex(), randomizer.GetRandomIndex(), randomizer.GetRandomIndex()};
    EXPECT_EQ(std::unordered_set<int>(first.begin(), first.end()).size(), 3u);
    EXPECT_EQ((List{randomizer.GetRandomIndex(), randomizer.GetRandomIndex(), randomizer.GetRandomIndex()}), first);
}

TEST(CallbackCache, CallsEachOnceAndThenForgets) {
    CallbackCache<int> cache;
    int sum = 0;
    const Engine::Action<int> add([&sum](int value) { sum += value; });
    cache.AddCallback("key", add);
    cache.AddCallback("key", add);
    EXPECT_TRUE(cache.Call("key", 5));
    EXPECT_FALSE(cache.Call("key", 5));
    EXPECT_EQ(sum, 5);
}

TEST(StringExtension, ShortensNumbers) {
    const std::pair<const char*, const char*> cases[] = {
        {"999", "999"},
        {"1000", "1k"},
        {"1234", "1.2k"},
        {"1050", "1k"},
        {"12500", "12.5k"},
        {"123456", "123k"},
        {"1234567", "1.2M"},
        {"100000000", "100M"},
        {"buy 25000!", "buy 25k!"},
        {"", ""},
    };
    for (const auto& [text, expected] : cases) EXPECT_EQ(StringExtension::GetShortNumberForm(text), expected);
}

TEST(StringExtension, ParsesOnlyWholeNumbersAndTexts) {
    EXPECT_EQ(StringExtension::ParseInt(" -12 "), -12);
    EXPECT_EQ(StringExtension::ParseInt("12a", 7), 7);
    EXPECT_EQ(StringExtension::ParseInt("99999999999", 7), 7);
    EXPECT_EQ(StringExtension::ParseFloat("1.5"), 1.5f);
    EXPECT_EQ(StringExtension::ParseFloat("1,5", 7), 7);
    EXPECT_EQ(StringExtension::ParseUShort("-1", 7), 7);
    EXPECT_EQ(Vector2i::Parse(Vector2i{3, -4}.ToString()), (Vector2i{3, -4}));
    EXPECT_EQ(Vector2i::Parse("1 2 3"), Vector2i());
    EXPECT_EQ(StringExtension::PascalToSnakeCase("PlayerDataX"), "player_data_x");
}

TEST(TimeSpanExtension, WritesClocks) {
    const TimeSpan long_ = TimeSpan::FromSeconds(2 * 86400 + 3 * 3600 + 4 * 60 + 5);
    EXPECT_EQ(TimeSpanExtension::ToHHMMSS(long_), "03:04:05");
    EXPECT_EQ(TimeSpanExtension::ToHHMMSS(-long_), "00:00:00");
    EXPECT_EQ(TimeSpanExtension::ToTimerString(TimeSpan::FromSeconds(3907)), "65:07");
    EXPECT_EQ(TimeSpanExtension::ToShortTimeString(long_), "51:04:05");
}

TEST(ColorExtension, MeasuresAndPacks) {
    EXPECT_EQ(ColorExtension::GetHue({0, 1, 0}), 120);
    EXPECT_EQ(ColorExtension::GetHue({1, 1, 0}), 60);
    EXPECT_EQ(ColorExtension::GetHue({0.4f, 0.4f, 0.4f}), 0);
    EXPECT_EQ(ColorExtension::ToHex(Color::Hex(0x123456)), "#123456FF");
    EXPECT_EQ(Color32Extension::ToInt(Color()), -1);
    EXPECT_EQ(Color32Extension::ToUInt(Color32Extension::ToColor32(0x80123456)), 0x80123456u);
    EXPECT_EQ(Color32Extension::Shift({250, 5, 0, 7}, 10), Color32(255, 15, 10, 7));
}

TEST(NumericExtension, CutsTowardsZero) {
    EXPECT_FLOAT_EQ(NumericExtension::Cut(1.29f, 1), 1.2f);
    EXPECT_FLOAT_EQ(NumericExtension::Cut(-1.29f, 1), -1.2f);
    EXPECT_TRUE(NumericExtension::IsOdd(-3));
}
