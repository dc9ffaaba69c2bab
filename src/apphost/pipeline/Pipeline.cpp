/*
 * Runs the tasks of a pipeline in turn, and whole pipelines in turn through an executor.
 * ExecuteAsync prepares the tasks, takes them one by one, and sets the final status from two
 * flags: whether a task failed and whether cancellation was requested. The same flags decide in
 * ExecuteTaskAsync whether a later task still runs. The lambdas hold shared pointers to the
 * pipeline or executor, which must therefore be owned by one.
 */
#include "apphost/pipeline/Pipeline.h"

#include "core/async/InTurn.h"
#include "engine/base/Log.h"

namespace Modules::Vantor::Pipeline {

using Engine::Log;

namespace {

// True when the two masks share a bit: 3 holds OnFailure (2), but not OnCancel (4).
bool Has(PipelineTaskRunCase mask, PipelineTaskRunCase part) {
    return (static_cast<int>(mask) & static_cast<int>(part)) != 0;
}

// Another task that ends with the first; the work is done in between.
template <class T, class Result, class Work>
Task<Result> Then(const Task<T>& task, Work work) {
    const Task<Result> end;
    task.ContinueWith([task, end, work = std::move(work)] {
        // The work gets the finished task itself and not its result, so it can look at an error or
        // pass over it.
        if constexpr (std::is_void_v<Result>) {
            work(task);
            end.SetResult();
        } else {
            end.SetResult(work(task));
        }
    });
    return end;
}

}  // namespace

bool PipelineBase::TrySetWaitingToRun() {
    // Only a fresh pipeline can be queued; one that waits, runs or has ended is refused.
    if (status != PipelineStatus::None) return false;
    status = PipelineStatus::WaitingToRun;
    return true;
}

Task<PipelineStatus> PipelineBase::ExecuteAsync() {
    const Task<PipelineStatus> end;
    // Both None and WaitingToRun may start, so a pipeline runs with or without an executor. A
    // second start is reported through the returned task, not thrown.
    if (status >= PipelineStatus::Running) {
        end.SetError(std::make_exception_ptr(InvalidOperation("The pipeline is already awaiting execution.")));
        return end;
    }
    status = PipelineStatus::Running;
    const auto self = shared_from_this();
    const Task<> tasks = Foundation::InTurn([self, isPrepared = false]() mutable -> std::optional<Task<>> {
        // The flag lives in the lambda, so the tasks are prepared in the first round only, before
        // the queue is checked.
        if (!std::exchange(isPrepared, true)) self->PrepareTasks();
        if (!self->HasTasks()) return std::nullopt;
        return Then<PipelineTaskStatus, void>(self->ExecuteNextTask(), [self](const Task<PipelineTaskStatus>& task) {
            // One failure stays for the rest of the run. A skipped task gives None, which does not
            // count as failed.
            self->hasFailedTasks |= task.GetResult() == PipelineTaskStatus::Failed;
        });
    });
    tasks.ContinueWith([self, tasks, end] {
        if (tasks.IsFaulted()) {
            end.SetError(tasks.Error());
            return;
        }
        // Cancellation goes before failure, even when it was requested during the last task. The
        // status is set before the end is announced, so that whoever waits finds the pipeline
        // completed.
        self->status = self->isCancellationRequested ? PipelineStatus::Canceled
                       : self->hasFailedTasks        ? PipelineStatus::Failed
                                                     : PipelineStatus::Succeeded;
        end.SetResult(self->status);
    });
    return end;
}

Task<PipelineTaskStatus> PipelineBase::ExecuteTaskAsync(PipelineTaskRunCase runCase, const Start& start) {
    // After both a failure and a cancellation a task needs both bits. OnSuccess is not looked at:
    // as long as neither has happened, each task runs.
    if ((hasFailedTasks && !Has(runCase, PipelineTaskRunCase::OnFailure)) ||
        (isCancellationRequested && !Has(runCase, PipelineTaskRunCase::OnCancel)))
        return Task<PipelineTaskStatus>::FromResult(PipelineTaskStatus::None);
    const auto fail = [self = shared_from_this()](std::exception_ptr error) {
        LogException(error);
        self->RegisterException(error);
        return PipelineTaskStatus::Failed;
    };
    // A task can fail in two ways: start throws at once, or the task it returned ends with an
    // error. Both are recorded and become Failed, so the tasks after it still get their turn.
    try {
        return Then<PipelineTaskStatus, PipelineTaskStatus>(start(), [fail](const Task<PipelineTaskStatus>& task) {
            return task.IsFaulted() ? fail(task.Error()) : task.GetResult();
        });
    } catch (...) {
        return Task<PipelineTaskStatus>::FromResult(fail(std::current_exception()));
    }
}

const std::shared_ptr<PipelineExecutor>& PipelineExecutor::Instance() {
    static const auto instance = std::make_shared<PipelineExecutor>();
    return instance;
}

void PipelineExecutor::Add(std::shared_ptr<PipelineBase> pipeline) {
    if (!pipeline->TrySetWaitingToRun())
        throw InvalidOperation("The pipeline is already added to another pipeline executor");
    pipelines.push_back(std::move(pipeline));
    // While the executor runs, the new pipeline just waits in the queue, where a later round finds
    // it.
    if (!isRunning) RunAll();
}

void PipelineExecutor::RunAll() {
    Log::Info("Executor: Started.");
    // Set before the first round, so that an Add made by a running pipeline does not start a
    // second loop.
    isRunning = true;
    Foundation::InTurn([self = shared_from_this()]() -> std::optional<Task<>> {
        if (self->pipelines.empty()) {
            Log::Info("Executor: Finished.");
            self->isRunning = false;
            return std::nullopt;
        }
        const std::shared_ptr<PipelineBase> next = self->pipelines.front();
        self->pipelines.pop_front();
        // The outcome is ignored: a pipeline that ends with an error does not hold up the next.
        return Then<PipelineStatus, void>(next->ExecuteAsync(), [](const Task<PipelineStatus>&) {});
    });
}

}  // namespace Modules::Vantor::Pipeline
