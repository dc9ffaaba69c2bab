#pragma once

#include "engine/base/Event.h"

namespace Trazzle {

// Calls back again and again while game time passes. A stop keeps the time that had passed.
class LoopedInvokeTimer final : public Engine::Tracked {
public:
    LoopedInvokeTimer(Engine::Action<> onLoopUpdated, float updateRate);

    bool IsTimerActive() const { return isTimerActive; }
    void Start();
    void Stop();

private:
    void SceneActorLifecycle_OnUpdate(float deltaTime);

    Engine::Action<> onLoopUpdated;
    float updateRate;  // seconds
    float currentTime = 0;
    bool isTimerActive = false;
};

}  // namespace Trazzle
