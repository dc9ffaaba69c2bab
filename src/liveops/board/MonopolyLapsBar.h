#pragma once

#include "engine/ui/UiImage.h"
#include "engine/ui/UiText.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// How many laps the player has done, of those that the event takes.
class MonopolyLapsBar final : public Engine::Component {
public:
    void Initialize();
    void Deinitialize() { Engine::Tweens::Kill(this); }

    void PlayAnimation(int lapsNumber, bool isImmediately);
    // The text that the label was authored with has places for both numbers.
    void RefreshText(int lapsNumber);

    void Fields(Engine::FieldVisitor& visit) override;

private:
    Engine::Ref<Engine::RectTransform> scaleLapsNumberRoot;
    Engine::Ref<Engine::UiText> lapsNumberText;
    Engine::Ref<Engine::UiImage> barFillImage;
    float lapsFillDuration = 0;
    VectorAnimation lapsNumberScaleAnimation;
    std::string textTemplate;
};

}  // namespace Trazzle
