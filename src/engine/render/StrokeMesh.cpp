#include "engine/render/StrokeMesh.h"

namespace Engine {

namespace {

// So that indices of 16 bits always suffice.
constexpr size_t MostPoints = 3500;
constexpr int MostSteps = 12;
constexpr int CapSteps = 10;
// Points nearer than this to the one before are left out, in pixels.
constexpr float NearestPoints = 0.3f;
// The cosine of a turn up to which both sides share a section.
constexpr float GentleTurn = 0.9f;
// How much farther away the edge stands than the middle, in units; enough for a depth buffer that sees very far.
constexpr float DepthOfEdge = 1000;
// How much nearer the stroke comes with each half width of its way, so that a way drawn twice has one upper side.
constexpr float DepthOfWay = 0.5f;

Vector2 LeftOf(Vector2 direction) { return {-direction.y, direction.x}; }

}  // namespace

void StrokeMesh::Build(std::span<const Point> points, const Style& newStyle) {
    style = newStyle;
    along = 0;
    vertices.clear();
    indices.clear();
    TakePoints(points);
    if (kept.size() < 2) return;

    const auto direction = [this](size_t i) { return (kept[i + 1].position - kept[i].position).Normalized(); };
    Vector2 ahead = direction(0);
    Section last = AddSection(kept[0], LeftOf(ahead));
    if (style.isRoundAtStart) AddSector(kept[0], last.middle, last.left, last.right, 180, CapSteps);
    for (size_t i = 1; i < kept.size(); ++i) {
        const Point& point = kept[i];
        const bool isEnd = i + 1 == kept.size();
        const Vector2 behind = ahead;
        if (!isEnd) ahead = direction(i);
        const float turn = Dot(behind, ahead);
        const bool isGentle = turn > GentleTurn;
        along += Distance(kept[i - 1].position, point.position) * 2 / (kept[i - 1].halfWidth + point.halfWidth);

        const Section arriving = AddSection(point, isGentle ? LeftOf(behind + ahead) / (1 + turn) : LeftOf(behind));
        Connect(last, arriving);
        last = arriving;
        if (isGentle) continue;
        last = AddSection(point, LeftOf(ahead));
        const int steps = std::max(style.cornerSteps, 1);
        const float degrees = std::atan2(Cross(behind, ahead), turn) * RadiansToDegrees;
        if (degrees > 0) {
            AddSector(point, last.middle, arriving.right, last.right, degrees, steps);
        } else {
            AddSector(point, last.middle, arriving.left, last.left, degrees, steps);
        }
    }
    if (style.isRoundAtEnd) AddSector(kept.back(), last.middle, last.right, last.left, 180, CapSteps);
}

void StrokeMesh::TakePoints(std::span<const Point> points) {
    kept.clear();
    const size_t stride = points.size() / MostPoints + 1;
    const float nearest = std::max(style.pixel * NearestPoints, 1e-3f);
    for (size_t i = 0; i < points.size();
         i = i + 1 == points.size() ? i + 1 : std::min(i + stride, points.size() - 1)) {
        Point point = points[i];
        if (!std::isfinite(point.position.x + point.position.y + point.halfWidth + point.u)) continue;
        point.halfWidth = std::max(point.halfWidth, nearest * 0.01f);
        if (!kept.empty() && Distance(kept.back().position, point.position) < nearest) continue;
        kept.push_back(point);
    }
}

StrokeMesh::Section StrokeMesh::AddSection(const Point& point, Vector2 left) {
    return {AddVertex(point, left, 0), AddVertex(point, {}, 0.5f), AddVertex(point, -left, 1)};
}

uint16_t StrokeMesh::AddVertex(const Point& point, Vector2 outward, float v) {
    const bool isMiddle = outward == Vector2();
    const float reach = isMiddle ? 0 : point.halfWidth + style.pixel;
    const float distance = reach / point.halfWidth;
    const float depth = style.depth + distance * DepthOfEdge - along * DepthOfWay;
    vertices.push_back(
        {Vector3(point.position + outward * reach, depth), {point.u, v}, point.color, {distance, along}});
    return static_cast<uint16_t>(vertices.size() - 1);
}

void StrokeMesh::Connect(const Section& a, const Section& b) {
    indices.insert(indices.end(), {a.left, a.middle, b.left, b.left, a.middle, b.middle,  //
                                   a.middle, a.right, b.middle, b.middle, a.right, b.right});
}

void StrokeMesh::AddSector(const Point& point, uint16_t middle, uint16_t from, uint16_t to, float degrees, int steps) {
    const Vector2 first = (vertices[from].position.XY() - point.position).Normalized();
    const float fromV = vertices[from].uv.y, toV = vertices[to].uv.y;
    const int count = std::max(
        1, static_cast<int>(std::ceil(std::abs(degrees) / 180 * static_cast<float>(std::min(steps, MostSteps)))));
    uint16_t before = from;
    for (int i = 1; i < count; ++i) {
        const float part = static_cast<float>(i) / static_cast<float>(count);
        const uint16_t next = AddVertex(point, Rotated(first, degrees * part), Lerp(fromV, toV, part));
        indices.insert(indices.end(), {middle, before, next});
        before = next;
    }
    indices.insert(indices.end(), {middle, before, to});
}

}  // namespace Engine
