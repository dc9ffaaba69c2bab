#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <functional>
#include <limits>
#include <string>
#include <string_view>

#include "engine/base/DateTime.h"
#include "engine/base/Math.h"

namespace Modules::General {

// Small operations on vectors; none changes what it is given.
struct VectorExtension {
    using V2 = Engine::Vector2;
    using V3 = Engine::Vector3;

    static V2 ToVector2(V3 v) { return v.XY(); }
    static V3 ToVector3(V2 v) { return v; }
    static V3 Add(V3 a, V2 b) { return a + b; }
    static V2 Add(V2 a, V3 b) { return a + b.XY(); }
    static V3 Sub(V3 a, V2 b) { return a - b; }
    static V2 Sub(V2 a, V3 b) { return a - b.XY(); }
    static V3 Translate(V3 v, V3 offset) { return v + offset; }
    static V2 Translate(V2 v, V2 offset) { return v + offset; }
    static V3 Translate(V3 v, float dx, float dy, float dz) { return v + V3(dx, dy, dz); }
    static V3 Translate(V2 v, float dx, float dy, float dz) { return ToVector3(v) + V3(dx, dy, dz); }
    static V2 Translate(V2 v, float dx, float dy) { return v + V2(dx, dy); }
    static V3 SetX(V3 v, float x) { return {x, v.y, v.z}; }
    static V3 SetY(V3 v, float y) { return {v.x, y, v.z}; }
    static V3 SetZ(V3 v, float z) { return {v.x, v.y, z}; }
    static V2 SetX(V2 v, float x) { return {x, v.y}; }
    static V2 SetY(V2 v, float y) { return {v.x, y}; }
    static V3 FlipX(V3 v) { return {-v.x, v.y, v.z}; }
    static V3 FlipY(V3 v) { return {v.x, -v.y, v.z}; }
    static V3 FlipZ(V3 v) { return {v.x, v.y, -v.z}; }
    static V2 FlipX(V2 v) { return {-v.x, v.y}; }
    static V2 FlipY(V2 v) { return {v.x, -v.y}; }
    // Every component differs by less than epsilon. The default one asks for equality.
    static bool CompareTo(V3 a, V3 b, float epsilon = std::numeric_limits<float>::denorm_min()) {
        return std::abs(a.x - b.x) < epsilon && std::abs(a.y - b.y) < epsilon && std::abs(a.z - b.z) < epsilon;
    }
    static V3 Clamp(V3 v, float a, float b) {
        return {Engine::Clamp(v.x, a, b), Engine::Clamp(v.y, a, b), Engine::Clamp(v.z, a, b)};
    }
    static V2 Clamp(V2 v, float a, float b) { return {Engine::Clamp(v.x, a, b), Engine::Clamp(v.y, a, b)}; }
};

// A point of a grid.
struct Vector2i {
    int x = 0;
    int y = 0;

    Engine::Vector3 ConvertToV3() const { return {static_cast<float>(x), static_cast<float>(y), 0}; }
    // Steps along the grid.
    static int Distance(Vector2i p, Vector2i q) { return std::abs(p.x - q.x) + std::abs(p.y - q.y); }
    Vector2i operator+(Vector2i o) const { return {x + o.x, y + o.y}; }
    bool operator==(const Vector2i&) const = default;
    static const Vector2i zero, one, left, right, up, down;

    // "3  4", and back; (0, 0) for a text that is no such pair.
    std::string ToString() const { return std::to_string(x) + "  " + std::to_string(y); }
    static Vector2i Parse(std::string_view text);
};
inline constexpr Vector2i Vector2i::zero{0, 0};
inline constexpr Vector2i Vector2i::one{1, 1};
inline constexpr Vector2i Vector2i::left{-1, 0};
inline constexpr Vector2i Vector2i::right{1, 0};
inline constexpr Vector2i Vector2i::up{0, 1};
inline constexpr Vector2i Vector2i::down{0, -1};

// A colour of four bytes.
struct Color32 {
    uint8_t r = 0;
    uint8_t g = 0;
    uint8_t b = 0;
    uint8_t a = 0;

    Color32() = default;
    constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a) : r(r), g(g), b(b), a(a) {}
    // Clamped and rounded.
    Color32(Engine::Color c);
    operator Engine::Color() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
    bool operator==(const Color32&) const = default;
};

// Operations on colours; hue in degrees, the others from 0 to 1.
struct ColorExtension {
    using Color = Engine::Color;

    static Color RandomColor();
    static Color Set(Color, float r, float g, float b, float a) { return {r, g, b, a}; }
    static Color SetR(Color c, float r) { return {r, c.g, c.b, c.a}; }
    static Color SetG(Color c, float g) { return {c.r, g, c.b, c.a}; }
    static Color SetB(Color c, float b) { return {c.r, c.g, b, c.a}; }
    static Color SetA(Color c, float a) { return c.WithAlpha(a); }
    static float GetBrightness(Color c);
    static float GetSaturation(Color c);
    static float GetHue(Color c);
    // All but alpha, clamped.
    static Color Shift(Color c, float shift);
    // "#RRGGBBAA"
    static std::string ToHex(Color c);
};

struct Color32Extension {
    static Color32 RandomColor();
    static Color32 Set(Color32, uint8_t r, uint8_t g, uint8_t b, uint8_t a) { return {r, g, b, a}; }
    static Color32 SetR(Color32 c, uint8_t r) { return {r, c.g, c.b, c.a}; }
    static Color32 SetG(Color32 c, uint8_t g) { return {c.r, g, c.b, c.a}; }
    static Color32 SetB(Color32 c, uint8_t b) { return {c.r, c.g, b, c.a}; }
    static Color32 SetA(Color32 c, uint8_t a) { return {c.r, c.g, c.b, a}; }
    // 0xAARRGGBB
    static uint32_t ToUInt(Color32 c) { return uint32_t{c.a} << 24 | uint32_t{c.r} << 16 | uint32_t{c.g} << 8 | c.b; }
    static int32_t ToInt(Color32 c) { return static_cast<int32_t>(ToUInt(c)); }
    static Color32 ToColor32(uint32_t word);
    static float GetBrightness(Color32 c) { return ColorExtension::GetBrightness(c); }
    static float GetHue(Color32 c) { return ColorExtension::GetHue(c); }
    static float GetSaturation(Color32 c) { return ColorExtension::GetSaturation(c); }
    static Color32 Shift(Color32 c, uint8_t shift);
    static std::string ToHex(Color32 c);
};

struct NumericExtension {
    // The lower bound is tested first.
    template <class T>
    static T Clamp(T value, T min, T max) {
        return value < min ? min : value <= max ? value : max;
    }
    // Cut, not rounded, to so many decimals.
    static float Cut(float value, int tail) {
        const float power = std::pow(10.0f, static_cast<float>(tail));
        return std::trunc(value * power) / power;
    }
    static bool IsEven(int value) { return (value & 1) == 0; }
    static bool IsOdd(int value) { return (value & 1) != 0; }
};

struct RectExtension {
    static Engine::Rect ScaleSizeBy(const Engine::Rect& rect, float scale) {
        return ScaleSizeBy(rect, scale, rect.Center());
    }
    static Engine::Rect ScaleSizeBy(const Engine::Rect& rect, float scale, Engine::Vector2 pivot) {
        return Engine::Rect::FromMinMax(pivot + (rect.Min() - pivot) * scale, pivot + (rect.Max() - pivot) * scale);
    }
};

// Durations as clocks. The first three show zeros for a duration that is over, and none shows whole days.
struct TimeSpanExtension {
    static std::string ToHHMMSS(Engine::TimeSpan span);
    static std::string ToHHMM(Engine::TimeSpan span);
    static std::string ToMMSS(Engine::TimeSpan span);
    // "65:07" for an hour, five minutes and seven seconds.
    static std::string ToTimerString(Engine::TimeSpan span);
    // "51:04:05": all hours, also those of whole days.
    static std::string ToShortTimeString(Engine::TimeSpan span);
};

struct StringExtension {
    static constexpr char UNDERSCORE_SYMBOL = '_';
    static constexpr int STANDARD_VARIABLE_NAME_MAX_WORDS_COUNT = 5;
    static constexpr char ASCII_NL = '\n';
    static constexpr char ASCII_WS = ' ';

    static bool IsNullOrEmpty(std::string_view text) { return text.empty(); }

    // Every long number in the text in short: 1234 is "1.2k", 1234567 is "1.2M". Nothing is rounded.
    static std::string GetShortNumberForm(std::string_view text);
    static std::string RemoveChars(std::string text, char removeChar);
    static std::string RemoveCharsNewline(std::string text) { return RemoveChars(std::move(text), ASCII_NL); }
    static std::string RemoveCharsWhiteSpace(std::string text) { return RemoveChars(std::move(text), ASCII_WS); }
    // All below the blank, except line feeds.
    static std::string RemoveCharsControl(std::string text);
    // "PlayerData" is "player_data".
    static std::string PascalToSnakeCase(std::string_view text);
    static std::string ReplaceLastOccurrence(std::string source, std::string_view find, std::string_view replace);
    // The default for a text that is no number; always with a decimal point.
    static float ParseFloat(std::string_view text, float defaultValue = 0);
    static int ParseInt(std::string_view text, int defaultValue = 0);
    static uint16_t ParseUShort(std::string_view text, uint16_t defaultValue = 0);
    // The first and the last character that satisfies the predicate; -1 when none does.
    template <class F>
    static int IndexOf(std::string_view text, F predicate) {
        const auto found = std::find_if(text.begin(), text.end(), predicate);
        return found == text.end() ? -1 : static_cast<int>(found - text.begin());
    }
    template <class F>
    static int LastIndexOf(std::string_view text, F predicate) {
        return static_cast<int>(text.rend() - std::find_if(text.rbegin(), text.rend(), predicate)) - 1;
    }
};

}  // namespace Modules::General

template <>
struct std::hash<Modules::General::Vector2i> {
    size_t operator()(Modules::General::Vector2i point) const { return static_cast<size_t>(point.x ^ point.y); }
};
