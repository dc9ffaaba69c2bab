#include "uikit/widgets/Behaviours.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<ButtonScaleBehaviour> scale("ButtonScaleBehaviour");
static const Engine::ComponentClass<AnimationTrigger> trigger("AnimationTrigger");
static const Engine::ComponentClass<CamDepth> camDepth("CamDepth");

void ButtonScaleBehaviour::Fields(Engine::FieldVisitor& visit) {
    FIELDS(pointerDownEase, pointerDownDuration, pointerDownScale, pointerUpEase, pointerUpDuration, pointerUpScale);
}

void ButtonScaleBehaviour::OnPointerDown(Engine::PointerEventData&) {
    Scale(pointerDownScale, pointerDownDuration, pointerDownEase);
}
void ButtonScaleBehaviour::OnPointerUp(Engine::PointerEventData&) {
    Scale(pointerUpScale, pointerUpDuration, pointerUpEase);
}

void ButtonScaleBehaviour::Scale(Engine::Vector2 scale, float duration, Engine::Ease ease) {
    Engine::Tweens::Kill(&Owner());
    Engine::Tweens::Scale(Owner(), {scale.x, scale.y, scale.x}, duration).Unscaled().Ease(ease);
}

void CamDepth::OnStart() {
    cam = Owner().Get<Engine::Camera>();
    cam->SetDepthTexture(true);
}

}  // namespace Modules::UiKit
