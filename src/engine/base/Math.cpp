/*
 * Does the geometry for vectors, quaternions, matrices and rectangles, with a few helpers for
 * plain numbers. Quaternion products and the 3x3 inverse are handed to glm through the converters
 * Glm and Ours. Callers give and get angles in degrees; radians appear only around the
 * trigonometric calls. No state is kept here, and SmoothDamp leaves its speed with the caller.
 */
#include "engine/base/Math.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>
#include <limits>

namespace Engine {

namespace {

glm::vec3 Glm(Vector3 v) { return {v.x, v.y, v.z}; }
// The glm constructor takes w first, while Quaternion keeps it last.
glm::quat Glm(Quaternion q) { return glm::quat(q.w, q.x, q.y, q.z); }
Vector3 Ours(glm::vec3 v) { return {v.x, v.y, v.z}; }
Quaternion Ours(glm::quat q) { return {q.x, q.y, q.z, q.w}; }

// Angles within rounding of a full turn read as 0, so that an untouched axis stays exactly untouched.
float PositiveAngle(float radians) {
    const float degrees = Repeat(radians * RadiansToDegrees, 360.0f);
    return degrees > 359.9995f || degrees < 0.0005f ? 0.0f : degrees;
}

}  // namespace

Vector2 Rotated(Vector2 v, float degrees) {
    const float c = std::cos(degrees * DegreesToRadians), s = std::sin(degrees * DegreesToRadians);
    return {v.x * c - v.y * s, v.x * s + v.y * c};
}

float AngleOf(Vector2 direction) { return std::atan2(direction.y, direction.x) * RadiansToDegrees; }

Quaternion Quaternion::AngleAxis(float degrees, Vector3 axis) {
    Quaternion turn = Ours(glm::angleAxis(degrees * DegreesToRadians, Glm(axis.Normalized())));
    if (std::abs(turn.w) < 1e-6f) turn.w = 0;  // half a turn is exact, so that figures turned round stay flat
    return turn;
}

Quaternion Quaternion::Euler(Vector3 degrees) {
    // The rightmost factor acts first. EulerAngles undoes exactly this order, so the two must
    // change together.
    return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Quaternion Quaternion::LookRotation(Vector3 forward, Vector3 up) {
    const Vector3 z = forward.Normalized();
    Vector3 x = Cross(up, z).Normalized();
    if (z == Vector3()) return {};
    // When up is parallel to forward the cross product vanishes and another up is taken: looking
    // along (0, 1, 0) it is (0, 0, -1), which gives x as (1, 0, 0).
    if (x == Vector3()) x = Cross(std::abs(z.y) > 0.9f ? Vector3(0, 0, -z.y) : Vector3(0, 1, 0), z).Normalized();
    const Vector3 y = Cross(z, x);
    return Ours(glm::quat_cast(glm::mat3(Glm(x), Glm(y), Glm(z)))).Normalized();
}

Vector3 Quaternion::EulerAngles() const {
    const Quaternion q = Normalized();
    const float sinX = Clamp(2 * (q.w * q.x - q.y * q.z), -1, 1);
    // With x at 90 degrees, y and z turn about the same axis and cannot be told apart, so y gets
    // the whole turn: (90, 30, 10) reads back as (90, 20, 0).
    if (std::abs(sinX) > 0.999999f) {
        return {PositiveAngle(std::copysign(Pi / 2, sinX)), PositiveAngle(2 * std::atan2(q.y, q.w)), 0};
    }
    return {PositiveAngle(std::asin(sinX)),
            PositiveAngle(std::atan2(2 * (q.w * q.y + q.x * q.z), 1 - 2 * (q.x * q.x + q.y * q.y))),
            PositiveAngle(std::atan2(2 * (q.w * q.z + q.x * q.y), 1 - 2 * (q.x * q.x + q.z * q.z)))};
}

Quaternion Quaternion::operator*(Quaternion o) const { return Ours(Glm(*this) * Glm(o)); }
Vector3 Quaternion::operator*(Vector3 v) const { return Ours(Glm(*this) * Glm(v)); }
Quaternion Quaternion::Inverse() const { return {-x, -y, -z, w}; }

Quaternion Quaternion::Normalized() const {
    const float length = std::sqrt(x * x + y * y + z * z + w * w);
    return length > 1e-6f ? Quaternion{x / length, y / length, z / length, w / length} : Quaternion{};
}

float Angle(Quaternion a, Quaternion b) {
    // q and -q are the same rotation, hence the absolute value; the limit of 1 keeps rounding from
    // making acos return NaN.
    const float dot = std::min(std::abs(a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w), 1.0f);
    // A single float step below 1 would already read as about 0.04 degrees.
    return dot > 0.9999999f ? 0.0f : 2 * std::acos(dot) * RadiansToDegrees;
}

Matrix Matrix::Compose(Vector3 position, Quaternion rotation, Vector3 scale) {
    if (rotation == Quaternion()) return {{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
    return {rotation * Vector3(scale.x, 0, 0), rotation * Vector3(0, scale.y, 0), rotation * Vector3(0, 0, scale.z),
            position};
}

Matrix Matrix::operator*(const Matrix& o) const {
    return {Direction(o.right), Direction(o.up), Direction(o.forward), Point(o.origin)};
}

Matrix Matrix::Inverse() const {
    // A flat object, scaled to nothing in depth, still has an inverse in its plane.
    const Vector3 depth = forward == Vector3() ? Cross(right, up).Normalized() : forward;
    const glm::mat3 axes(Glm(right), Glm(up), Glm(depth));
    if (std::abs(glm::determinant(axes)) < std::numeric_limits<float>::min()) return {{}, {}, {}, {}};
    const glm::mat3 inverse = glm::inverse(axes);
    // The origin has to come off before the axes are undone, so the new origin is the old one
    // taken through the inverse and negated.
    return {Ours(inverse[0]), Ours(inverse[1]), Ours(inverse[2]), -Ours(inverse * Glm(origin))};
}

Rect Matrix::Around(const Rect& area) const {
    const Vector2 center = Point(area.Center());
    // Absolute values add up the reach of both axes whatever their signs: a 4 by 2 area turned by
    // 90 degrees gets the halves 1 and 2.
    const Vector2 half((std::abs(right.x) * area.width + std::abs(up.x) * area.height) / 2,
                       (std::abs(right.y) * area.width + std::abs(up.y) * area.height) / 2);
    return Rect::FromMinMax(center - half, center + half);
}

Rect Rect::Around(const Rect& o) const {
    return FromMinMax({std::min(x, o.x), std::min(y, o.y)},
                      {std::max(x + width, o.x + o.width), std::max(y + height, o.y + o.height)});
}

bool Approximately(float a, float b) {
    // The second bound lets two zeros be equal, as their difference of 0 is not below a tolerance
    // of 0.
    return std::abs(b - a) <
           std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}
bool Approximately(Vector2 a, Vector2 b) { return (a - b).SquaredLength() < 1e-10f; }
bool Approximately(Vector3 a, Vector3 b) { return (a - b).SquaredLength() < 1e-10f; }
bool Approximately(Color a, Color b) {
    const Color d = a - b;
    return d.r * d.r + d.g * d.g + d.b * d.b + d.a * d.a < 1e-10f;
}

int RoundToInt(float value) { return static_cast<int>(std::nearbyint(value)); }

// floor goes down for negative values too, so -90 in 360 gives 270. A tiny negative value can
// round to length itself.
float Repeat(float value, float length) { return Clamp(value - std::floor(value / length) * length, 0, length); }

float DeltaAngle(float from, float to) {
    const float delta = Repeat(to - from, 360);
    return delta > 180 ? delta - 360 : delta;
}

float SmoothDamp(float from, float to, float& speed, float time, float seconds) {
    const float rate = 2 / std::max(time, 0.0001f);
    const float x = rate * seconds;
    // Stands in for exp(-x): at x = 0.2 it gives 0.8189 against 0.8187.
    const float decay = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    const float change = from - to;
    const float push = (speed + rate * change) * seconds;
    speed = (speed - rate * push) * decay;
    const float result = to + (change + push) * decay;
    // The result is returned while it is still on the starting side; once it reaches or passes the
    // target it stops there with no speed left.
    if ((to > from) != (result > to)) return result;
    speed = 0;
    return to;
}

}  // namespace Engine
