#pragma once

#include <memory>

#include "core/init/SingletonSceneActor.h"
#include "engine/base/Curve.h"
#include "engine/base/Guid.h"
#include "engine/base/Listening.h"
#include "engine/render/Camera.h"
#include "game/ManagerInterfaces.h"
#include "game/types/LevelState.h"
#include "presentation/tweens/CameraShakeSettings.h"

namespace Trazzle {

// How much of the level each way of holding the device shows: half heights in world units.
class IngameCameraSettings final : public Engine::SettingsAsset {
public:
    float portraitCameraSize = 110.4f;
    float landscapeCameraSize = 60;

    void Fields(Engine::FieldVisitor& visit) override;
};

namespace CameraUtil {

// Looks at menus from closer by than at levels.
class StateComponent final : public Engine::Listener, public IInitializable, public IDeinitializable {
public:
    explicit StateComponent(Engine::Camera& mainCamera);

    void Initialize() override;
    void Deinitialize() override { StopListening(); }

private:
    void HandleLevelState(LevelState state);
    static float CanvasFactor();
    void Frame(float size, float height);

    Engine::Ref<Engine::Camera> mainCamera;
    float defaultSize;
};

}  // namespace CameraUtil

// The camera of levels and menus: sized for the device, zoomed, moved and shaken.
class IngameCamera final : public Modules::General::SingletonSceneActor<IngameCamera>,
                           public IInitializable,
                           public IDeinitializable {
public:
    // Switches of the developer menu.
    static inline bool IsSizeLocked = false;
    static inline bool AllowShake = true;
    static inline bool IsPortrait = true;

    void Initialize() override;
    void Deinitialize() override;

    Engine::Camera* Camera() const { return ingameCamera.Get(); }
    // As authored, for the way in which the device is held.
    static float SizeOfLevels();
    void RefreshCameraSize();
    void SetCameraSize(float size);

    // A new one first brings the one before to its end.
    void Zoom(float zoomFactor, float duration, const Engine::Curve& curve = {});
    void MoveLocal(Engine::Vector3 local, float duration, const Engine::Curve& curve = {});
    void MoveLocalOffSetY(float offset, float duration, const Engine::Curve& curve = {});
    // Shakes overlap unless the one before is reset.
    void Shake(float delay, float duration, float strength, int vibrato, float randomness, bool resetPreviousShake);
    void Shake(const CameraShakeSettings::Shake& data, bool resetPreviousShake);
    void StopShaking();
    // Everything back in its place.
    void ClearAll();

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Camera> ingameCamera;
    Engine::Ref<Engine::Node> movingRoot;  // above the camera
    Engine::Vector3 defaultWorldPosition;
    float defaultSize = 0;
    Engine::Guid zoomId, moveId, shakeId;
    std::unique_ptr<CameraUtil::StateComponent> stateComponent;
};

}  // namespace Trazzle
