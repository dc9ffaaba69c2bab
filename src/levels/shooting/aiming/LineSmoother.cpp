#include "levels/shooting/aiming/LineSmoother.h"

#include <algorithm>

namespace Trazzle {

using Engine::Vector3;

namespace {

// Where the line is heading at a point: half the way between its neighbours, at the ends the way to the only one.
Vector3 Tangent(const std::vector<Vector3>& points, size_t i) {
    const size_t before = i > 0 ? i - 1 : 0;
    const size_t after = std::min(i + 1, points.size() - 1);
    const Vector3 way = points[after] - points[before];
    return after - before == 2 ? way / 2 : way;
}

Vector3 Hermite(Vector3 from, Vector3 fromTangent, Vector3 to, Vector3 toTangent, float s) {
    const float s2 = s * s;
    const float s3 = s2 * s;
    return from * (2 * s3 - 3 * s2 + 1) + fromTangent * (s3 - 2 * s2 + s) + to * (3 * s2 - 2 * s3) +
           toTangent * (s3 - s2);
}

}  // namespace

std::vector<Vector3> LineSmoother::SmoothLine(const std::vector<Vector3>& points, float segmentSize) {
    std::vector<Vector3> line;
    for (size_t i = 0; i < points.size(); ++i) {
        line.push_back(points[i]);
        if (i + 1 == points.size() || segmentSize <= 0) continue;
        const int pieces = static_cast<int>((points[i + 1] - points[i]).Length() / segmentSize);
        const Vector3 from = Tangent(points, i);
        const Vector3 to = Tangent(points, i + 1);
        for (int piece = 1; piece < pieces; ++piece)
            line.push_back(
                Hermite(points[i], from, points[i + 1], to, static_cast<float>(piece) / static_cast<float>(pieces)));
    }
    return line;
}

}  // namespace Trazzle
