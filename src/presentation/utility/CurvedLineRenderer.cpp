/*
 * Leads a smooth curve through the set points and hands it to the line renderer as a row of closer
 * points. Draw does this only when the points differ from those drawn last. Between StartDrawing
 * and FinishDrawing, the update event calls it.
 */
#include "presentation/utility/CurvedLineRenderer.h"

#include "game/SceneActorLifecycle.h"
#include "presentation/utility/PointsCurve.h"

namespace Trazzle {

namespace {

// All points, with more between two that are far enough apart.
CurvedLineRenderer::Points Smooth(const CurvedLineRenderer::Points& points, float segmentSize) {
    PointsCurve curve;
    curve.LeadThrough(points);
    CurvedLineRenderer::Points smoothed;
    for (size_t i = 0; i < points.size(); ++i) {
        smoothed.push_back(points[i]);
        if (i + 1 == points.size()) break;
        // The count is cut: a gap of 3.5 segment sizes gets 3 segments and so 2 points between,
        // while a gap below 2 gets none. Time on the curve is the point's index, so these two
        // stand at i + 1/3 and i + 2/3.
        const int segments = static_cast<int>((points[i + 1] - points[i]).Length() / segmentSize);
        for (int s = 1; s < segments; ++s) {
            const float time = static_cast<float>(i) + static_cast<float>(s) / static_cast<float>(segments);
            smoothed.push_back(curve.At(time));
        }
    }
    return smoothed;
}

}  // namespace

void CurvedLineRenderer::StartDrawing() { SceneActorLifecycle::OnUpdate.Add(this, &CurvedLineRenderer::DrawFrame); }
void CurvedLineRenderer::FinishDrawing() { SceneActorLifecycle::OnUpdate.Remove(this, &CurvedLineRenderer::DrawFrame); }

void CurvedLineRenderer::Draw() {
    if (linePositions.size() != linePositionsOld.size()) linePositionsOld.assign(linePositions.size(), {});
    if (linePositions == linePositionsOld) return;
    lineRenderer->SetPoints(Smooth(linePositions, lineSegmentSize));
    linePositionsOld = linePositions;
}

CurvedLineRenderer::Points CurvedLineRenderer::VertexPositions() const {
    return LineRendererExtensions::GetCurrentPoints(lineRenderer.Get());
}

}  // namespace Trazzle
