#pragma once

#include "uikit/builder/BuilderEvents.h"

namespace Modules::UiKit::Builder {

// Flies the camera where a presentation wants it. The builder service adds it to the root of the scene.
class BuilderCameraController final : public Engine::Component {
public:
    void OnEnabled() override;

private:
    void Events_OnCameraMoveStarted(const BuilderEvents::CameraMoveStartInfo& info);
    void Events_OnCameraMovedImmediately(const BuilderEvents::CameraAnchorInfo& info);
};

}  // namespace Modules::UiKit::Builder
