#include "services/http/TaskExtensions.h"

#include "engine/base/Clock.h"
#include "engine/device/Internet.h"
#include "engine/scene/Routine.h"

namespace Http {

namespace {

constexpr float secondsBetweenProbes = 1;

void Finish(const Task<>& task, const CancellationToken& token) {
    if (token.IsCancellationRequested()) {
        task.SetError(Foundation::OperationCanceled::Error());
    } else {
        task.SetResult();
    }
}

Engine::Routine Wait(double end, CancellationToken token, Task<> task) {
    while (Engine::Clock::UnscaledTime() < end && !token.IsCancellationRequested()) co_await Engine::NextFrame();
    Finish(task, token);
}

Engine::Routine WaitForInternet(CancellationToken token, Task<> task) {
    while (!Engine::Internet::IsReachable() && !token.IsCancellationRequested())
        co_await Engine::RealSeconds(secondsBetweenProbes);
    Finish(task, token);
}

}  // namespace

Task<> TaskExtensions::Delay(int milliseconds, const CancellationToken& cancellationToken) {
    const Task<> task;
    Engine::Routines::Start(Wait(Engine::Clock::UnscaledTime() + milliseconds / 1000.0, cancellationToken, task));
    return task;
}

Task<> TaskExtensions::DelayWithoutException(int millisecondsTimeout, const CancellationToken& cancellationToken) {
    const Task<> task;
    Delay(millisecondsTimeout, cancellationToken).ContinueWith([task] { task.SetResult(); });
    return task;
}

Task<> TaskExtensions::WaitForInternetReachableAsync(const CancellationToken& cancellationToken) {
    const Task<> task;
    Engine::Routines::Start(WaitForInternet(cancellationToken, task));
    return task;
}

}  // namespace Http
