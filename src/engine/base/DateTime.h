#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// A length of time in ticks of 100 nanoseconds.
struct TimeSpan {
    static constexpr int64_t TicksPerSecond = 10'000'000;
    static constexpr int64_t TicksPerDay = 86'400 * TicksPerSecond;

    int64_t ticks = 0;

    static constexpr TimeSpan FromTicks(int64_t ticks) { return {ticks}; }
    // To the nearest millisecond.
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86'400); }

    double TotalSeconds() const { return static_cast<double>(ticks) / TicksPerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86'400; }
    // The parts of the length; all carry its sign.
    int Days() const { return static_cast<int>(ticks / TicksPerDay); }
    int Hours() const { return static_cast<int>(ticks / (3600 * TicksPerSecond) % 24); }
    int Minutes() const { return static_cast<int>(ticks / (60 * TicksPerSecond) % 60); }
    int Seconds() const { return static_cast<int>(ticks / TicksPerSecond % 60); }

    constexpr TimeSpan operator+(TimeSpan o) const { return {ticks + o.ticks}; }
    constexpr TimeSpan operator-(TimeSpan o) const { return {ticks - o.ticks}; }
    constexpr TimeSpan operator-() const { return {-ticks}; }
    auto operator<=>(const TimeSpan&) const = default;
};

enum class DateTimeKind { Unspecified = 0, Utc = 1, Local = 2 };

// A point in time between the years 1 and 9999, with a note of whose clock it was read from.
// Comparing looks at the ticks alone.
class DateTime {
public:
    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t ticks, DateTimeKind kind = DateTimeKind::Unspecified)
        : ticks(ticks), kind(kind) {}
    // Throws std::out_of_range for a date that does not exist.
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
             DateTimeKind kind = DateTimeKind::Unspecified);

    static constexpr DateTime MinValue() { return DateTime(0); }
    static constexpr DateTime MaxValue() { return DateTime(3'155'378'975'999'999'999); }
    static DateTime FromUnixSeconds(double seconds);
    // The ISO form with or without a time, a zone or fractions, and the form of the HTTP Date header. "Z" gives a UTC
    // time, another zone ("+02:00") the same instant in local time.
    static std::optional<DateTime> Parse(std::string_view text);

    constexpr int64_t Ticks() const { return ticks; }
    DateTimeKind Kind() const { return kind; }
    double UnixSeconds() const;
    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const { return static_cast<int>(ticks / (3600 * TimeSpan::TicksPerSecond) % 24); }
    int Minute() const { return static_cast<int>(ticks / (60 * TimeSpan::TicksPerSecond) % 60); }
    int Second() const { return static_cast<int>(ticks / TimeSpan::TicksPerSecond % 60); }
    // 0 is Sunday.
    int DayOfWeek() const { return static_cast<int>((ticks / TimeSpan::TicksPerDay + 1) % 7); }
    // Midnight of the same day.
    DateTime Date() const { return DateTime(ticks - ticks % TimeSpan::TicksPerDay, kind); }
    TimeSpan TimeOfDay() const { return {ticks % TimeSpan::TicksPerDay}; }

    // An unspecified time is taken for the other kind and converted; results stay within the range.
    DateTime ToUtc() const;
    DateTime ToLocal() const;
    DateTime WithKind(DateTimeKind other) const { return DateTime(ticks, other); }

    // The packed 64-bit form: ticks and kind; a local time travels as its UTC instant.
    int64_t ToBinary() const;
    // Throws std::out_of_range for a number that is no time.
    static DateTime FromBinary(int64_t packed);

    // "2026-12-31T10:15:30", in whole seconds, with a "Z" for UTC or the zone of a local time.
    std::string IsoText() const;

    // Throw std::out_of_range when the result leaves the range.
    DateTime operator+(TimeSpan span) const;
    DateTime operator-(TimeSpan span) const { return *this + -span; }
    DateTime& operator+=(TimeSpan span) { return *this = *this + span; }
    TimeSpan operator-(DateTime other) const { return {ticks - other.ticks}; }
    bool operator==(DateTime other) const { return ticks == other.ticks; }
    auto operator<=>(DateTime other) const { return ticks <=> other.ticks; }

private:
    int64_t ticks = 0;
    DateTimeKind kind = DateTimeKind::Unspecified;
};

}  // namespace Engine
