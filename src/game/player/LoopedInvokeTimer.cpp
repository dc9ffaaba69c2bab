/*
 * Adds up frame times from SceneActorLifecycle::OnUpdate while started, and calls back once the
 * sum passes the rate. The active flag keeps the subscription single, so a second Start or Stop
 * only logs.
 */
#include "game/player/LoopedInvokeTimer.h"

#include "core/store/CustomDebug.h"
#include "game/SceneActorLifecycle.h"

namespace Trazzle {

using Modules::General::CustomDebug;

LoopedInvokeTimer::LoopedInvokeTimer(Engine::Action<> callback, float rate)
    : onLoopUpdated(std::move(callback)), updateRate(rate) {}

void LoopedInvokeTimer::Start() {
    if (isTimerActive) return CustomDebug::Log("Timer already started.");
    SceneActorLifecycle::OnUpdate.Add(this, &LoopedInvokeTimer::SceneActorLifecycle_OnUpdate);
    isTimerActive = true;
}

void LoopedInvokeTimer::Stop() {
    if (!isTimerActive) return CustomDebug::Log("Timer wasn't started yet.");
    SceneActorLifecycle::OnUpdate.Remove(this, &LoopedInvokeTimer::SceneActorLifecycle_OnUpdate);
    isTimerActive = false;
}

void LoopedInvokeTimer::SceneActorLifecycle_OnUpdate(float deltaTime) {
    currentTime += deltaTime;
    if (currentTime <= updateRate) return;
    onLoopUpdated();
    // The excess is dropped: at a rate of 1, a call at 1.25 starts again from 0.
    currentTime = 0;
}

}  // namespace Trazzle
