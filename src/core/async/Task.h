#pragma once

#include <exception>
#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/base/Event.h"

namespace Foundation {

// Several errors as one, in the order in which they came.
struct AggregateError : std::runtime_error {
    explicit AggregateError(std::vector<std::exception_ptr> errors);
    std::vector<std::exception_ptr> errors;
};

// The part of a task that does not depend on its result.
class TaskState {
public:
    bool IsCompleted() const;
    bool IsCompletedWell() const;
    std::exception_ptr Error() const;
    // On the main thread: at once when the task is over already.
    void ContinueWith(Engine::Action<> continuation);
    // False, and nothing changed, when the task was over already.
    bool Complete(const std::function<void()>& setResult, std::exception_ptr problem);

private:
    mutable std::mutex lock;
    bool isCompleted = false;
    std::exception_ptr error;
    std::vector<Engine::Action<>> continuations;
};

// The end of something that takes a while: a handle shared by those who wait and the one who completes it.
template <class T = void>
class Task {
public:
    using Result = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

    // Not completed.
    Task() : shared(std::make_shared<Shared>()) {}
    static Task FromResult(Result result = {}) {
        if constexpr (std::is_void_v<T>) {
            static const Task done = Finished({});
            return done;
        } else {
            return Finished(std::move(result));
        }
    }
    static Task FromError(std::exception_ptr error) {
        Task task;
        task.SetError(error);
        return task;
    }
    // Runs the function on a thread of its own.
    static Task Run(std::function<T()> function);

    bool SetResult(Result result = {}) const {
        return shared->state.Complete([&] { shared->result = std::move(result); }, nullptr);
    }
    bool SetError(std::exception_ptr error) const {
        return shared->state.Complete([] {}, error);
    }

    bool IsCompleted() const { return shared->state.IsCompleted(); }
    // Over, and without an error.
    bool IsCompletedWell() const { return shared->state.IsCompletedWell(); }
    bool IsFaulted() const { return shared->state.Error() != nullptr; }
    std::exception_ptr Error() const { return shared->state.Error(); }
    // Throws the task's error; only for a completed one.
    const Result& GetResult() const {
        if (const std::exception_ptr error = Error()) std::rethrow_exception(error);
        return shared->result.value();
    }
    void ContinueWith(Engine::Action<> continuation) const { shared->state.ContinueWith(std::move(continuation)); }

private:
    struct Shared {
        TaskState state;
        std::optional<Result> result;
    };
    static Task Finished(Result result) {
        Task task;
        task.SetResult(std::move(result));
        return task;
    }
    std::shared_ptr<Shared> shared;
};

void RunOnWorker(std::function<void()> function);

// Over when all are over. Carries the error of the one that failed, or all errors when several did.
Task<> WhenAll(const std::vector<Task<>>& tasks);

template <class T>
Task<T> Task<T>::Run(std::function<T()> function) {
    Task task;
    RunOnWorker([task, function = std::move(function)] {
        try {
            if constexpr (std::is_void_v<T>) {
                function();
                task.SetResult();
            } else {
                task.SetResult(function());
            }
        } catch (...) {
            task.SetError(std::current_exception());
        }
    });
    return task;
}

}  // namespace Foundation
