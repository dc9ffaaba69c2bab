#pragma once

#include "levels/objects/walls/CurvedLineRenderer.h"
#include "levels/objects/walls/RopeComponent.h"

namespace Trazzle {

// Draws the rope, each piece of it after it has been cut, and lets the chain hold once it is complete.
class RopeRendererComponent final : public RopeComponent {
public:
    explicit RopeRendererComponent(Engine::LineRenderer* lineRenderer) : lineRenderer(lineRenderer) {}

    void Enable() override;
    void Disable() override;

private:
    using Line = std::unique_ptr<Levels::CurvedLineRenderer>;

    static Line CreateCurvedLineRenderer(Engine::LineRenderer* line, const RopeSegmentsRef& segments);
    void StopLines();

    void RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments);
    void RopeCreateComponent_OnRopeDestroyed(Rope& destroyed);
    void RopeCutComponent_OnRopeCut(Rope& cut, const std::vector<RopeSegmentsRef>& pieces);

    Engine::Ref<Engine::LineRenderer> lineRenderer;
    std::vector<Engine::Ref<Engine::LineRenderer>> moreLines;  // copies of it, for the further pieces
    std::vector<Line> curvedLineRenderers;
};

}  // namespace Trazzle
