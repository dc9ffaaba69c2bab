#pragma once

#include "engine/animation/Tweens.h"

namespace Trazzle {

// How one value is animated: authored beside what shows it, and never changed by playing. It owns no target; each Play
// starts one tween that hands the values to a setter. Whoever plays stops its tweens by the handler it gave.
class CommonAnimation {
public:
    float duration = 0;  // of the change itself, for each round
    Engine::Curve curve = Engine::Curve::EaseInOut(0, 0, 1, 1);
    float delay = 0;
    bool loop = false;  // without end, so that no callback comes
    Engine::LoopType loopType = Engine::LoopType::Restart;
    bool shouldUseUnscaledDeltaTime = false;

    // From the call of Play to the end.
    float Time() const { return duration + delay; }

    void Fields(Engine::FieldVisitor& visit);

protected:
    // All but the loop.
    void SetupData(const CommonAnimation& animation);
    Engine::Tween Start(Engine::Tween tween, Engine::Key handler, const Engine::Action<>& callback) const;
};

template <class T>
class ValueAnimation : public CommonAnimation {
public:
    T beginValue{};
    T endValue{};

    ValueAnimation() = default;
    ValueAnimation(T beginValue, T endValue, float duration) : beginValue(beginValue), endValue(endValue) {
        this->duration = duration;
    }

    // Both ends are taken now; later changes of the description do not reach the running tween.
    //     animation.Play({this, &Bar::SetFill}, this, {this, &Bar::HandleFull});
    Engine::Tween Play(std::type_identity_t<Engine::Action<T>> setter, Engine::Key handler,
                       const Engine::Action<>& callback = nullptr, bool isReversed = false) const {
        const T begin = isReversed ? endValue : beginValue;
        const T end = isReversed ? beginValue : endValue;
        return Start(Engine::Tweens::Value(begin, end, duration, std::move(setter)), handler, callback);
    }

    void SetupData(const ValueAnimation& animation) {
        CommonAnimation::SetupData(animation);
        beginValue = animation.beginValue;
        endValue = animation.endValue;
    }
    void SetupDelay(float value) { delay = value; }
    void SetupBeginValue(T value) { beginValue = value; }
    void SetupEndValue(T value) { endValue = value; }
    void SetupDuration(float value) { duration = value; }

    void Fields(Engine::FieldVisitor& visit) {
        CommonAnimation::Fields(visit);
        FIELDS(beginValue, endValue);
    }
};

class VectorAnimation final : public ValueAnimation<Engine::Vector3> {
    using ValueAnimation::ValueAnimation;
};

// White until its values are set.
class ColorAnimation final : public ValueAnimation<Engine::Color> {
    using ValueAnimation::ValueAnimation;
};

class FactorAnimation final : public ValueAnimation<float> {
public:
    using ValueAnimation::ValueAnimation;
    void SetDelay(float value) { delay = value; }
};

// A number whose start value is read only when the delay is over. It cannot be reversed.
class NumberAnimation final : public CommonAnimation, public Engine::Tracked {
public:
    float beginValue = 0;
    float endValue = 0;

    Engine::Tween Play(Engine::Action<float> setter, Engine::Key handler,
                       const Engine::Action<>& callback = nullptr) const;

    void SetupData(const FactorAnimation& animation);
    void SetupDelay(float value) { delay = value; }
    void SetupBeginValue(float value) { beginValue = value; }
    void SetupEndValue(float value) { endValue = value; }

    void Fields(Engine::FieldVisitor& visit);
};

struct AnimationUtility {
    // From 0 to 1; it starts and ends level.
    static const Engine::Curve& LinearCurve();
};

}  // namespace Trazzle
