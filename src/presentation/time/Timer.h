#pragma once

#include <cmath>

#include "game/SceneActorLifecycle.h"

namespace Trazzle {

// A stopwatch in the game's own time.
class Timer final : public Engine::Tracked {
public:
    void Start() { SceneActorLifecycle::OnUpdate.Add(this, &Timer::Advance); }
    void Stop() { SceneActorLifecycle::OnUpdate.Remove(this, &Timer::Advance); }
    // Goes on if it was running.
    void Reset() { currentTime = 0; }
    // Seconds with two decimals.
    float RoundedValue() const { return static_cast<float>(std::nearbyint(currentTime * 100.0) / 100); }

private:
    void Advance(float deltaTime) { currentTime += deltaTime; }

    float currentTime = 0;
};

}  // namespace Trazzle
