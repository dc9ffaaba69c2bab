#include "core/async/Task.h"

#include <thread>

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"

namespace Foundation {

AggregateError::AggregateError(std::vector<std::exception_ptr> given)
    : std::runtime_error("One or more errors occurred."), errors(std::move(given)) {}

bool TaskState::IsCompleted() const {
    std::lock_guard hold(lock);
    return isCompleted;
}

bool TaskState::IsCompletedWell() const {
    std::lock_guard hold(lock);
    return isCompleted && !error;
}

std::exception_ptr TaskState::Error() const {
    std::lock_guard hold(lock);
    return error;
}

void TaskState::ContinueWith(Engine::Action<> continuation) {
    {
        std::lock_guard hold(lock);
        if (!isCompleted) {
            continuations.push_back(std::move(continuation));
            return;
        }
    }
    continuation();
}

bool TaskState::Complete(const std::function<void()>& setResult, std::exception_ptr problem) {
    std::vector<Engine::Action<>> waiting;
    {
        std::lock_guard hold(lock);
        if (isCompleted) return false;
        setResult();
        error = problem;
        isCompleted = true;
        waiting.swap(continuations);
    }
    for (Engine::Action<>& continuation : waiting) {
        if (Engine::Log::IsMainThread()) {
            Engine::Guarded("task continuation", [&] { continuation(); });
        } else {
            Engine::FrameLoop::Post(std::move(continuation));
        }
    }
    return true;
}

void RunOnWorker(std::function<void()> function) {
    try {
        std::thread(function).detach();
    } catch (const std::system_error&) {  // no more threads: whoever waits for it must not wait for ever
        function();
    }
}

Task<> WhenAll(const std::vector<Task<>>& tasks) {
    Task<> all;
    const auto left = std::make_shared<size_t>(tasks.size());
    const auto finish = [all, tasks] {
        std::vector<std::exception_ptr> errors;
        for (const Task<>& task : tasks) {
            if (task.IsFaulted()) errors.push_back(task.Error());
        }
        if (errors.empty()) {
            all.SetResult();
        } else {
            all.SetError(errors.size() == 1 ? errors[0] : std::make_exception_ptr(AggregateError(errors)));
        }
    };
    if (tasks.empty()) finish();
    for (const Task<>& task : tasks) {
        task.ContinueWith([left, finish] {
            if (--*left == 0) finish();
        });
    }
    return all;
}

}  // namespace Foundation
