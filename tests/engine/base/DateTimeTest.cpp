/*
 * Checks packing, parsing, formatting and calendar arithmetic of date times under a fixed time
 * zone. The fixture sets the zone of the whole process before each test, so local results do not
 * depend on the machine, and one test changes it midway to imitate travel. Equality compares the
 * ticks and not the kind, which is why the kind is checked separately.
 */
#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>

#include "engine/base/DateTime.h"

using namespace Engine;

namespace {

// One hour east of UTC, two in summer.
class DateTimeTest : public testing::Test {
protected:
    DateTimeTest() { MoveTo("CET-1CEST,M3.5.0,M10.5.0/3"); }
    static void MoveTo(const char* zone) {
        setenv("TZ", zone, 1);
        // The C library takes over the changed variable here; without it, conversions could go on
        // using the previous zone.
        tzset();
    }
};

TEST_F(DateTimeTest, PackedFormKeepsTicksAndKind) {
    const DateTime utc(2026, 7, 1, 12, 0, 0, DateTimeKind::Utc);
    const DateTime local(2026, 7, 1, 14, 0, 0, DateTimeKind::Local);
    const DateTime plain(2026, 7, 1, 12, 0, 0);
    EXPECT_EQ(plain.ToBinary(), plain.Ticks());
    EXPECT_EQ(utc.ToBinary(), utc.Ticks() + (int64_t(1) << 62));
    // Local times are packed as UTC ticks with the sign bit set: 14:00 in summer is 12:00 UTC, the
    // same ticks as in the line above.
    EXPECT_EQ(local.ToBinary(), utc.Ticks() + std::numeric_limits<int64_t>::min());
    for (const DateTime time : {utc, local, plain, DateTime::MinValue(), DateTime::MaxValue(),
                                DateTime::MinValue().WithKind(DateTimeKind::Local)}) {
        EXPECT_EQ(DateTime::FromBinary(time.ToBinary()), time);
        EXPECT_EQ(DateTime::FromBinary(time.ToBinary()).Kind(), time.Kind());
    }

    // The same instant after a journey.
    const int64_t packed = local.ToBinary();
    MoveTo("EST5");
    // Noon UTC is 7:00 five hours to the west. The packed value holds the instant, not the clock
    // reading.
    EXPECT_EQ(DateTime::FromBinary(packed), DateTime(2026, 7, 1, 7));
    EXPECT_THROW(DateTime::FromBinary(DateTime::MaxValue().Ticks() + 1), std::out_of_range);
}

TEST_F(DateTimeTest, ReadsAndWritesTexts) {
    const auto utc = [](int hour, int minute) { return DateTime(2026, 1, 2, hour, minute, 5, DateTimeKind::Utc); };
    // Texts with an offset become local times of the same instant: 03:04 at +02:30 is 00:34 UTC. Z
    // and GMT give UTC, and a bare date has no kind.
    const std::pair<const char*, DateTime> cases[] = {
        {"2026-01-02T03:04:05Z", utc(3, 4)},
        {"2026-01-02 03:04:05.250Z", utc(3, 4) + TimeSpan::FromSeconds(0.25)},
        {"2026-01-02T03:04:05+02:30", utc(0, 34).ToLocal()},
        {"2026-01-02T03:04:05-01:00", utc(4, 4).ToLocal()},
        {"Fri, 02 Jan 2026 03:04:05 GMT", utc(3, 4)},
        {"2026-01-02", DateTime(2026, 1, 2)},
    };
    for (const auto& [text, expected] : cases) {
        const auto time = DateTime::Parse(text);
        ASSERT_TRUE(time) << text;
        EXPECT_EQ(*time, expected) << text;
        EXPECT_EQ(time->Kind(), expected.Kind()) << text;
        // The ISO text leaves out fractions of a second, so they are cut from the expected time as
        // well; this matters for the case with .250.
        EXPECT_EQ(DateTime::Parse(time->IsoText())->ToUtc(),
                  (*time - TimeSpan{time->Ticks() % TimeSpan::TicksPerSecond}).ToUtc());
    }
    // Includes well-formed texts with impossible values, such as February 29 in 2026, which is not
    // a leap year.
    for (const char* text : {"", "soon", "2026-13-01", "2026-02-29", "2026-01-02T25:00:00Z", "2026-01-02T03:04:05 CET",
                             "Fri, 02 Foo 2026 03:04:05 GMT", "9999999999"}) {
        EXPECT_FALSE(DateTime::Parse(text)) << text;
    }
    EXPECT_EQ(DateTime(2026, 7, 1, 12, 0, 0, DateTimeKind::Local).IsoText(), "2026-07-01T12:00:00+02:00");
}

TEST_F(DateTimeTest, CalendarAndLimits) {
    const DateTime leap(2024, 2, 29, 23, 59, 59);
    const DateTime next = leap + TimeSpan::FromSeconds(1);
    EXPECT_EQ(next, DateTime(2024, 3, 1));
    // Days count from Sunday as 0, so this Friday is 5.
    EXPECT_EQ(next.DayOfWeek(), 5);
    EXPECT_EQ(leap.Date(), DateTime(2024, 2, 29));
    // The span contains February 29 of 2024, hence 366 days.
    EXPECT_EQ((next - DateTime(2023, 3, 1)).Days(), 366);
    EXPECT_EQ(DateTime::MaxValue().Year(), 9999);
    EXPECT_EQ(DateTime::FromUnixSeconds(0), DateTime(1970, 1, 1));
    EXPECT_EQ(DateTime::FromUnixSeconds(1e300), DateTime::MaxValue());
    EXPECT_THROW(DateTime::MaxValue() + TimeSpan{1}, std::out_of_range);
    EXPECT_THROW(DateTime::MinValue() - TimeSpan{1}, std::out_of_range);
    // 257 would turn into 1, a valid month, if it were cut down to a byte before the check.
    EXPECT_THROW(DateTime(2026, 257, 1), std::out_of_range);
    // Clamped, not thrown: converting the ends of the range is common, since they stand for "never" and "always".
    EXPECT_EQ(DateTime::MinValue().ToUtc(), DateTime::MinValue());
    EXPECT_EQ(DateTime::MaxValue().WithKind(DateTimeKind::Utc).ToLocal(), DateTime::MaxValue());
}

}  // namespace
