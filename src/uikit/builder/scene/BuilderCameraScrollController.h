#pragma once

#include "engine/render/Camera.h"
#include "uikit/builder/scene/BuilderScrollZone.h"

namespace Modules::UiKit::Builder {

// Drags the view over the ground, which follows the finger and slides on when it is let go. Two fingers or the wheel
// bring it nearer.
class BuilderCameraScrollController final : public Engine::Component {
public:
    void Initialize(BuilderScrollZone& zone) { scrollZone = &zone; }
    bool IsTouchingNow() const { return isTouchingNow; }
    // At any time since the touch began.
    bool HadTwoFingers() const { return hadTwoFingers; }
    // The pointer in the view, from 0 to 1.
    static Engine::Vector2 PointerInView();

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnUpdate() override;

private:
    Engine::Vector3 GetDeltaMove(Engine::Vector2 viewMovement) const;
    // Between the fingers, in widths of the screen; 0 with fewer than two.
    static float FingerDistance();
    void ComeNearer(float way);

    Engine::Ref<Engine::Camera> gameCamera;
    Engine::Ref<Engine::Node> cameraTransform;
    Engine::Ref<BuilderScrollZone> scrollZone;
    Engine::Listening touches;  // also while nothing can be dragged
    bool isTouchingNow = false;
    bool hadTwoFingers = false;

    bool wasMultiTouch = false;
    bool isUnderTouch = false;
    Engine::Vector2 previousTouch;
    Engine::Vector2 viewVelocity;  // views a second
    float fingerDistance = 0;
    float wheel = 0;
};

}  // namespace Modules::UiKit::Builder
