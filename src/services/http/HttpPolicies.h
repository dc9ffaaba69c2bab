#pragma once

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/scene/Routine.h"
#include "services/http/HttpClient.h"

namespace Http {

// Marks what changes how an operation is sent.
template <class T>
class IHttpPolicy : public IHttpOperation<T> {};

// Sends an operation again after an error status. An answer that never came is not asked for again.
template <class T>
class BaseRepeater : public IHttpPolicy<T> {
public:
    explicit BaseRepeater(Operation<T> operation) : operation(std::move(operation)) {}

    Task<T> SendAsync(const CancellationToken& cancellationToken = {}) override {
        const Task<T> task;
        Engine::Routines::Start(
            Repeat(std::static_pointer_cast<BaseRepeater>(this->shared_from_this()), cancellationToken, task));
        return task;
    }

protected:
    // In milliseconds; a negative one says that it is enough.
    virtual int GetNextDelayTime() = 0;
    virtual void Reset() = 0;

private:
    static Engine::Routine Repeat(std::shared_ptr<BaseRepeater> self, CancellationToken token, Task<T> task) {
        self->Reset();
        while (true) {
            const Task<T> sent = self->operation->SendAsync(token);
            while (!sent.IsCompleted()) co_await Engine::NextFrame();
            if (sent.IsFaulted()) {
                task.SetError(sent.Error());
                co_return;
            }
            const bool isError = sent.GetResult().ResponseCode >= HttpResponseCode::BadRequest;
            const int delay = isError ? self->GetNextDelayTime() : -1;
            if (delay < 0) {
                task.SetResult(sent.GetResult());
                co_return;
            }
            Engine::Log::Info(
                Engine::Format("[{0}] Retry to perform operation in {1} milliseconds.", "BaseRepeater", delay));
            const Task<> waited = TaskExtensions::Delay(delay, token);
            while (!waited.IsCompleted()) co_await Engine::NextFrame();
            if (waited.IsFaulted()) {
                task.SetError(waited.Error());
                co_return;
            }
        }
    }

    Operation<T> operation;
};

// Always waits as long.
template <class T>
class UniformRepeater final : public BaseRepeater<T> {
public:
    using BaseRepeater<T>::BaseRepeater;

    int Delay = 1000;
    int MaxAttempts = 2;  // sends in all; 0: without end

private:
    int GetNextDelayTime() override { return MaxAttempts > 0 && ++attempt >= MaxAttempts ? -1 : Delay; }
    void Reset() override { attempt = 0; }

    int attempt = 0;
};

// Waits longer each time.
template <class T>
class IncrementalRepeater final : public BaseRepeater<T> {
public:
    using BaseRepeater<T>::BaseRepeater;

    int BaseDelay = 1000;
    int MaxDelay = 0;     // 0: any
    int MaxAttempts = 3;  // sends in all; 0: without end

private:
    int GetNextDelayTime() override {
        ++attempt;
        if (MaxAttempts > 0 && attempt >= MaxAttempts) return -1;
        const int delay = BaseDelay * attempt;
        return MaxDelay > 0 ? std::min(delay, MaxDelay) : delay;
    }
    void Reset() override { attempt = 0; }

    int attempt = 0;
};

// Sends once the device has a network.
template <class T>
class InternetReachabilityWaiter final : public IHttpPolicy<T> {
public:
    explicit InternetReachabilityWaiter(Operation<T> operation) : operation(std::move(operation)) {}

    Task<T> SendAsync(const CancellationToken& cancellationToken = {}) override {
        const Task<T> task;
        Engine::Routines::Start(WaitAndSend(operation, cancellationToken, task));
        return task;
    }

private:
    static Engine::Routine WaitAndSend(Operation<T> operation, CancellationToken token, Task<T> task) {
        const Task<> reachable = TaskExtensions::WaitForInternetReachableAsync(token);
        while (!reachable.IsCompleted()) co_await Engine::NextFrame();
        if (reachable.IsFaulted()) {
            task.SetError(reachable.Error());
            co_return;
        }
        const Task<T> sent = operation->SendAsync(token);
        sent.ContinueWith(
            [sent, task] { sent.IsFaulted() ? task.SetError(sent.Error()) : task.SetResult(sent.GetResult()); });
    }

    Operation<T> operation;
};

// Each puts its policy around an operation.
template <class O>
auto AddUniformRepeater(std::shared_ptr<O> operation) {
    return std::make_shared<UniformRepeater<typename O::Response>>(std::move(operation));
}
template <class O>
auto AddIncrementalRepeater(std::shared_ptr<O> operation) {
    return std::make_shared<IncrementalRepeater<typename O::Response>>(std::move(operation));
}
template <class O>
auto AddInternetReachabilityWaiter(std::shared_ptr<O> operation) {
    return std::make_shared<InternetReachabilityWaiter<typename O::Response>>(std::move(operation));
}

}  // namespace Http
