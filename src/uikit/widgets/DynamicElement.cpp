#include "uikit/widgets/DynamicElement.h"

#include <algorithm>

#include "core/init/Scheduler.h"

namespace Modules::UiKit {

using Engine::Tweens;
using General::Scheduler;

static const Engine::ComponentClass<DynamicElement> element("DynamicElement");
static const Engine::ComponentClass<DynamicElementsSequence> transition("DynamicElementsSequence");

void DynamicElement::Initialize() {
    if (!animationTweens.empty()) return;
    for (const TweenSettings& settings : animationsSettings) animationTweens.push_back(IAnimationTween::Make(settings));
}

void DynamicElement::CompleteTweens() const {
    for (const TweenSettings& settings : animationsSettings) {
        if (settings.target) Tweens::Complete(settings.target.Get());
    }
}

Engine::Sequence DynamicElement::Animate(AnimationTargetValueType valueType) {
    CompleteTweens();
    tweensSequence = Tweens::Sequence().Id(&Owner()).Unscaled();
    for (size_t i = 0; i < animationTweens.size(); ++i) {
        const Engine::Tween tween = animationTweens[i]->Animate(valueType);
        if (animationsSettings[i].joinType == JoinType::Append) {
            tweensSequence.Append(tween);
        } else {
            tweensSequence.Join(tween);
        }
    }
    return tweensSequence.OnComplete(this, [this] { OnSequenceComplete.Raise(*this); });
}

void DynamicElement::ForceSetTargetValue(AnimationTargetValueType valueType) {
    Tweens::Complete(&Owner());
    for (const auto& tween : animationTweens) tween->ForceSetTargetValue(valueType);
}

Engine::Sequence DynamicElement::StartAnimationFromStartValue() {
    ForceSetTargetValue(AnimationTargetValueType::Start);
    return Animate(AnimationTargetValueType::Target);
}

float DynamicElement::FullDuration() const {
    float duration = 0;
    for (const TweenSettings& settings : animationsSettings) duration += settings.delay + settings.duration;
    return duration;
}

void DynamicElementsSequence::Fields(Engine::FieldVisitor& visit) {
    FIELDS(canPlayShowDynamic, showDelay, showDynamicElementDelays, canPlayHideDynamic, hideDelay,
           hideDynamicElementDelays, canPlayIdleDynamic, idleDelay, idleDynamicElementDelays, canUseFade, fadeTime,
           hideFadeDelay, canvasGroup);
}

void DynamicElementsSequence::OnCreated() {
    for (const Elements* elements : {&showDynamicElementDelays, &hideDynamicElementDelays, &idleDynamicElementDelays}) {
        for (const DynamicElementDelay& entry : *elements) entry.animationTween->Initialize();
    }
}

void DynamicElementsSequence::RunSequence(const Elements& elements, float sequenceDelay) {
    for (const DynamicElementDelay& entry : elements) {
        entry.animationTween->StartAnimationFromStartValue().Loops(entry.loops).Delay(entry.delay + sequenceDelay);
    }
}

void DynamicElementsSequence::StopSequence(const Elements& elements) {
    for (const DynamicElementDelay& entry : elements) entry.animationTween->Stop();
}

float DynamicElementsSequence::CalculateSequenceDelay(const Elements& elements, float sequenceDelay) const {
    float longest = 0;
    for (const DynamicElementDelay& entry : elements) {
        if (entry.loops < 1) continue;
        const float duration = entry.animationTween->FullDuration() * static_cast<float>(entry.loops);
        longest = std::max(longest, entry.delay + sequenceDelay + duration);
    }
    return longest;
}

void DynamicElementsSequence::Report(float delay, void (DynamicElementsSequence::*report)()) {
    Scheduler::Instance().CallMethodWithDelay(this, {this, report}, delay, true);
}

void DynamicElementsSequence::ShowFadeTransition() {
    if (canvasGroup) Tweens::Fade(*canvasGroup, 1, fadeTime).Unscaled().OnComplete(this, &DynamicElementsSequence::OnShown);
}

void DynamicElementsSequence::HideFadeTransition() {
    if (canvasGroup) Tweens::Fade(*canvasGroup, 0, fadeTime).Unscaled().OnComplete(this, &DynamicElementsSequence::OnHidden);
}

void DynamicElementsSequence::PlayShowTransition() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    if (canvasGroup) Tweens::Kill(canvasGroup.Get());
    float delay = 0;
    if (canPlayShowDynamic) {
        delay = CalculateSequenceDelay(showDynamicElementDelays, showDelay);
        RunSequence(showDynamicElementDelays, showDelay);
    }
    if (canUseFade) {
        ShowFadeTransition();
        delay = std::max(delay, fadeTime);
    }
    if (canPlayIdleDynamic) RunSequence(idleDynamicElementDelays, idleDelay);
    Report(delay, &DynamicElementsSequence::OnShown);
}

void DynamicElementsSequence::PlayHideTransition() {
    Scheduler::Instance().UnscheduleAllMethodForTarget(this);
    if (canvasGroup) Tweens::Kill(canvasGroup.Get());
    float delay = 0;
    if (canPlayHideDynamic) {
        delay = CalculateSequenceDelay(hideDynamicElementDelays, hideDelay);
        RunSequence(hideDynamicElementDelays, hideDelay);
    }
    if (canUseFade) {
        Report(hideFadeDelay, &DynamicElementsSequence::HideFadeTransition);
        delay = std::max(delay, fadeTime + hideFadeDelay);
    }
    StopSequence(showDynamicElementDelays);
    StopSequence(idleDynamicElementDelays);
    Report(delay, &DynamicElementsSequence::OnHidden);
}

}  // namespace Modules::UiKit
