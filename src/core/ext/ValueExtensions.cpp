/*
 * Turns colours into hue, bytes or hex, durations into clock texts, and texts into numbers or
 * other texts. The number parsers share one template that takes a text as a whole or returns the
 * caller's default, and the grid point parser builds on them. Float colours reach hex through
 * Color32, whose constructor clamps and rounds them.
 */
#include "core/ext/ValueExtensions.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Format.h"
#include "engine/base/Random.h"

namespace Modules::General {

namespace {

bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Blanks around the number are allowed, other leftovers are not: " 12 " gives 12, "12abc" the
// fallback. So does a number out of range for T, such as 70000 for uint16_t.
template <class T>
T Parse(std::string_view text, T fallback) {
    constexpr std::string_view blanks = " \t\r\n\v\f";
    // For a text of blanks alone the search returns npos; the minimum turns that into the size, as
    // removing more is undefined.
    text.remove_prefix(std::min(text.find_first_not_of(blanks), text.size()));
    text = text.substr(0, text.find_last_not_of(blanks) + 1);
    // from_chars takes no leading plus, so it is dropped here; "+-5" keeps its plus and fails.
    if (text.starts_with('+') && text.size() > 1 && text[1] != '-') text.remove_prefix(1);
    T value{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    return error == std::errc() && end == text.data() + text.size() && !text.empty() ? value : fallback;
}

// One run of digits.
std::string Shortened(std::string_view digits) {
    const size_t count = digits.size();
    if (count <= 3) return std::string(digits);
    // 1234 keeps one digit and becomes "1.2k", 123456 keeps three and becomes "123k". A decimal
    // follows only one or two kept digits and is left out when it is 0, so 1034 gives "1k".
    const size_t kept = count - (count < 7 ? 3 : 6);
    std::string result(digits.substr(0, kept));
    if (kept <= 2 && digits[kept] != '0') (result += '.') += digits[kept];
    return result + (count > 6 ? "M" : "k");
}

}  // namespace

Vector2i Vector2i::Parse(std::string_view text) {
    std::vector<std::string_view> pieces;
    for (size_t from = text.find_first_not_of(' '); from != std::string_view::npos;
         from = text.find_first_not_of(' ', from)) {
        const size_t to = std::min(text.find(' ', from), text.size());
        pieces.push_back(text.substr(from, to - from));
        from = to;
    }
    // Any run of blanks separates the pieces. A piece that is no number becomes 0 by itself, so "3
    // x" gives (3, 0).
    if (pieces.size() != 2) return {};
    return {StringExtension::ParseInt(pieces[0]), StringExtension::ParseInt(pieces[1])};
}

Engine::Color ColorExtension::RandomColor() {
    Engine::Random& random = Engine::Random::Shared();
    const float r = random.Value(), g = random.Value(), b = random.Value();
    return {r, g, b};
}

float ColorExtension::GetBrightness(Color c) { return (std::max({c.r, c.g, c.b}) + std::min({c.r, c.g, c.b})) / 2; }

float ColorExtension::GetSaturation(Color c) {
    const float most = std::max({c.r, c.g, c.b}), least = std::min({c.r, c.g, c.b});
    // Greys leave here, since black or white would make the divisor 0. For (0.8, 0.4, 0.4) the
    // mean is 0.6, so the result is 0.4 / (2 - 1.2) = 0.5.
    if (Engine::Approximately(most, least)) return 0;
    return (most - least) / ((most + least) / 2 <= 0.5f ? most + least : 2 - most - least);
}

float ColorExtension::GetHue(Color c) {
    const float most = std::max({c.r, c.g, c.b}), range = most - std::min({c.r, c.g, c.b});
    if (Engine::Approximately(c.r, c.g) && Engine::Approximately(c.g, c.b)) return 0;
    // The largest channel sets the base, the other two the offset from it. (1, 0, 0.5) gives -0.5,
    // that is -30 degrees, which the return lifts to 330.
    const float sixth = Engine::Approximately(c.r, most)   ? (c.g - c.b) / range
                        : Engine::Approximately(c.g, most) ? (c.b - c.r) / range + 2
                                                           : (c.r - c.g) / range + 4;
    return sixth < 0 ? sixth * 60 + 360 : sixth * 60;
}

Engine::Color ColorExtension::Shift(Color c, float shift) {
    return {Engine::Clamp01(c.r + shift), Engine::Clamp01(c.g + shift), Engine::Clamp01(c.b + shift), c.a};
}

std::string ColorExtension::ToHex(Color c) { return Color32Extension::ToHex(c); }

Color32::Color32(Engine::Color c) {
    const auto byte = [](float channel) {
        // Clamping comes before the cast, so 1.5 becomes 255 instead of wrapping.
        return static_cast<uint8_t>(Engine::RoundToInt(Engine::Clamp01(channel) * 255));
    };
    *this = {byte(c.r), byte(c.g), byte(c.b), byte(c.a)};
}

Color32 Color32Extension::RandomColor() {
    const auto byte = [] { return static_cast<uint8_t>(Engine::Random::Shared().Range(0, 256)); };
    const uint8_t r = byte(), g = byte(), b = byte();
    return {r, g, b, 255};
}

Color32 Color32Extension::ToColor32(uint32_t word) {
    const auto byte = [word](int shift) { return static_cast<uint8_t>(word >> shift); };
    return {byte(16), byte(8), byte(0), byte(24)};
}

Color32 Color32Extension::Shift(Color32 c, uint8_t shift) {
    // The sum is an int, so 250 + 10 is cut to 255 instead of wrapping to 4.
    const auto lifted = [shift](uint8_t channel) { return static_cast<uint8_t>(std::min(channel + shift, 255)); };
    return {lifted(c.r), lifted(c.g), lifted(c.b), c.a};
}

std::string Color32Extension::ToHex(Color32 c) {
    return Engine::Format("#{0:X2}{1:X2}{2:X2}{3:X2}", int{c.r}, int{c.g}, int{c.b}, int{c.a});
}

std::string TimeSpanExtension::ToHHMMSS(Engine::TimeSpan span) {
    if (span.ticks <= 0) return "00:00:00";
    return Engine::Format("{0:D2}:{1:D2}:{2:D2}", span.Hours(), span.Minutes(), span.Seconds());
}
std::string TimeSpanExtension::ToHHMM(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00" : Engine::Format("{0:D2}:{1:D2}", span.Hours(), span.Minutes());
}
std::string TimeSpanExtension::ToMMSS(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00" : Engine::Format("{0:D2}:{1:D2}", span.Minutes(), span.Seconds());
}
std::string TimeSpanExtension::ToTimerString(Engine::TimeSpan span) {
    return Engine::Format("{0:D2}:{1:D2}", span.Hours() * 60 + span.Minutes(), span.Seconds());
}
std::string TimeSpanExtension::ToShortTimeString(Engine::TimeSpan span) {
    return Engine::Format("{0}:{1:D2}:{2:D2}", span.Days() * 24 + span.Hours(), span.Minutes(), span.Seconds());
}

std::string StringExtension::GetShortNumberForm(std::string_view text) {
    std::string result;
    for (size_t i = 0; i < text.size();) {
        size_t end = i;
        while (end < text.size() && IsDigit(text[end])) ++end;
        result += end > i ? Shortened(text.substr(i, end - i)) : std::string(1, text[i]);
        // A character that is no digit leaves end at i, so i + 1 moves the loop on. "1,234,567"
        // stays unchanged, because no run in it exceeds three digits.
        i = std::max(end, i + 1);
    }
    return result;
}

std::string StringExtension::RemoveChars(std::string text, char removeChar) {
    std::erase(text, removeChar);
    return text;
}

std::string StringExtension::RemoveCharsControl(std::string text) {
    // Without the cast, a signed char would make the bytes of non-ASCII UTF-8 text negative, and
    // they would be erased too.
    std::erase_if(text, [](char c) { return static_cast<unsigned char>(c) < ' ' && c != '\n'; });
    return text;
}

std::string StringExtension::PascalToSnakeCase(std::string_view text) {
    std::string result;
    for (const char c : text) {
        const bool isUpper = c >= 'A' && c <= 'Z';
        // Each capital after the start gets its own underscore: "HTTPServer" becomes
        // "h_t_t_p_server".
        if (isUpper && !result.empty()) result += UNDERSCORE_SYMBOL;
        result += isUpper ? static_cast<char>(c - 'A' + 'a') : c;
    }
    return result;
}

std::string StringExtension::ReplaceLastOccurrence(std::string source, std::string_view find,
                                                   std::string_view replace) {
    const size_t last = source.rfind(find);
    // An empty find matches at the end, so the replacement is appended.
    return last == std::string::npos ? source : source.replace(last, find.size(), replace);
}

float StringExtension::ParseFloat(std::string_view text, float defaultValue) { return Parse(text, defaultValue); }
int StringExtension::ParseInt(std::string_view text, int defaultValue) { return Parse(text, defaultValue); }
uint16_t StringExtension::ParseUShort(std::string_view text, uint16_t defaultValue) {
    return Parse(text, defaultValue);
}

}  // namespace Modules::General
