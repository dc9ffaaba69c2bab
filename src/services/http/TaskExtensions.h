#pragma once

#include "core/async/Cancellation.h"
#include "core/async/Task.h"
#include "engine/scene/FrameLoop.h"

namespace Http {

using Foundation::CancellationToken;
using Foundation::Task;

// Waits, for requests and for whoever sends them.
struct TaskExtensions {
    // In real time. Fails when it is cancelled.
    static Task<> Delay(int milliseconds, const CancellationToken& cancellationToken = {});
    // A cancelled one is over at once, and is no failure.
    static Task<> DelayWithoutException(int millisecondsTimeout, const CancellationToken& cancellationToken = {});
    static Task<> WaitForInternetReachableAsync(const CancellationToken& cancellationToken = {});

    // Runs the action later on the main thread; any thread may ask.
    template <class... Args>
    static void PostToOnKilnThread(const Engine::Action<Args...>& action, std::type_identity_t<Args>... args) {
        if (action) Engine::FrameLoop::Post([action, args...] { action(args...); });
    }
};

}  // namespace Http
