#pragma once

#include "engine/ui/PointerEvents.h"

namespace Engine {

// Lets the graphics of the canvas on its node be touched. A canvas with a sorting of its own needs one of its own.
class GraphicRaycaster final : public Component {
public:
    // Everything touchable under a point of the window, in all canvases, the topmost first.
    static std::vector<RaycastResult> RaycastAll(Vector2 screenPoint);

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace Engine
