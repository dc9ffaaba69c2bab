#pragma once

#include "engine/render/LineRenderer.h"
#include "engine/scene/Routine.h"
#include "levels/objects/walls/RopeSegment.h"
#include "presentation/utility/PointsCurve.h"

namespace Trazzle::Levels {

// Draws a rope as a smooth line, anew in every frame.
class CurvedLineRenderer {
public:
    CurvedLineRenderer(Engine::LineRenderer* line, RopeSegmentsRef linePoints)
        : line(line), linePoints(std::move(linePoints)) {}
    ~CurvedLineRenderer() { StopRendering(); }
    CurvedLineRenderer(const CurvedLineRenderer&) = delete;
    CurvedLineRenderer& operator=(const CurvedLineRenderer&) = delete;

    // Until it is stopped, or the rope is gone.
    void StartRendering();
    // Nothing is shown any more.
    void StopRendering();

private:
    Engine::Routine Rendering();
    void DrawFrame();
    size_t ShownPoints() const;

    Engine::Ref<Engine::LineRenderer> line;
    RopeSegmentsRef linePoints;
    std::vector<Engine::Vector3> linePositions;  // of the segments; one that is gone stays where it was last
    size_t segmentsBetweenTwoPoints = 0;
    std::vector<Engine::Vector3> lineSegments;
    PointsCurve curve{true};
    Engine::RoutineHandle renderingFiberlet;
};

}  // namespace Trazzle::Levels
