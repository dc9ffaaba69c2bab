#pragma once

#include <string>

#include "presentation/effects/EffectManager.h"
#include "presentation/tweens/CommonAnimation.h"

namespace Trazzle {

// Flies an effect from one place to another.
class TrailAnimationHelper final : public Engine::Tracked {
public:
    TrailAnimationHelper(const VectorAnimation& trailAnimation, std::string fxKey, Engine::Node* trailRoot)
        : trailAnimation(trailAnimation), fxKey(std::move(fxKey)), trailRoot(trailRoot) {}

    void Initialize() {}
    // Stops everything; the callbacks do not come any more.
    void Deinitialize();
    // The effect stays for a while after its arrival. The callback comes also when there is no such effect.
    void PlayTrail(Engine::Vector3 start, Engine::Vector3 end, const Engine::Action<>& callback = nullptr,
                   float additionalTrailHideDelay = 1);

private:
    VectorAnimation trailAnimation;
    std::string fxKey;
    Engine::Ref<Engine::Node> trailRoot;
    std::vector<EffectLoan> trails;  // on their way
};

}  // namespace Trazzle
