#include "uikit/builder/scene/BuilderCameraController.h"

#include "engine/render/GradientBackground.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/CameraShakesContainer.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;

static const Engine::ComponentClass<BuilderCameraController> component("BuilderCameraController");

namespace {

Engine::Node& Rig() {
    return CameraShakesContainer::GetOrAddShakesContainer(*BuilderController::Instance()->BuilderCamera()).ShakesRoot();
}

}  // namespace

void BuilderCameraController::OnEnabled() {
    BuilderEvents& events = BuilderService::Service()->Events();
    listening.To(events.CameraMoveStarted, this, &BuilderCameraController::Events_OnCameraMoveStarted);
    listening.To(events.CameraMovedImmediately, this, &BuilderCameraController::Events_OnCameraMovedImmediately);
    auto& background = BuilderController::Instance()->BuilderCamera()->Owner().GetOrAdd<Engine::GradientBackground>();
    background.SetType(Engine::GradientType::Vertical);
    background.SetColors(BuilderData::Instance().builderBackgroundGradient);
}

void BuilderCameraController::Events_OnCameraMoveStarted(const BuilderEvents::CameraMoveStartInfo& info) {
    constexpr float seconds = 1;
    Engine::Node& rig = Rig();
    Tweens::Kill(&rig);
    Tweens::Sequence()
        .Unscaled()
        .Id(&rig)
        .Append(Tweens::Move(rig, info.target.position, seconds))
        .Join(Tweens::Rotate(rig, info.target.rotation, seconds))
        .OnComplete(this, [] { BuilderService::Service()->Events().FinishCameraMove(); });
}

void BuilderCameraController::Events_OnCameraMovedImmediately(const BuilderEvents::CameraAnchorInfo& info) {
    Engine::Node& rig = Rig();
    Tweens::Kill(&rig);
    info.ApplyToTransform(rig);
}

}  // namespace Modules::UiKit::Builder
