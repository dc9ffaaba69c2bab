#pragma once

#include "engine/scene/Node.h"

namespace Modules::UiKit::Builder {

// Flies the camera where a presentation wants it. The builder service adds it to the root of the scene.
class BuilderCameraController final : public Engine::Component {
public:
    void OnEnabled() override;
};

}  // namespace Modules::UiKit::Builder
