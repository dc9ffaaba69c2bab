#include "uikit/core/FadeComponent.h"

#include "engine/animation/Tweens.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<FadeComponent> component("FadeComponent");

void FadeComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(image, fadeInCurve, fadeOutCurve, duration); }

void FadeComponent::DoFade(float value, const Engine::Curve& curve, Engine::Action<> callback) {
    Engine::Tweens::Complete(this);
    image->SetRaycastTarget(true);
    Engine::Tweens::Fade(*image, value, duration)
        .Ease(curve)
        .Id(this)
        .Unscaled()
        .OnComplete(this, [this, callback = std::move(callback)] {
            image->SetRaycastTarget(false);
            callback();
        });
}

}  // namespace Modules::UiKit
