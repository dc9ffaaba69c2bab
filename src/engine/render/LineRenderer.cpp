/*
 * Brings points and width into the world through Placed and Scale, and both Bounds and Draw hand
 * that same pair on, so the box fits the stroke.
 */
#include "engine/render/LineRenderer.h"

namespace Engine {

namespace {

const ComponentClass<LineRenderer> lineRenderer("LineRenderer");

}  // namespace

std::span<const Vector2> LineRenderer::Placed() const {
    static std::vector<Vector2>& placed = *new std::vector<Vector2>;
    placed.clear();
    const Matrix& world = Owner().World();
    for (Vector3 point : points) placed.push_back(isInWorld ? point.XY() : world.Point(point).XY());
    return placed;
}

float LineRenderer::Scale() const { return isInWorld ? 1 : Owner().World().right.Length(); }

Rect LineRenderer::Bounds() const { return BoundsAround(Placed(), Scale()); }

void LineRenderer::Draw(DrawList& list) {
    // One point gives no direction for a stroke, so shorter lists end here before anything is
    // placed.
    if (points.size() > 1) DrawStroke(list, Placed(), Scale());
}

void LineRenderer::Fields(FieldVisitor& visit) {
    StrokeRenderer::Fields(visit);
    FIELDS(points, isInWorld);
}

}  // namespace Engine
