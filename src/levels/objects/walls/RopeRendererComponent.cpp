#include "levels/objects/walls/RopeRendererComponent.h"

#include "core/init/Scheduler.h"
#include "engine/scene/Template.h"
#include "levels/objects/walls/RopeCreateComponent.h"
#include "levels/objects/walls/RopeCutComponent.h"

namespace Trazzle {

using Modules::General::Scheduler;

void RopeRendererComponent::Enable() {
    RopeCreateComponent::OnRopeGenerated.Add(this, &RopeRendererComponent::RopeCreateComponent_OnRopeGenerated);
    RopeCreateComponent::OnRopeDestroyed.Add(this, &RopeRendererComponent::RopeCreateComponent_OnRopeDestroyed);
    RopeCutComponent::OnRopeCut.Add(this, &RopeRendererComponent::RopeCutComponent_OnRopeCut);
}

void RopeRendererComponent::Disable() {
    RopeCreateComponent::OnRopeGenerated.Remove(this, &RopeRendererComponent::RopeCreateComponent_OnRopeGenerated);
    RopeCreateComponent::OnRopeDestroyed.Remove(this, &RopeRendererComponent::RopeCreateComponent_OnRopeDestroyed);
    RopeCutComponent::OnRopeCut.Remove(this, &RopeRendererComponent::RopeCutComponent_OnRopeCut);
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    StopLines();
}

RopeRendererComponent::Line RopeRendererComponent::CreateCurvedLineRenderer(Engine::LineRenderer* line,
                                                                            const RopeSegmentsRef& segments) {
    auto made = std::make_unique<Levels::CurvedLineRenderer>(line, segments);
    made->StartRendering();
    return made;
}

void RopeRendererComponent::StopLines() {
    curvedLineRenderers.clear();
    for (const auto& line : moreLines) {
        if (line) line->Owner().Destroy();
    }
    moreLines.clear();
}

// By the time this call comes, the first segment has moved onto the hook.
void RopeRendererComponent::RopeCreateComponent_OnRopeGenerated(Rope& generated, const RopeSegmentsRef& segments) {
    if (&generated != rope) return;
    StopLines();
    curvedLineRenderers.push_back(CreateCurvedLineRenderer(lineRenderer.Get(), segments));
    const auto hold = [segments] {
        for (const auto& segment : *segments) {
            if (!segment) continue;
            segment->Enable();
            if (segment != segments->front()) segment->MarkAnchorAutoConfigurable();
        }
    };
    Scheduler::Instance().CallMethodWithDelay(this, {this, hold}, 0);
}

void RopeRendererComponent::RopeCreateComponent_OnRopeDestroyed(Rope& destroyed) {
    if (&destroyed == rope) StopLines();
}

void RopeRendererComponent::RopeCutComponent_OnRopeCut(Rope& cut, const std::vector<RopeSegmentsRef>& pieces) {
    if (&cut != rope || !lineRenderer) return;
    StopLines();
    for (const RopeSegmentsRef& piece : pieces) {
        Engine::LineRenderer* line = lineRenderer.Get();
        if (!curvedLineRenderers.empty()) {
            line = Engine::Instantiate(line->Owner(), line->Owner().Parent()).Get<Engine::LineRenderer>();
            moreLines.emplace_back(line);
        }
        curvedLineRenderers.push_back(CreateCurvedLineRenderer(line, piece));
    }
}

}  // namespace Trazzle
