#include "uikit/core/UiItemTransition.h"

#include "engine/animation/Tweens.h"
#include "engine/ui/CanvasGroup.h"

namespace Modules::UiKit {

static const Engine::ComponentClass<CrossFadeTransitions> crossFade("CrossFadeTransitions");

void CrossFadeTransitions::PlayShowTransition() {
    UiItemTransition::PlayShowTransition();
    Fade(1, {this, [this] { OnShown(); }});
}

void CrossFadeTransitions::PlayHideTransition() {
    UiItemTransition::PlayHideTransition();
    Fade(0, {this, [this] { OnHidden(); }});
}

void CrossFadeTransitions::Fade(float alpha, Engine::Action<> end) {
    Engine::Tweens::Kill(this);
    auto* group = Get<Engine::CanvasGroup>();
    if (!group) return end();
    Engine::Tweens::Fade(*group, alpha, fadeTime).Id(this).Unscaled().OnComplete(std::move(end));
}

}  // namespace Modules::UiKit
