/*
 * Counts a remaining time down by the amounts handed in, and calls back when it runs out.
 */
#include "services/advertising/editor/SimpleTimer.h"

#include "engine/base/Math.h"

namespace Modules::Advertising {

void SimpleTimer::ResetTimer(float duration, Engine::Action<> callback) {
    remainingTime = duration;
    completeCallback = std::move(callback);
    if (Engine::Approximately(duration, 0)) Complete();
}

void SimpleTimer::CustomUpdate(float delay) {
    if (remainingTime <= 0) return;
    remainingTime -= delay;
    if (remainingTime > 0) return;
    // Cleared before the callback, because clearing it afterwards would wipe out a new duration
    // set there.
    remainingTime = 0;
    Complete();
}

void SimpleTimer::Complete() {
    const Engine::Action<> callback = completeCallback;  // it may set the timer anew
    callback();
}

}  // namespace Modules::Advertising
