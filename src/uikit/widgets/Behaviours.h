#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/PointerEvents.h"

namespace Modules::UiKit {

// A button that gives way under the finger.
class ButtonScaleBehaviour final : public Engine::Component,
                                   public Engine::IPointerDownHandler,
                                   public Engine::IPointerUpHandler,
                                   public Engine::IPointerExitHandler {
public:
    void OnPointerDown(Engine::PointerEventData&) override;
    void OnPointerUp(Engine::PointerEventData&) override;
    void OnPointerExit(Engine::PointerEventData& data) override { OnPointerUp(data); }
    void OnDestroyed() override { Engine::Tweens::Kill(&Owner()); }
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void Scale(Engine::Vector2 scale, float duration, Engine::Ease ease);

    Engine::Ease pointerDownEase = Engine::Ease::OutSine;
    float pointerDownDuration = 0;
    Engine::Vector2 pointerDownScale{1, 1};
    Engine::Ease pointerUpEase = Engine::Ease::OutElastic;
    float pointerUpDuration = 0;
    Engine::Vector2 pointerUpScale{1, 1};
};

// Sets a trigger in its first frame.
class AnimationTrigger final : public Engine::Component {
public:
    void OnStart() override { animator->SetTrigger(triggerName); }
    void Fields(Engine::FieldVisitor& visit) override { FIELDS(triggerName, animator); }

private:
    std::string triggerName;
    Engine::Ref<Engine::Animator> animator;
};

// The camera beside it keeps how deep each pixel lies, for materials.
class CamDepth final : public Engine::Component {
public:
    void OnStart() override;

private:
    Engine::Ref<Engine::Camera> cam;
};

struct ParticlesSettings {
    Engine::Ref<Engine::ParticleSystem> effect;
    float particleDelay = 0;  // seconds

    void Fields(Engine::FieldVisitor& visit) { FIELDS(effect, particleDelay); }
};

}  // namespace Modules::UiKit
