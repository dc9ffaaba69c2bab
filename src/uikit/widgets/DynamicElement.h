#pragma once

#include "engine/ui/CanvasGroup.h"
#include "uikit/core/AnimationTweens.h"
#include "uikit/core/UiItemTransition.h"

namespace Modules::UiKit {

// A part of a screen that moves as its list of tweens says: from where they put it to where it was authored.
class DynamicElement : public Engine::Component {
public:
    Engine::Event<DynamicElement&> OnSequenceComplete;

    // Before anything else; remembers how the element stands.
    void Initialize();
    virtual Engine::Sequence Animate(AnimationTargetValueType valueType);
    // At once. What plays jumps to its end first.
    virtual void ForceSetTargetValue(AnimationTargetValueType valueType);
    Engine::Sequence StartAnimationFromStartValue();
    void Stop() { tweensSequence.Kill(); }
    // Of all tweens one after the other, also of those that play together.
    float FullDuration() const;
    const std::vector<TweenSettings>& AnimationsSettings() const { return animationsSettings; }

    void Fields(Engine::FieldVisitor& visit) override { FIELDS(animationsSettings); }
    void OnDisabled() override { CompleteTweens(); }

private:
    void CompleteTweens() const;

    std::vector<TweenSettings> animationsSettings;
    std::vector<std::unique_ptr<IAnimationTween>> animationTweens;
    Engine::Sequence tweensSequence;
};

// Shows and hides a screen by the dynamic elements on it, and lets some go on while it is shown.
class DynamicElementsSequence : public UiItemTransition {
public:
    struct DynamicElementDelay {
        Engine::Ref<DynamicElement> animationTween;
        float delay = 0;
        int loops = 1;  // or Engine::Endless

        void Fields(Engine::FieldVisitor& visit) { FIELDS(animationTween, delay, loops); }
    };
    using Elements = std::vector<DynamicElementDelay>;

    void PlayShowTransition() override;
    void PlayHideTransition() override;

    void Fields(Engine::FieldVisitor& visit) override;
    void OnCreated() override;

protected:
    virtual void ShowFadeTransition();
    virtual void HideFadeTransition();
    // Until the last of them has ended; endless ones do not count.
    virtual float CalculateSequenceDelay(const Elements& elements, float sequenceDelay) const;

private:
    static void RunSequence(const Elements& elements, float sequenceDelay);
    static void StopSequence(const Elements& elements);
    // Reports of the former transition must not reach the next one.
    void Report(float delay, void (DynamicElementsSequence::*report)());

    bool canPlayShowDynamic = true;
    float showDelay = 0;
    Elements showDynamicElementDelays;
    bool canPlayHideDynamic = true;
    float hideDelay = 0;
    Elements hideDynamicElementDelays;
    bool canPlayIdleDynamic = true;
    float idleDelay = 0;
    Elements idleDynamicElementDelays;
    bool canUseFade = false;
    float fadeTime = 0;
    float hideFadeDelay = 0;
    Engine::Ref<Engine::CanvasGroup> canvasGroup;
};

}  // namespace Modules::UiKit
