#include "liveops/mansion/MansionFurniture.h"

#include "engine/animation/Tweens.h"

namespace Trazzle {

static const Engine::ComponentClass<MansionFurniture> component("MansionFurniture");

void MansionFurniture::ShowProgress(float progress) {
    constexpr float growTime = 0.35f;
    Engine::Tweens::Kill(this);
    if (shown < 0 || progress == shown) return SetProgress(progress);
    Engine::Tweens::Value(shown, progress, growTime, {this, &MansionFurniture::SetProgress})
        .Ease(Engine::Ease::OutBack)
        .OnComplete(this, &MansionFurniture::Strike)
        .Id(this);
}

void MansionFurniture::SetProgress(float progress) {
    shown = std::clamp(progress, 0.0f, 1.0f);
    picture->SetFillAmount(shown);
    scaffold->SetActive(shown > 0 && shown < 1);
    plank->SetAnchors({0, shown}, {1, shown});
    if (shown < 1) return;
    for (IdleEffect& shine : shines) shine.CreateAndPlayEffect();
}

void MansionFurniture::Strike() {
    if (shown < 1) return;
    for (const Blow& blow : blows)
        EffectManager::Instance()->PlaySystemOnce(blow.effect, {}, {}, blow.place.Get(), TransformMode::Local);
}

}  // namespace Trazzle
