#include "engine/base/DateTime.h"

#include <fmt/format.h>

#include <array>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <ctime>
#include <stdexcept>

namespace Engine {

namespace {

using namespace std::chrono;

constexpr int64_t unixEpoch = 621'355'968'000'000'000;
constexpr int64_t maxTicks = DateTime::MaxValue().Ticks();

year_month_day Calendar(int64_t ticks) {
    return year_month_day(sys_days(
        days((ticks - unixEpoch) / TimeSpan::TicksPerDay - ((ticks - unixEpoch) % TimeSpan::TicksPerDay < 0 ? 1 : 0))));
}

int64_t Clamped(int64_t ticks) { return ticks < 0 ? 0 : ticks > maxTicks ? maxTicks : ticks; }

// Local time minus UTC, at an instant given in UTC.
int64_t OffsetAtUtc(int64_t ticks) {
    const time_t instant = static_cast<time_t>((ticks - unixEpoch) / TimeSpan::TicksPerSecond);
    tm local{};
    if (!localtime_r(&instant, &local)) return 0;
    return local.tm_gmtoff * TimeSpan::TicksPerSecond;
}

int64_t OffsetAtLocal(int64_t ticks) {
    const int64_t guess = OffsetAtUtc(ticks);
    return OffsetAtUtc(ticks - guess);
}

constexpr std::array months{"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};

std::optional<DateTime> Checked(int y, int mo, int d, int h, int mi, int s, DateTimeKind kind) {
    try {
        return DateTime(y, mo, d, h, mi, s, kind);
    } catch (const std::out_of_range&) {
        return std::nullopt;
    }
}

std::optional<DateTime> ParseHttp(const std::string& text) {
    int day = 0, year = 0, hour = 0, minute = 0, second = 0;
    char month[4] = {};
    if (std::sscanf(text.c_str(), "%*3c, %2d %3s %4d %2d:%2d:%2d GMT", &day, month, &year, &hour, &minute, &second) !=
        6)
        return std::nullopt;
    for (size_t i = 0; i < months.size(); ++i) {
        if (std::string_view(months[i]) == month)
            return Checked(year, static_cast<int>(i) + 1, day, hour, minute, second, DateTimeKind::Utc);
    }
    return std::nullopt;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    const double ticks = std::round(seconds * 1000) * 10'000;
    if (!(std::abs(ticks) < 9.2e18)) throw std::out_of_range("The time span is too long");
    return {static_cast<int64_t>(ticks)};
}

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) : kind(kind) {
    const year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                              std::chrono::day(static_cast<unsigned>(day)));
    const bool isNarrow = month == (month & 15) && day == (day & 31);  // wider numbers would wrap around
    if (year < 1 || year > 9999 || !isNarrow || !date.ok() || hour < 0 || hour > 23 || minute < 0 || minute > 59 ||
        second < 0 || second > 59)
        throw std::out_of_range("There is no such date");
    ticks = unixEpoch + sys_days(date).time_since_epoch().count() * TimeSpan::TicksPerDay +
            ((hour * 60 + minute) * 60 + second) * TimeSpan::TicksPerSecond;
}

DateTime DateTime::FromUnixSeconds(double seconds) {
    constexpr double farthest = 4e11;  // beyond the years 1 and 9999, and short of overflowing
    const double near = seconds > -farthest ? std::min(seconds, farthest) : -farthest;
    return DateTime(Clamped(unixEpoch + static_cast<int64_t>(near * TimeSpan::TicksPerSecond)), DateTimeKind::Utc);
}

double DateTime::UnixSeconds() const {
    return static_cast<double>(ToUtc().ticks - unixEpoch) / TimeSpan::TicksPerSecond;
}

std::optional<DateTime> DateTime::Parse(std::string_view input) {
    const std::string text(input);
    if (auto http = ParseHttp(text)) return http;
    int year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0, used = 0;
    if (std::sscanf(text.c_str(), "%4d-%2d-%2d%n", &year, &month, &day, &used) != 3) return std::nullopt;
    size_t at = static_cast<size_t>(used);
    if (at < text.size() && (text[at] == 'T' || text[at] == ' ')) {
        if (std::sscanf(text.c_str() + at + 1, "%2d:%2d:%2d%n", &hour, &minute, &second, &used) != 3)
            return std::nullopt;
        at += 1 + static_cast<size_t>(used);
    }
    double fraction = 0;
    if (at < text.size() && text[at] == '.') {
        double unit = 0.1;
        for (++at; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at, unit /= 10)
            fraction += (text[at] - '0') * unit;
    }
    const std::string zone = text.substr(at);
    auto result =
        Checked(year, month, day, hour, minute, second, zone.empty() ? DateTimeKind::Unspecified : DateTimeKind::Utc);
    if (!result) return result;
    result->ticks = Clamped(result->ticks + std::llround(fraction * TimeSpan::TicksPerSecond));
    if (zone.empty() || zone == "Z") return result;
    int zoneHours = 0, zoneMinutes = 0;
    if (std::sscanf(zone.c_str() + 1, "%2d:%2d", &zoneHours, &zoneMinutes) != 2 || (zone[0] != '+' && zone[0] != '-'))
        return std::nullopt;
    const int64_t offset = (zoneHours * 60 + zoneMinutes) * 60 * TimeSpan::TicksPerSecond;
    return DateTime(Clamped(result->ticks + (zone[0] == '+' ? -offset : offset)), DateTimeKind::Utc).ToLocal();
}

int DateTime::Year() const { return static_cast<int>(Calendar(ticks).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(Calendar(ticks).day())); }

DateTime DateTime::ToUtc() const {
    if (kind == DateTimeKind::Utc) return *this;
    return DateTime(Clamped(ticks - OffsetAtLocal(ticks)), DateTimeKind::Utc);
}

DateTime DateTime::ToLocal() const {
    if (kind == DateTimeKind::Local) return *this;
    return DateTime(Clamped(ticks + OffsetAtUtc(ticks)), DateTimeKind::Local);
}

// Two high bits carry the kind. A local time near either end of the range wraps below zero, as its UTC instant does.
int64_t DateTime::ToBinary() const {
    constexpr uint64_t ticksMask = 0x3fff'ffff'ffff'ffffull;
    if (kind != DateTimeKind::Local) return ticks | static_cast<int64_t>(static_cast<uint64_t>(kind) << 62);
    const int64_t utc = ticks - OffsetAtLocal(ticks);
    return static_cast<int64_t>((static_cast<uint64_t>(utc) & ticksMask) | 0x8000'0000'0000'0000ull);
}

DateTime DateTime::FromBinary(int64_t packed) {
    const auto bits = static_cast<uint64_t>(packed);
    int64_t ticks = static_cast<int64_t>(bits & 0x3fff'ffff'ffff'ffffull);
    if (bits >> 63) {
        if (ticks > 0x3fff'ffff'ffff'ffffll - TimeSpan::TicksPerDay) ticks -= 0x4000'0000'0000'0000ll;
        ticks += OffsetAtUtc(ticks);
        if (ticks < 0) ticks += TimeSpan::TicksPerDay;
        if (ticks < 0 || ticks > maxTicks) throw std::out_of_range("The number is no date");
        return DateTime(ticks, DateTimeKind::Local);
    }
    if (ticks > maxTicks) throw std::out_of_range("The number is no date");
    return DateTime(ticks, static_cast<DateTimeKind>(bits >> 62));
}

std::string DateTime::IsoText() const {
    std::string zone = kind == DateTimeKind::Utc ? "Z" : "";
    if (kind == DateTimeKind::Local) {
        const auto minutes = OffsetAtLocal(ticks) / (60 * TimeSpan::TicksPerSecond);
        zone = fmt::format("{}{:02}:{:02}", minutes < 0 ? '-' : '+', std::abs(minutes) / 60, std::abs(minutes) % 60);
    }
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}{}", Year(), Month(), Day(), Hour(), Minute(), Second(),
                       zone);
}

DateTime DateTime::operator+(TimeSpan span) const {
    int64_t sum = 0;
    if (__builtin_add_overflow(ticks, span.ticks, &sum) || sum < 0 || sum > maxTicks)
        throw std::out_of_range("The date leaves the range of years 1 to 9999");
    return DateTime(sum, kind);
}

}  // namespace Engine
