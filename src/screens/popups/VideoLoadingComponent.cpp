#include "screens/popups/VideoLoadingComponent.h"

#include "engine/animation/Tweens.h"

namespace Trazzle::Ui {

using Engine::Tweens;

static const Engine::ComponentClass<VideoLoadingComponent> component("VideoLoadingComponent");

void VideoLoadingComponent::Fields(Engine::FieldVisitor& visit) { FIELDS(loadingCircle, counterText); }

void VideoLoadingComponent::OnEnabled() {
    Tweens::Kill(this);
    Turn(0);
    Tweens::Value(0.0f, -360.0f, 1, {this, &VideoLoadingComponent::Turn})
        .Ease(Engine::Ease::Linear)
        .Loops(Engine::Endless)
        .Unscaled()
        .Id(this);
    Count(9);
    Tweens::Value(10.0f, 1.0f, 9, {this, &VideoLoadingComponent::Count})
        .Ease(Engine::Ease::Linear)
        .OnComplete(this, &VideoLoadingComponent::Empty)
        .Unscaled()
        .Id(this);
}

void VideoLoadingComponent::OnDisabled() { Tweens::Kill(this); }

}  // namespace Trazzle::Ui
