#pragma once

#include "engine/animation/Tweens.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"

namespace Modules::UiKit {

// The keys that the player holds, as far as there are icons for them. How many there are its screen knows.
class KeysPanel final : public Engine::Component {
public:
    void Show(int keysCount, Engine::Action<> callback = {});
    void Hide(Engine::Action<> callback = {});
    // Takes the last key away; false when none is shown.
    bool TrySpendKey();
    bool IsEmpty() const { return activeKeysCount == 0; }

    void Fields(Engine::FieldVisitor& visit) override;
    void OnDestroyed() override { Engine::Tweens::Kill(this); }

private:
    void Reset();
    Engine::Tween ScaleKey(int index, float scale);

    Engine::Ref<Engine::CanvasGroup> canvasGroup;
    std::vector<Engine::Ref<Engine::UiImage>> keyIcons;
    std::vector<Engine::Ref<Engine::ParticleSystem>> keyEffects;  // may be fewer
    Engine::Curve keysScaleUpCurve;
    float keysScaleUpDuration = 0.3f;
    Engine::Curve keysScaleDownCurve;
    float keysScaleDownDuration = 0.3f;
    float keysTimeOffset = 0.1f;
    Engine::Curve fadeInCurve;
    float fadeInDuration = 0.15f;
    Engine::Curve fadeOutCurve;
    float fadeOutDuration = 0.15f;
    int activeKeysCount = 0;
};

}  // namespace Modules::UiKit
