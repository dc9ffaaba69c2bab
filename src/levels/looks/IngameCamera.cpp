#include "levels/looks/IngameCamera.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/device/Screen.h"
#include "engine/ui/Canvas.h"
#include "game/IngameData.h"
#include "game/LevelEvents.h"
#include "game/Shortcuts.h"
#include "levels/progress/LevelContext.h"
#include "presentation/ui/ScreenChangesMonitor.h"

namespace Trazzle {

using Engine::Tweens;
using Engine::Vector3;

static const Engine::ComponentClass<IngameCamera> ingameCamera("IngameCamera");
static const Engine::SettingsClass<IngameCameraSettings> ingameCameraSettings("IngameCameraSettings");

namespace {

constexpr Vector3 defaultCameraLocalPosition(0, 0, -100);
constexpr float menuSizeFactor = 0.5f;
constexpr float menuHeight = -16;
constexpr float ground = -27;  // of the menu
constexpr float forcemeterSizeFactor = 0.625f;

}  // namespace

void IngameCameraSettings::Fields(Engine::FieldVisitor& visit) { FIELDS(portraitCameraSize, landscapeCameraSize); }

namespace CameraUtil {

StateComponent::StateComponent(Engine::Camera& mainCamera) : mainCamera(&mainCamera), defaultSize(mainCamera.Size()) {}

void StateComponent::Initialize() {
    listening.To(LevelEvents::OnLevelStateChanged, this, &StateComponent::HandleLevelState);
    listening.To(ScreenChangesMonitor::OnResolutionChange, this,
                 [this](Engine::Vector2) { HandleLevelState(LevelState::Initialized); });
}

void StateComponent::HandleLevelState(LevelState state) {
    const LevelContext* context = Context();
    if (state != LevelState::Initialized || !context || !mainCamera) return;
    if (context->SceneMode() == GameMode::MenuScene) {
        // Whatever the window, the ground stays where the things of the menu stand.
        Frame(defaultSize * menuSizeFactor * CanvasFactor(), ground + (menuHeight - ground) * CanvasFactor());
    } else if (context->IsSceneMode()) {
        const bool isNear = context->SceneMode() == GameMode::ForcemeterScene;  // the player is the strong man
        Frame(defaultSize * CanvasFactor() * (isNear ? forcemeterSizeFactor : 1), 0);
    } else {
        Frame(IngameCamera::SizeOfLevels(), 0);
    }
}

// A scene lies under its screen, and both fit together in a window of any size.
float StateComponent::CanvasFactor() {
    const Engine::Vector2 canvas = Engine::Canvas::DefaultReferenceSize;
    return std::max(1.0f, canvas.x / canvas.y * static_cast<float>(Engine::Screen::Height()) /
                              static_cast<float>(Engine::Screen::Width()));
}

void StateComponent::Frame(float size, float height) {
    if (!IngameCamera::IsSizeLocked) mainCamera->SetSize(size);
    Engine::Node& node = mainCamera->Owner();
    node.SetLocalPosition({node.LocalPosition().x, height, node.LocalPosition().z});
}

}  // namespace CameraUtil

void IngameCamera::Fields(Engine::FieldVisitor& visit) {
    visit("camera", ingameCamera);
    FIELDS(movingRoot);
}

void IngameCamera::Initialize() {
    Deinitialize();
    for (Engine::Guid* id : {&zoomId, &moveId, &shakeId}) *id = Engine::Guid::New();
    RefreshCameraSize();
    defaultWorldPosition = movingRoot->Position();
    if (!stateComponent) stateComponent = std::make_unique<CameraUtil::StateComponent>(*ingameCamera);
    stateComponent->Initialize();
}

void IngameCamera::Deinitialize() {
    if (stateComponent) stateComponent->Deinitialize();
    for (const Engine::Guid id : {zoomId, moveId, shakeId}) Tweens::Kill(id);
}

float IngameCamera::SizeOfLevels() {
    const auto& settings = *IngameData::Settings().ingameCameraSettings;
    return IsPortrait ? settings.portraitCameraSize : settings.landscapeCameraSize;
}

void IngameCamera::RefreshCameraSize() { SetCameraSize(SizeOfLevels()); }

void IngameCamera::SetCameraSize(float size) {
    if (IsSizeLocked) return;
    ingameCamera->SetSize(size);
    defaultSize = size;
}

void IngameCamera::Zoom(float zoomFactor, float duration, const Engine::Curve& curve) {
    Tweens::Complete(zoomId);
    Engine::Camera* camera = ingameCamera.Get();
    Tweens::Value(camera->Size(), camera->Size() * zoomFactor, duration, {camera, &Engine::Camera::SetSize})
        .Ease(curve)
        .Id(zoomId);
}

void IngameCamera::MoveLocal(Vector3 local, float duration, const Engine::Curve& curve) {
    Tweens::Complete(moveId);
    Tweens::MoveLocal(*movingRoot, local, duration).Ease(curve).Id(moveId);
}

void IngameCamera::MoveLocalOffSetY(float offset, float duration, const Engine::Curve& curve) {
    const Vector3 place = movingRoot->LocalPosition();
    MoveLocal({place.x, offset, place.z}, duration, curve);
}

void IngameCamera::Shake(float delay, float duration, float strength, int vibrato, float randomness,
                         bool resetPreviousShake) {
    if (!AllowShake) return;
    if (resetPreviousShake) Tweens::Complete(shakeId);
    if (Engine::Approximately(duration, 0)) return;
    Tweens::Shake(
        ingameCamera->Owner(), duration,
        {.strength = {strength, strength, 0}, .vibrato = static_cast<float>(vibrato), .randomness = randomness})
        .Delay(delay)
        .Id(shakeId);
}

void IngameCamera::Shake(const CameraShakeSettings::Shake& data, bool resetPreviousShake) {
    Shake(data.delay, data.duration, data.strength, data.vibrato, data.randomness, resetPreviousShake);
}

void IngameCamera::StopShaking() {
    Tweens::Complete(shakeId);
    ingameCamera->Owner().SetLocalPosition(defaultCameraLocalPosition);
}

void IngameCamera::ClearAll() {
    for (const Engine::Guid id : {zoomId, moveId}) Tweens::Complete(id);
    SetCameraSize(defaultSize);
    StopShaking();
    movingRoot->SetPosition(defaultWorldPosition);
}

}  // namespace Trazzle
