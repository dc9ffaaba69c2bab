#pragma once

#include <vector>

#include "engine/render/LineRenderer.h"

namespace Trazzle {

// Keeps a line drawn as a smooth curve through points that may change at any time.
class CurvedLineRenderer final : public Engine::Tracked {
public:
    using Points = std::vector<Engine::Vector3>;

    // The segment size is how far apart the drawn points are, about.
    CurvedLineRenderer(Engine::LineRenderer* lineRenderer, float lineSegmentSize)
        : lineRenderer(lineRenderer), lineSegmentSize(lineSegmentSize) {}

    Engine::LineRenderer* LineRenderer() const { return lineRenderer.Get(); }
    void SetPoints(Points points) { linePositions = std::move(points); }
    // From here on every frame draws what has changed. The curve stays when the drawing ends.
    void StartDrawing();
    void FinishDrawing();
    void Draw();
    // What is shown now.
    Points VertexPositions() const;

private:
    void DrawFrame(float) { Draw(); }

    Engine::Ref<Engine::LineRenderer> lineRenderer;
    float lineSegmentSize;
    Points linePositions;
    Points linePositionsOld;  // those of the curve that is shown
};

struct LineRendererExtensions {
    // None for a missing line.
    static CurvedLineRenderer::Points GetCurrentPoints(const Engine::LineRenderer* lineRenderer) {
        return lineRenderer ? lineRenderer->Points() : CurvedLineRenderer::Points();
    }
};

}  // namespace Trazzle
