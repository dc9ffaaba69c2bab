#pragma once

#include "levels/objects/physical/PhysicalLevelObjectComponent.h"

namespace Trazzle {

// Destroys an object that leaves the level. The field is where the camera looked when the object got its place, and
// never smaller than the settings say.
class LevelFieldComponent final : public PhysicalLevelObjectComponent {
public:
    void Initialize(CollisionNotifier* notifier, Engine::Rigidbody* body, PhysicalLevelObject* sourceObject) override;
    void Enable() override;

private:
    void SceneActorLifecycle_OnUpdate(float);

    bool isInitialized = false;
    Engine::Rect levelFieldBounds;
};

}  // namespace Trazzle
