#include "presentation/utility/CurvedLineRenderer.h"

#include "engine/animation/Curve.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

namespace {

// Passes through one coordinate of each point, a second apart.
Engine::Curve CurveThrough(const CurvedLineRenderer::Points& points, float Engine::Vector3::*coordinate) {
    std::vector<Engine::Keyframe> keys;
    for (size_t i = 0; i < points.size(); ++i) keys.push_back({static_cast<float>(i), points[i].*coordinate});
    Engine::Curve curve(std::move(keys));
    for (size_t i = 0; i < points.size(); ++i) curve.SmoothTangents(i);
    return curve;
}

// All points, with more between two that are far enough apart.
CurvedLineRenderer::Points Smooth(const CurvedLineRenderer::Points& points, float segmentSize) {
    const Engine::Curve x = CurveThrough(points, &Engine::Vector3::x);
    const Engine::Curve y = CurveThrough(points, &Engine::Vector3::y);
    const Engine::Curve z = CurveThrough(points, &Engine::Vector3::z);
    CurvedLineRenderer::Points smoothed;
    for (size_t i = 0; i < points.size(); ++i) {
        smoothed.push_back(points[i]);
        if (i + 1 == points.size()) break;
        const int segments = static_cast<int>((points[i + 1] - points[i]).Length() / segmentSize);
        for (int s = 1; s < segments; ++s) {
            const float time = static_cast<float>(i) + static_cast<float>(s) / static_cast<float>(segments);
            smoothed.push_back({x.Evaluate(time), y.Evaluate(time), z.Evaluate(time)});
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
