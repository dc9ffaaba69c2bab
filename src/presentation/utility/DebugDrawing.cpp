/*
 * Breaks each shape into straight lines, and gives each line a node of its own that is destroyed
 * when its duration is over. No handle is kept, so a shape that should stay must get a duration or
 * be drawn again each frame. Arrows take no duration and last one frame.
 */
#include <array>

#include "engine/render/LineRenderer.h"
#include "engine/scene/Layers.h"
#include "presentation/utility/CommonUtility.h"

namespace Trazzle {

using Engine::Color;
using Engine::Vector2;
using Engine::Vector3;

namespace {

void DrawLine(Vector3 start, Vector3 end, Color color, float duration = 0) {
    constexpr float width = 0.3f;
    constexpr float oneFrame = 1e-5f;  // gone before the next one is drawn
    Engine::Node& node = Engine::Node::Create("DebugLine");
    auto& line = node.Add<Engine::LineRenderer>();
    line.SetPoints(std::array{start, end});
    line.SetWidth(width);
    line.SetColors(Engine::Gradient(color));
    line.SetSortingLayer(Engine::Layers::FindSorting("UI"));
    node.Destroy(std::max(duration, oneFrame));
}

}  // namespace

void CommonUtility::DrawRect(const Rect& rect, std::optional<Color> color, float duration) {
    const Vector2 BL = rect.Min(), TR = rect.Max(), BR(TR.x, BL.y), TL(BL.x, TR.y);
    const std::array<std::pair<Vector2, Vector2>, 4> edges{{{BL, BR}, {TL, TR}, {BL, TL}, {BR, TR}}};
    for (const auto& [start, end] : edges) DrawLine(start, end, color.value_or(Color(0, 0, 0)), duration);
}

void CommonUtility::DrawCircle(Vector3 centerPostition, float radius, int segmentsCount, Color color,
                               bool shouldDrawRadius, float duration) {
    // Zero segments would skip the loop but still reach point(0) for the radius, where the
    // remainder would divide by zero.
    if (segmentsCount < 1) return;
    const auto point = [&](int i) {
        // The remainder brings the last end back to index 0, so the ring closes exactly on its
        // first point. Sine stands for x and cosine for y: four segments give top, right, bottom
        // and left, and the radius is drawn to the top.
        const float angle = 2 * Engine::Pi * static_cast<float>(i % segmentsCount) / static_cast<float>(segmentsCount);
        return centerPostition + Vector3(std::sin(angle), std::cos(angle)) * radius;
    };
    for (int i = 0; i < segmentsCount; ++i) DrawLine(point(i), point(i + 1), color, duration);
    if (shouldDrawRadius) DrawLine(centerPostition, point(0), color, duration);
}

void CommonUtility::DrawArrow(Vector3 from, Vector3 to, Color color, float arrowHeadAngle, float arrowHeadLength) {
    DrawLine(from, to, color);
    // The diagonal, turned so that it points back along the shaft.
    const float back = PositiveAngleDegree(to.XY(), from.XY()) - 45;
    // For an arrow to the right, the way back is 180 degrees and back is 135, since {1, 1} itself
    // stands at 45. A head angle of 30 then gives strokes towards 210 and 150. As {1, 1} is about
    // 1.41 long, each stroke is 1.41 times the head length.
    for (const float angle : {back + arrowHeadAngle, back - arrowHeadAngle})
        DrawLine(to, to + Vector3(Rotate({1, 1}, {}, angle) * arrowHeadLength), color);
}

void CommonUtility::DrawCross(Vector3 position, float size, float duration, Color color) {
    for (const Vector3 half : {Vector3(size, size), Vector3(size, -size)})
        DrawLine(position - half, position + half, color, duration);
}

}  // namespace Trazzle
