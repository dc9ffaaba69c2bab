#include "levels/objects/walls/CurvedLineRenderer.h"

#include <algorithm>

#include "game/SceneActorLifecycle.h"

namespace Trazzle::Levels {

static constexpr size_t points = 40;  // between the drawn ones, about
static constexpr size_t startLinearCheckIndex = 35;
static constexpr size_t fewestPoints = 5;

void CurvedLineRenderer::StartRendering() {
    const size_t count = linePoints->size();
    const size_t gaps = count > 1 ? count - 1 : 0;
    linePositions.assign(count, {});
    segmentsBetweenTwoPoints = gaps ? std::max<size_t>(points / gaps, 1) : 0;
    lineSegments.assign(segmentsBetweenTwoPoints * gaps + 1, {});
    renderingFiberlet = SceneActorLifecycle::PlayFiberlet(Rendering());
}

void CurvedLineRenderer::StopRendering() {
    SceneActorLifecycle::StopPlayingFibrelet(std::exchange(renderingFiberlet, {}));
    if (line) line->Clear();
}

Engine::Routine CurvedLineRenderer::Rendering() {
    if (line) line->Clear();
    while (!linePoints->empty()) {
        DrawFrame();
        co_await Engine::NextFrame();
    }
}

void CurvedLineRenderer::DrawFrame() {
    for (size_t i = 0; i < linePositions.size(); ++i) {
        if (const RopeSegment* segment = linePoints->at(i).Get()) linePositions[i] = segment->Owner().Position();
    }
    curve.LeadThrough(linePositions);
    for (size_t j = 0; j < linePositions.size(); ++j) {
        const size_t first = j * segmentsBetweenTwoPoints;
        lineSegments[first] = linePositions[j];
        if (j + 1 == linePositions.size()) break;
        for (size_t k = 1; k < segmentsBetweenTwoPoints; ++k) {
            const float time =
                static_cast<float>(j) + static_cast<float>(k) / static_cast<float>(segmentsBetweenTwoPoints);
            lineSegments[first + k] = curve.At(time);
        }
    }
    if (line) line->SetPoints(std::span(lineSegments).first(ShownPoints()));
}

// The end lies inside the hung object: the last point is hidden, and so is what turns up again before it.
size_t CurvedLineRenderer::ShownPoints() const {
    const size_t last = lineSegments.size() - 1;
    size_t rising = 0;
    for (size_t e = startLinearCheckIndex; e < last; ++e) rising += lineSegments[e + 1].y > lineSegments[e].y ? 1 : 0;
    return std::min(std::max(last - std::min(rising, last), fewestPoints), lineSegments.size());
}

}  // namespace Trazzle::Levels
