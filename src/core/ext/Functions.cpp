#include "core/ext/Functions.h"

#include <cmath>

namespace Modules {

namespace {

template <class F>
std::vector<Engine::Vector3> Sample(int count, F point) {
    std::vector<Engine::Vector3> points;
    for (int i = 1; i <= count; ++i) points.push_back(point(static_cast<float>(i) / static_cast<float>(count)));
    return points;
}

}  // namespace

Engine::Vector3 Bezier::GetQuadraticPoint(Point start, Point end, Point pivot, float t) {
    const float u = 1 - t;
    return u * u * start + 2 * u * t * pivot + t * t * end;
}

Engine::Vector3 Bezier::GetCubicPoint(Point start, Point end, Point pivot1, Point pivot2, float t) {
    const float u = 1 - t;
    return u * u * u * start + 3 * u * u * t * pivot1 + 3 * u * t * t * pivot2 + t * t * t * end;
}

std::vector<Engine::Vector3> Bezier::GetLinearCurve(Point start, Point end, int pointsCount) {
    return Sample(pointsCount, [=](float t) { return GetLinearPoint(start, end, t); });
}

std::vector<Engine::Vector3> Bezier::GetQuadraticCurve(Point start, Point end, Point pivot, int pointsCount) {
    return Sample(pointsCount, [=](float t) { return GetQuadraticPoint(start, end, pivot, t); });
}

std::vector<Engine::Vector3> Bezier::GetQuadraticCurve(Point start, Point end, float curviness, int pointsCount) {
    const Point middle = start + (end - start) / 2;
    const Engine::Vector2 way = middle.XY() - end.XY();
    if (curviness == 0 || way == Engine::Vector2()) return GetLinearCurve(start, end, pointsCount);
    const float bend = Engine::Distance(start, end) * 0.5f * curviness / way.Length();
    return GetQuadraticCurve(start, end, {middle.x - bend * way.y, middle.y + bend * way.x, 0}, pointsCount);
}

std::vector<Engine::Vector3> Bezier::GetCubicCurve(Point start, Point end, Point pivot1, Point pivot2, int points) {
    if (Engine::Approximately(pivot1, pivot2)) return GetQuadraticCurve(start, end, pivot1, points);
    return Sample(points, [=](float t) { return GetCubicPoint(start, end, pivot1, pivot2, t); });
}

std::vector<float> CubicFunction::Solutions(float a, float b, float c, float d) {
    const float p = b / a;
    const float q = (p * p - 3 * c / a) / 9;
    const float r = (2 * p * p * p - 9 * p * (c / a) + 27 * d / a) / 54;
    if (r * r < q * q * q) {
        constexpr float third = 2.0943952f;
        const float angle = std::acos(r / std::sqrt(q * q * q)) / 3;
        const auto root = [=](float turn) { return -2 * std::sqrt(q) * std::cos(angle + turn) - p / 3; };
        return {root(0), root(third), root(-third)};
    }
    const float t = std::pow(std::abs(r) + std::sqrt(r * r - q * q * q), 0.33333334f);
    const float first = r < 0 ? t : -t;
    const float second = first == 0 ? 0 : q / first;
    if (r < 0 && second == first) return {first + second - p / 3, -first - p / 3};
    return {first + second - p / 3};
}

std::array<float, 4> QuadraticFunction::Solutions(float, float b, float c, float d, float e) {
    const float q = d - b * c / 2 + b * b * b / 8;
    if (q == 0) {
        // Seen from -b/4 the roots lie evenly about zero, and only even powers are left.
        const float middle = -b / 4;
        const float square = c - 3 * b * b / 8;
        const float rest = e - b * d / 4 + b * b * c / 16 - 3 * b * b * b * b / 256;
        const float s = std::sqrt(square * square - 4 * rest);
        const float outer = std::sqrt((-square + s) / 2), inner = std::sqrt((-square - s) / 2);
        return {middle + outer, middle - outer, middle + inner, middle - inner};
    }
    const float y = CubicFunction::Solutions(1, -c, b * d - 4 * e, -((b * b - 4 * c) * e + d * d)).front();
    const float r = std::sqrt(b * b / 4 - c + y);
    const float plus = std::sqrt(b * b / 2 - c - y - 2 * q / r), minus = std::sqrt(b * b / 2 - c - y + 2 * q / r);
    return {(-b / 2 + r + plus) / 2, (-b / 2 + r - plus) / 2, (-b / 2 - r + minus) / 2, (-b / 2 - r - minus) / 2};
}

}  // namespace Modules
