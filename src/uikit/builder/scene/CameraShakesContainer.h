#pragma once

#include "engine/animation/Tweens.h"
#include "engine/render/Camera.h"

namespace Modules::UiKit::Builder {

// Puts the builder's camera on a rig. Whatever flies, drags or zooms moves the rig; the camera itself is left to
// shakes, which add to that.
class CameraShakesContainer final : public Engine::Component {
public:
    static CameraShakesContainer& GetOrAddShakesContainer(Engine::Camera& camera) {
        return camera.Owner().GetOrAdd<CameraShakesContainer>();
    }

    Engine::Node& ShakesRoot() const { return *shakesRoot; }
    void SetShakesRoot(Engine::Node& value) { shakesRoot = &value; }

    // Nothing happens during an endless shake.
    void Shake(float duration, const Engine::Tweens::Shaking& shaking);
    void Punch(float duration, Engine::Vector3 punch, float vibrato, float elasticity);
    void BeginInfiniteShake(float duration, const Engine::Tweens::Shaking& shaking);
    void EndInfiniteShake();
    void StopAll();

    void OnCreated() override;
    void OnDestroyed() override { StopAll(); }

private:
    void PrepareShake();

    Engine::Ref<Engine::Node> shakesRoot;
    Engine::Tween infiniteShakeTween;
};

}  // namespace Modules::UiKit::Builder
