#include "presentation/tweens/ShakeAnimation.h"

namespace Trazzle {

void ShakeAnimation::Play(Engine::Node& shakeTransform, Engine::Key shakeId, const Engine::Action<>& callback) const {
    const float strength = settings.strength;
    Engine::Tween shake = Engine::Tweens::Shake(shakeTransform, settings.duration,
                                                {.strength = {strength, strength, strength},
                                                 .vibrato = static_cast<float>(settings.vibrato),
                                                 .randomness = settings.randomness,
                                                 .isFadingOut = settings.isFadeOut,
                                                 .isSnapping = true});
    shake.Delay(settings.delay).Id(shakeId);
    if (callback) shake.OnComplete(callback);
}

}  // namespace Trazzle
