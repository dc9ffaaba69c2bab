#pragma once

#include "uikit/builder/DecorService.h"
#include "uikit/builder/scene/BuilderCameraScrollController.h"

namespace Modules::UiKit::Builder {

// Something that can be looked at from near. Touches find the RayTarget on its node.
class BuilderFreeLookTarget final : public Engine::Component {
public:
    // Where the camera is then.
    Engine::Node* Anchor() const { return anchor.Get(); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::Node> anchor;
};

// Lets the player look around: drag the view, touch something to see it from near, and touch again to come back. The
// builder service adds it to the root of the scene.
class BuilderFreeLookCameraController final : public Engine::Component {
public:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    void Events_OnCameraFreeLookSetActive(bool isActive);
    void DisableSelf();
    void Events_OnTouchBegan();
    void Events_OnTouchEnded();
    void DecorEvents_OnItemOpened(const DecorObject& decorObject);

    static BuilderFreeLookTarget* FindTargetUnderPointer();
    void ZoomIn(const Engine::Node& lookAnchor);
    void ZoomOut();
    // Back along the usual direction of the view, up to its usual height.
    Engine::Vector3 PlaceToLookFrom(const Engine::Node& home) const;

    Engine::Ref<Engine::Node> cameraTransform;
    Engine::Ref<BuilderCameraScrollController> scrollController;
    Engine::Listening touches;
    bool isZooming = false;
    bool isTouching = false;
    Engine::Vector2 startOfTouch;
};

}  // namespace Modules::UiKit::Builder
