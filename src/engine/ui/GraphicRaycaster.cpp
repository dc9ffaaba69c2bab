/*
 * Finds what lies under a point of the window. Raycasters stand in a shared list while they are
 * enabled; RaycastAll turns that list into canvases, sorts them from the top down and joins the
 * hits that each canvas reports, so hits on a higher canvas come first.
 */
#include "engine/ui/GraphicRaycaster.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasContent.h"

namespace Engine {

static const ComponentClass<GraphicRaycaster> graphicRaycaster("GraphicRaycaster");

namespace {

std::vector<GraphicRaycaster*>& Running() {
    static std::vector<GraphicRaycaster*> raycasters;
    return raycasters;
}

bool IsAbove(const Canvas* a, const Canvas* b) {
    const Camera* eyeOfA = a->ViewCamera();
    const Camera* eyeOfB = b->ViewCamera();
    if (eyeOfA != eyeOfB) {
        // A canvas without a camera lies above one that has a camera; between two cameras the
        // greater depth wins.
        if (!eyeOfA || !eyeOfB) return !eyeOfA;
        if (eyeOfA->Depth() != eyeOfB->Depth()) return eyeOfA->Depth() > eyeOfB->Depth();
    }
    const auto compared = a->Key() <=> b->Key();
    // The instance id breaks ties, so that canvases with the same key still get a fixed order.
    return compared == 0 ? a->InstanceId() > b->InstanceId() : compared > 0;
}

}  // namespace

std::vector<RaycastResult> GraphicRaycaster::RaycastAll(Vector2 screenPoint) {
    std::vector<Canvas*> canvases;
    for (const GraphicRaycaster* raycaster : Running()) {
        auto* canvas = raycaster->Get<Canvas>();
        if (canvas && canvas->IsRunning() && canvas->DrawsItself()) canvases.push_back(canvas);
    }
    std::sort(canvases.begin(), canvases.end(), &IsAbove);
    std::vector<RaycastResult> results;
    for (Canvas* canvas : canvases) {
        const Vector3 worldPoint = canvas->ScreenToWorld(screenPoint);
        for (Graphic* graphic : canvas->Content().Raycast(*canvas, screenPoint))
            results.push_back({&graphic->Owner(), canvas, screenPoint, worldPoint});
    }
    return results;
}

void GraphicRaycaster::OnEnabled() { Running().push_back(this); }
void GraphicRaycaster::OnDisabled() { std::erase(Running(), this); }

}  // namespace Engine
