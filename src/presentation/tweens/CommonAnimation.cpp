#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

void CommonAnimation::Fields(Engine::FieldVisitor& visit) {
    FIELDS(duration, curve, delay, loop, loopType, shouldUseUnscaledDeltaTime);
}

void CommonAnimation::SetupData(const CommonAnimation& animation) {
    duration = animation.duration;
    curve = animation.curve;
    delay = animation.delay;
    shouldUseUnscaledDeltaTime = animation.shouldUseUnscaledDeltaTime;
}

Engine::Tween CommonAnimation::Start(Engine::Tween tween, Engine::Key handler, const Engine::Action<>& callback) const {
    tween.Delay(delay).Ease(curve).Id(handler).Unscaled(shouldUseUnscaledDeltaTime);
    if (callback) tween.OnComplete(callback);
    if (loop) tween.Loops(Engine::Endless, loopType);
    return tween;
}

Engine::Tween NumberAnimation::Play(Engine::Action<float> setter, Engine::Key handler,
                                    const Engine::Action<>& callback) const {
    const auto begin = [description = Engine::Ref<const NumberAnimation>(this), atCall = beginValue] {
        return description ? description->beginValue : atCall;
    };
    return Start(Engine::Tweens::Value<float>(begin, endValue, duration, std::move(setter)), handler, callback);
}

void NumberAnimation::SetupData(const FactorAnimation& animation) {
    CommonAnimation::SetupData(animation);
    beginValue = animation.beginValue;
    endValue = animation.endValue;
}

void NumberAnimation::Fields(Engine::FieldVisitor& visit) {
    CommonAnimation::Fields(visit);
    FIELDS(beginValue, endValue);
}

const Engine::Curve& AnimationUtility::LinearCurve() {
    static const Engine::Curve curve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    return curve;
}

}  // namespace Trazzle
