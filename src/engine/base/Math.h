#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace Engine {

constexpr float Pi = 3.14159265358979f;
constexpr float DegreesToRadians = Pi / 180.0f;
constexpr float RadiansToDegrees = 180.0f / Pi;

struct Vector2 {
    float x = 0;
    float y = 0;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator*(Vector2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    constexpr Vector2& operator*=(float f) { return *this = *this * f; }
    // Exact; see Approximately for the forgiving test.
    constexpr bool operator==(const Vector2&) const = default;

    float Length() const { return std::sqrt(x * x + y * y); }
    constexpr float SquaredLength() const { return x * x + y * y; }
    // Zero for a vector that is too short to have a direction.
    Vector2 Normalized() const {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector2();
    }

    template <class Visitor>
    void Fields(Visitor& visit) {
        visit("x", x);
        visit("y", y);
    }
};
constexpr Vector2 operator*(float f, Vector2 v) { return v * f; }
constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
// Counter-clockwise, in degrees.
Vector2 Rotated(Vector2 v, float degrees);
// The angle of a direction against the x axis, in degrees from -180 to 180.
float AngleOf(Vector2 direction);

struct Vector3 {
    float x = 0;
    float y = 0;
    float z = 0;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
    constexpr Vector3(Vector2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

    constexpr Vector2 XY() const { return {x, y}; }
    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator*(Vector3 o) const { return {x * o.x, y * o.y, z * o.z}; }
    constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    constexpr Vector3& operator*=(float f) { return *this = *this * f; }
    constexpr bool operator==(const Vector3&) const = default;

    float Length() const { return std::sqrt(x * x + y * y + z * z); }
    constexpr float SquaredLength() const { return x * x + y * y + z * z; }
    Vector3 Normalized() const {
        const float length = Length();
        return length > 1e-5f ? *this / length : Vector3();
    }

    template <class Visitor>
    void Fields(Visitor& visit) {
        visit("x", x);
        visit("y", y);
        visit("z", z);
    }
};
constexpr Vector3 operator*(float f, Vector3 v) { return v * f; }
constexpr float Dot(Vector3 a, Vector3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector3 a, Vector3 b) { return (a - b).Length(); }

struct Quaternion {
    float x = 0;
    float y = 0;
    float z = 0;
    float w = 1;

    // Degrees, turned about z first, then x, then y.
    static Quaternion Euler(Vector3 degrees);
    static Quaternion AngleAxis(float degrees, Vector3 axis);
    static Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});

    // Each from 0 to 360. A figure facing the other way reads as (0, 180, z).
    Vector3 EulerAngles() const;
    Quaternion operator*(Quaternion o) const;
    Vector3 operator*(Vector3 v) const;
    Quaternion Inverse() const;
    // No rotation for one that has no length.
    Quaternion Normalized() const;
    constexpr bool operator==(const Quaternion&) const = default;

    template <class Visitor>
    void Fields(Visitor& visit) {
        visit("x", x);
        visit("y", y);
        visit("z", z);
        visit("w", w);
    }
};
// Degrees between two rotations.
float Angle(Quaternion a, Quaternion b);

struct Rect;

// An affine transformation: three columns and an origin.
struct Matrix {
    Vector3 right{1, 0, 0};
    Vector3 up{0, 1, 0};
    Vector3 forward{0, 0, 1};
    Vector3 origin;

    static Matrix Compose(Vector3 position, Quaternion rotation, Vector3 scale);

    Matrix operator*(const Matrix& o) const;
    Vector3 Point(Vector3 p) const { return right * p.x + up * p.y + forward * p.z + origin; }
    Vector2 Point(Vector2 p) const {
        return {right.x * p.x + up.x * p.y + origin.x, right.y * p.x + up.y * p.y + origin.y};
    }
    Vector3 Direction(Vector3 d) const { return right * d.x + up * d.y + forward * d.z; }
    // Collapsed axes give a matrix that maps everything on them to zero.
    Matrix Inverse() const;
    // The smallest upright rectangle around a transformed one.
    Rect Around(const Rect& area) const;
    // Negative when x and y are mirrored.
    float Determinant2D() const { return right.x * up.y - right.y * up.x; }
    constexpr bool operator==(const Matrix&) const = default;
};

struct Rect {
    float x = 0;
    float y = 0;
    float width = 0;
    float height = 0;

    constexpr Rect() = default;
    constexpr Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
    static constexpr Rect FromMinMax(Vector2 min, Vector2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    constexpr Vector2 Min() const { return {x, y}; }
    constexpr Vector2 Max() const { return {x + width, y + height}; }
    constexpr Vector2 Size() const { return {width, height}; }
    constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
    constexpr bool Overlaps(const Rect& o) const {
        return o.x < x + width && x < o.x + o.width && o.y < y + height && y < o.y + o.height;
    }
    // The smallest rectangle around both.
    Rect Around(const Rect& o) const;
    constexpr bool operator==(const Rect&) const = default;

    template <class Visitor>
    void Fields(Visitor& visit) {
        visit("x", x);
        visit("y", y);
        visit("width", width);
        visit("height", height);
    }
};

// Channels from 0 to 1, not premultiplied.
struct Color {
    float r = 1;
    float g = 1;
    float b = 1;
    float a = 1;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}
    // 0xRRGGBB
    static constexpr Color Hex(uint32_t rgb, float a = 1) {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, a};
    }

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color operator*(float f) const { return {r * f, g * f, b * f, a * f}; }
    constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
    constexpr bool operator==(const Color&) const = default;
};

constexpr float Clamp(float value, float low, float high) { return value < low ? low : value > high ? high : value; }
constexpr float Clamp01(float value) { return Clamp(value, 0, 1); }
// The factor is clamped to 0..1; LerpUnclamped takes any.
template <class T>
constexpr T LerpUnclamped(T a, T b, float factor) {
    return a + (b - a) * factor;
}
template <class T>
constexpr T Lerp(T a, T b, float factor) {
    return LerpUnclamped(a, b, Clamp01(factor));
}
// Equal within a millionth of the larger one.
bool Approximately(float a, float b);
// Squared distance below 1e-10.
bool Approximately(Vector2 a, Vector2 b);
bool Approximately(Vector3 a, Vector3 b);
bool Approximately(Color a, Color b);
// Halves go to the even neighbour.
int RoundToInt(float value);
// The value wrapped into 0..length.
float Repeat(float value, float length);
// The shorter way from one angle to another, in degrees from -180 to 180.
float DeltaAngle(float from, float to);
// Comes to the target in about the given time, without a jerk and without passing it; keeps the speed between calls.
float SmoothDamp(float from, float to, float& speed, float time, float seconds);

}  // namespace Engine
