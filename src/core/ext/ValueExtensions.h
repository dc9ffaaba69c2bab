#pragma once

#include <cmath>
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

    // "3  4", and back; (0, 0) for a text that is no such pair.
    std::string ToString() const { return std::to_string(x) + "  " + std::to_string(y); }
    static Vector2i Parse(std::string_view text);
};

// Operations on colours; hue in degrees, the others from 0 to 1.
struct ColorExtension {
    using Color = Engine::Color;

    static Color RandomColor();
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
    // 0xAARRGGBB
    static uint32_t ToUInt(Color c);
    static int32_t ToInt(Color c) { return static_cast<int32_t>(ToUInt(c)); }
    static Color FromUInt(uint32_t packed);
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

    // Every long number in the text in short: 1234 is "1.2k", 1234567 is "1.2M". Nothing is rounded.
    static std::string GetShortNumberForm(std::string_view text);
    static std::string RemoveChars(std::string text, char removeChar);
    static std::string RemoveCharsNewline(std::string text) { return RemoveChars(std::move(text), '\n'); }
    static std::string RemoveCharsWhiteSpace(std::string text) { return RemoveChars(std::move(text), ' '); }
    // All below the blank, except line feeds.
    static std::string RemoveCharsControl(std::string text);
    // "PlayerData" is "player_data".
    static std::string PascalToSnakeCase(std::string_view text);
    static std::string ReplaceLastOccurrence(std::string source, std::string_view find, std::string_view replace);
    // The default for a text that is no number; always with a decimal point.
    static float ParseFloat(std::string_view text, float defaultValue = 0);
    static int ParseInt(std::string_view text, int defaultValue = 0);
    static uint16_t ParseUShort(std::string_view text, uint16_t defaultValue = 0);
};

}  // namespace Modules::General
