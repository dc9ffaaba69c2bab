#include "uikit/widgets/KeysPanel.h"

#include <algorithm>

namespace Modules::UiKit {

using Engine::Tweens;

static const Engine::ComponentClass<KeysPanel> component("KeysPanel");

void KeysPanel::Fields(Engine::FieldVisitor& visit) {
    FIELDS(canvasGroup, keyIcons, keyEffects, keysScaleUpCurve, keysScaleUpDuration, keysScaleDownCurve,
           keysScaleDownDuration, keysTimeOffset, fadeInCurve, fadeInDuration, fadeOutCurve, fadeOutDuration);
}

void KeysPanel::Reset() {
    canvasGroup->SetAlpha(0);
    for (const auto& icon : keyIcons) {
        icon->Owner().SetActive(true);
        icon->Owner().SetLocalScale({});
    }
}

Engine::Tween KeysPanel::ScaleKey(int index, float scale) {
    const bool isUp = scale > 0;
    return Tweens::Scale(keyIcons[static_cast<size_t>(index)]->Owner(), scale,
                         isUp ? keysScaleUpDuration : keysScaleDownDuration)
        .Ease(isUp ? keysScaleUpCurve : keysScaleDownCurve)
        .Unscaled()
        .Id(this);
}

void KeysPanel::Show(int keysCount, Engine::Action<> callback) {
    Tweens::Kill(this);
    Reset();
    activeKeysCount = std::clamp(keysCount, 0, static_cast<int>(keyIcons.size()));
    Engine::Sequence show =
        Tweens::Sequence().Id(this).Unscaled().Append(Tweens::Fade(*canvasGroup, 1, fadeInDuration).Ease(fadeInCurve));
    for (int i = 0; i < activeKeysCount; ++i) {
        const auto shine = [this, index = static_cast<size_t>(i)] {
            if (index < keyEffects.size()) keyEffects[index]->Play();
        };
        show.Insert(fadeInDuration + keysTimeOffset * static_cast<float>(i), ScaleKey(i, 1).OnComplete(this, shine));
    }
    show.OnComplete(std::move(callback));
}

void KeysPanel::Hide(Engine::Action<> callback) {
    Tweens::Kill(this);
    Engine::Sequence hide = Tweens::Sequence().Id(this).Unscaled();
    for (int i = 0; i < activeKeysCount; ++i)
        hide.Insert(keysTimeOffset * static_cast<float>(i), ScaleKey(activeKeysCount - 1 - i, 0));
    activeKeysCount = 0;
    hide.Append(Tweens::Fade(*canvasGroup, 0, fadeOutDuration).Ease(fadeOutCurve)).OnComplete(this, [this, callback] {
        Reset();
        callback();
    });
}

bool KeysPanel::TrySpendKey() {
    if (activeKeysCount == 0) return false;
    Tweens::Complete(this);  // one that still comes would come back
    ScaleKey(--activeKeysCount, 0);
    return true;
}

}  // namespace Modules::UiKit
