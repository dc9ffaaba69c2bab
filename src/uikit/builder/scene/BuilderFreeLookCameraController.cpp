#include "uikit/builder/scene/BuilderFreeLookCameraController.h"

#include "engine/animation/Tweens.h"
#include "engine/input/Input.h"
#include "engine/physics/RayTarget.h"
#include "engine/storage/ContentCheck.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/CameraShakesContainer.h"

namespace Modules::UiKit::Builder {

using Engine::Tweens;
using Engine::Vector2;
using Engine::Vector3;

static const Engine::ComponentClass<BuilderFreeLookTarget> target("BuilderFreeLookTarget");
static const Engine::ComponentClass<BuilderFreeLookCameraController> component("BuilderFreeLookCameraController");

static const Engine::ContentCheck check([](BuilderFreeLookTarget& target, Engine::ContentCheck::Problems& problems) {
    if (!target.Anchor()) problems.push_back("there is nowhere to look from");
    if (!target.Get<Engine::RayTarget>()) problems.push_back("nobody can touch it without a RayTarget");
});

static constexpr float MoveDuration = 0.5f;

void BuilderFreeLookTarget::Fields(Engine::FieldVisitor& visit) { FIELDS(anchor); }

void BuilderFreeLookCameraController::OnCreated() {
    cameraTransform =
        &CameraShakesContainer::GetOrAddShakesContainer(*BuilderController::Instance()->BuilderCamera()).ShakesRoot();
    scrollController = &Owner().Add<BuilderCameraScrollController>();
    scrollController->Initialize(*Get<BuilderScrollZone>());
    scrollController->SetEnabled(false);
}

void BuilderFreeLookCameraController::OnEnabled() {
    IBuilderService& service = *BuilderService::Service();
    listening.To(service.Events().CameraFreeLookSetActive, this,
                 &BuilderFreeLookCameraController::Events_OnCameraFreeLookSetActive);
    listening.To(service.Events().HidePreparing, this, &BuilderFreeLookCameraController::DisableSelf);
    listening.To(service.DecorEvents().ItemOpened, this,
                 [this](const DecorObject& decorObject) { DecorEvents_OnItemOpened(decorObject); });
}

// The next visit begins at home, with no finger on the screen.
void BuilderFreeLookCameraController::OnDisabled() {
    touches.End();
    isZooming = isTouching = false;
}

void BuilderFreeLookCameraController::OnDestroyed() {
    if (scrollController) scrollController->Destroy();
}

void BuilderFreeLookCameraController::Events_OnCameraFreeLookSetActive(bool isActive) {
    if (!isActive) return DisableSelf();
    Tweens::Kill(cameraTransform.Get());
    scrollController->SetEnabled(true);
    BuilderEvents& events = BuilderService::Service()->Events();
    touches.To(events.TouchBegan, this, &BuilderFreeLookCameraController::Events_OnTouchBegan);
    touches.To(events.TouchEnded, this, &BuilderFreeLookCameraController::Events_OnTouchEnded);
}

void BuilderFreeLookCameraController::DisableSelf() {
    isZooming = isTouching = false;
    Tweens::Kill(cameraTransform.Get());
    scrollController->SetEnabled(false);
    touches.End();
}

void BuilderFreeLookCameraController::Events_OnTouchBegan() {
    if (std::exchange(isTouching, true)) return;
    startOfTouch = BuilderCameraScrollController::PointerInView();
}

void BuilderFreeLookCameraController::Events_OnTouchEnded() {
    constexpr float mostMovement = 0.05f;  // widths of the screen
    isTouching = false;
    BuilderEvents& events = BuilderService::Service()->Events();
    if (std::exchange(isZooming, false)) {
        ZoomOut();
        events.ZoomCameraOut();
        return;
    }
    if (scrollController->HadTwoFingers()) return;
    const BuilderFreeLookTarget* touched = FindTargetUnderPointer();
    Vector2 movement = BuilderCameraScrollController::PointerInView() - startOfTouch;
    movement.y /= BuilderController::Instance()->BuilderCamera()->Aspect();
    if (!touched || movement.SquaredLength() > mostMovement * mostMovement) return;
    isZooming = true;
    ZoomIn(*touched->Anchor());
    events.ZoomCameraIn();
}

// It does not depend on whether the player is free to look around.
void BuilderFreeLookCameraController::DecorEvents_OnItemOpened(const DecorObject& decorObject) {
    const auto* opened = decorObject.Get<BuilderFreeLookTarget>();
    if (!opened) return;
    isZooming = true;
    ZoomIn(*opened->Anchor());
}

BuilderFreeLookTarget* BuilderFreeLookCameraController::FindTargetUnderPointer() {
    static std::array<Engine::RayTarget*, 16> hits;
    const Engine::Camera& camera = *BuilderController::Instance()->BuilderCamera();
    const size_t count = Engine::RayTarget::Cast(camera.RayThrough(Engine::Input::PointerPosition()), hits);
    for (size_t i = 0; i < count; ++i) {
        if (auto* found = hits[i]->Get<BuilderFreeLookTarget>()) return found;
    }
    return nullptr;
}

void BuilderFreeLookCameraController::ZoomIn(const Engine::Node& lookAnchor) {
    Engine::Node& rig = *cameraTransform;
    scrollController->SetEnabled(false);
    Tweens::Kill(&rig);
    Tweens::Sequence()
        .Unscaled()
        .Id(&rig)
        .Append(Tweens::Move(rig, lookAnchor.Position(), MoveDuration))
        .Join(Tweens::Rotate(rig, lookAnchor.Rotation(), MoveDuration));
}

void BuilderFreeLookCameraController::ZoomOut() {
    Engine::Node& rig = *cameraTransform;
    Tweens::Kill(&rig);
    const Engine::Node& home = BuilderController::Instance()->Home();
    Tweens::Sequence()
        .Unscaled()
        .Id(&rig)
        .Append(Tweens::Move(rig, PlaceToLookFrom(home), MoveDuration))
        .Join(Tweens::Rotate(rig, home.Rotation(), MoveDuration))
        .OnComplete(this, [this] { scrollController->SetEnabled(true); });
}

Vector3 BuilderFreeLookCameraController::PlaceToLookFrom(const Engine::Node& home) const {
    const Vector3 place = cameraTransform->Position(), back = -home.Forward();
    const float distance = back.y == 0 ? 0 : (home.Position().y - place.y) / back.y;
    return Get<BuilderScrollZone>()->ClampInside(place + back * distance);
}

}  // namespace Modules::UiKit::Builder
