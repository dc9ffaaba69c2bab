#include "uikit/builder/scene/CameraShakesContainer.h"

#include <numbers>

namespace Modules::UiKit::Builder {

using Engine::Tweens;

static const Engine::ComponentClass<CameraShakesContainer> component("CameraShakesContainer");

void CameraShakesContainer::OnCreated() {
    Engine::Node& camera = Owner();
    shakesRoot = &Engine::Node::Create("Shakes_root", camera.Parent());
    shakesRoot->SetPosition(camera.Position());
    shakesRoot->SetRotation(camera.Rotation());
    camera.SetParent(shakesRoot.Get());
    PrepareShake();
}

void CameraShakesContainer::PrepareShake() {
    Tweens::Kill(this);
    Owner().SetLocalPosition({});
    Owner().SetLocalRotation({});
}

void CameraShakesContainer::Shake(float duration, const Tweens::Shaking& shaking) {
    if (infiniteShakeTween.IsRunning()) return;
    PrepareShake();
    Tweens::Shake(Owner(), duration, shaking).Id(this).Unscaled();
}

// It swings out around the place of the camera, ever less.
void CameraShakesContainer::Punch(float duration, Engine::Vector3 punch, float vibrato, float elasticity) {
    if (infiniteShakeTween.IsRunning()) return;
    PrepareShake();
    const auto swing = [this, punch, vibrato, elasticity, duration](float time) {
        const float wave = std::sin(time * vibrato * duration * std::numbers::pi_v<float>);
        Owner().SetLocalPosition(punch * ((wave < 0 ? wave * elasticity : wave) * (1 - time)));
    };
    Tweens::Value<float>(0, 1, duration, {this, swing}).Ease(Engine::Ease::Linear).Id(this).Unscaled();
}

void CameraShakesContainer::BeginInfiniteShake(float duration, const Tweens::Shaking& shaking) {
    EndInfiniteShake();
    infiniteShakeTween = Tweens::Shake(Owner(), duration, shaking).Loops(Engine::Endless).Unscaled();
}

void CameraShakesContainer::EndInfiniteShake() {
    if (!infiniteShakeTween.IsRunning()) return;
    infiniteShakeTween.Kill();
    PrepareShake();
}

void CameraShakesContainer::StopAll() {
    EndInfiniteShake();
    PrepareShake();
}

}  // namespace Modules::UiKit::Builder
