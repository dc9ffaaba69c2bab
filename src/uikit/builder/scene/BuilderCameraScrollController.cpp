#include "uikit/builder/scene/BuilderCameraScrollController.h"

#include "engine/base/Clock.h"
#include "engine/input/Input.h"
#include "engine/render/Graphics.h"
#include "uikit/builder/BuilderService.h"
#include "uikit/builder/scene/BuilderController.h"
#include "uikit/builder/scene/CameraShakesContainer.h"

namespace Modules::UiKit::Builder {

using Engine::Vector2;
using Engine::Vector3;

static const Engine::ComponentClass<BuilderCameraScrollController> component("BuilderCameraScrollController");
static const Engine::ComponentClass<BuilderScrollZone> zone("BuilderScrollZone");

Vector3 BuilderScrollZone::ClampInside(Vector3 worldPosition) const {
    Vector3 place = Owner().ToLocal(worldPosition);
    const Vector2 half = size / 2;
    place.x = Engine::Clamp(place.x, centerOffset.x - half.x, centerOffset.x + half.x);
    place.z = Engine::Clamp(place.z, centerOffset.y - half.y, centerOffset.y + half.y);
    return Owner().ToWorld(place);
}

Vector2 BuilderCameraScrollController::PointerInView() {
    const Vector2 pointer = Engine::Input::PointerPosition();
    return {pointer.x / static_cast<float>(Engine::Graphics::Width()),
            pointer.y / static_cast<float>(Engine::Graphics::Height())};
}

void BuilderCameraScrollController::OnCreated() {
    gameCamera = BuilderController::Instance()->BuilderCamera();
    cameraTransform = &CameraShakesContainer::GetOrAddShakesContainer(*gameCamera).ShakesRoot();
    BuilderEvents& events = BuilderService::Service()->Events();
    touches.To(events.TouchBegan, this, [this] {
        if (!std::exchange(isTouchingNow, true)) hadTwoFingers = false;
    });
    touches.To(events.TouchEnded, this, [this] { isTouchingNow = false; });
}

void BuilderCameraScrollController::OnEnabled() {
    isUnderTouch = false;
    viewVelocity = {};
    fingerDistance = wheel = 0;
    listening.To(Engine::Input::OnWheel, this, [this](float steps) { wheel += steps; });
    wasMultiTouch = Engine::Input::IsMultiTouch();
    Engine::Input::SetMultiTouch(true);
}

void BuilderCameraScrollController::OnDisabled() { Engine::Input::SetMultiTouch(wasMultiTouch); }

void BuilderCameraScrollController::OnUpdate() {
    const BuilderScrollData& data = BuilderData::Instance().scrollData;
    const float seconds = Engine::Clock::UnscaledDeltaTime();
    const Vector2 pointer = PointerInView();
    Vector2 movement;
    if (isUnderTouch && isTouchingNow) {
        movement = pointer - previousTouch;
        if (seconds > 0) viewVelocity = movement / seconds;
    } else if (isTouchingNow) {
        viewVelocity = {};
    } else if (!isUnderTouch) {
        viewVelocity = viewVelocity * std::pow(data.inertia, seconds);
        if (viewVelocity.SquaredLength() <= data.inertiaStopSpeed * data.inertiaStopSpeed) viewVelocity = {};
        movement = viewVelocity * seconds;
    }
    isUnderTouch = isTouchingNow;
    previousTouch = pointer;

    constexpr float unitsForWheel = 2.5f, unitsForWidth = 30;
    const float distance = FingerDistance();
    const float wider = distance > 0 && fingerDistance > 0 ? distance - fingerDistance : 0;
    if (distance > 0) {  // they don't drag
        movement = viewVelocity = {};
        hadTwoFingers = true;
    }
    fingerDistance = distance;
    ComeNearer(std::exchange(wheel, 0) * unitsForWheel + wider * unitsForWidth);
    cameraTransform->SetPosition(scrollZone->ClampInside(cameraTransform->Position() + GetDeltaMove(movement)));
}

// Both ways are measured in widths of the screen.
Vector3 BuilderCameraScrollController::GetDeltaMove(Vector2 viewMovement) const {
    const Vector3 side = gameCamera->Owner().Right();
    const Vector3 right = Vector3(side.x, 0, side.z).Normalized();
    const Vector3 forward(-right.z, 0, right.x);
    const Vector3 way = right * viewMovement.x + forward * (viewMovement.y / gameCamera->Aspect());
    return way * -BuilderData::Instance().scrollData.widthSensitivity;
}

float BuilderCameraScrollController::FingerDistance() {
    const std::vector<Engine::Touch>& fingers = Engine::Input::Touches();
    if (fingers.size() < 2) return 0;
    return Distance(fingers[0].position, fingers[1].position) / static_cast<float>(Engine::Graphics::Width());
}

void BuilderCameraScrollController::ComeNearer(float way) {
    const Vector3 place = cameraTransform->Position(), forward = cameraTransform->Forward();
    if (way == 0 || std::abs(forward.y) < 0.01f) return;  // a level view meets no ground
    constexpr float farthest = -8, nearest = 12;
    // From the height where a visit begins, however the view came to be here.
    const float nearness = (place.y - BuilderController::Instance()->Home().Position().y) / forward.y;
    way = Engine::Clamp(nearness + way, farthest, std::max(nearest, nearness)) - nearness;
    cameraTransform->SetPosition(place + forward * way);
}

}  // namespace Modules::UiKit::Builder
