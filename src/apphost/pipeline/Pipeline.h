#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "apphost/Errors.h"
#include "engine/base/Enum.h"

// Tasks that run one after the other over a shared context, each also after a failure or cancellation when it says so.
namespace Modules::Vantor::Pipeline {

using Foundation::Task;

enum class PipelineStatus { None = 0, WaitingToRun = 1, Running = 2, Succeeded = 3, Failed = 4, Canceled = 5 };
ENUM_NAMES(PipelineStatus, None, WaitingToRun, Running, Succeeded, Failed, Canceled)
// A mask.
enum class PipelineTaskRunCase { None = 0, OnSuccess = 1, OnFailure = 2, OnCancel = 4, Always = 7 };
constexpr PipelineTaskRunCase operator|(PipelineTaskRunCase a, PipelineTaskRunCase b) {
    return static_cast<PipelineTaskRunCase>(static_cast<int>(a) | static_cast<int>(b));
}
enum class PipelineTaskStatus { None = 0, Succeeded = 1, Failed = 2, Canceled = 3 };
ENUM_NAMES(PipelineTaskStatus, None, Succeeded, Failed, Canceled)

// A pipeline without a context is the face that all share.
template <class T = void>
class IPipeline;

template <>
class IPipeline<void> {
public:
    virtual ~IPipeline() = default;
    virtual PipelineStatus Status() const = 0;
    virtual bool IsCompleted() const = 0;
    virtual bool IsCancellationRequested() const = 0;
    virtual bool HasFailedTasks() const = 0;
    virtual void RegisterException(std::exception_ptr exception) = 0;
    // The running task is not interrupted.
    virtual void Cancel() = 0;
};

class IExecutablePipeline : public virtual IPipeline<> {
public:
    // Once only.
    virtual Task<PipelineStatus> ExecuteAsync() = 0;
};

template <class T>
class IPipeline : public virtual IPipeline<> {
public:
    virtual T& Context() const = 0;
};

// The base of classes that serve as context.
class IPipelineContext {
public:
    virtual ~IPipelineContext() = default;
};
class NullPipelineContext final : public IPipelineContext {};

template <class T>
class IPipelineTask {
public:
    virtual ~IPipelineTask() = default;
    virtual PipelineTaskRunCase RunCase() const = 0;
    virtual PipelineTaskStatus Status() const = 0;
    // Before the first task runs.
    virtual void Prepare(IPipeline<>& pipeline) = 0;
    virtual Task<PipelineTaskStatus> ExecuteAsync(IPipeline<>& pipeline, T& context) = 0;
};

class PipelineBase : public IExecutablePipeline, public std::enable_shared_from_this<PipelineBase> {
public:
    PipelineStatus Status() const override { return status; }
    bool IsCompleted() const override { return status >= PipelineStatus::Succeeded; }
    bool IsCancellationRequested() const override { return isCancellationRequested; }
    bool HasFailedTasks() const override { return hasFailedTasks; }
    void RegisterException(std::exception_ptr exception) override { exceptions.push_back(exception); }
    void Cancel() override { isCancellationRequested = true; }
    Task<PipelineStatus> ExecuteAsync() override;

    Foundation::AggregateError Exceptions() const { return Foundation::AggregateError(exceptions); }
    // False when it waits or ran already.
    bool TrySetWaitingToRun();

protected:
    virtual void PrepareTasks() = 0;
    virtual bool HasTasks() const = 0;
    // Takes the next task away, and runs it unless its run case forbids.
    virtual Task<PipelineTaskStatus> ExecuteNextTask() = 0;

private:
    friend struct PipelineUtilities;
    using Start = std::function<Task<PipelineTaskStatus>()>;
    Task<PipelineTaskStatus> ExecuteTaskAsync(PipelineTaskRunCase runCase, const Start& start);

    PipelineStatus status = PipelineStatus::None;
    std::vector<std::exception_ptr> exceptions;
    bool isCancellationRequested = false;
    bool hasFailedTasks = false;
};

struct PipelineUtilities {
    // Runs one task for a pipeline, unless its run case forbids. What goes wrong is the pipeline's, and in the log.
    template <class T>
    static Task<PipelineTaskStatus> ExecuteTaskAsync(PipelineBase& pipeline, IPipelineTask<T>& task, T& context) {
        return pipeline.ExecuteTaskAsync(task.RunCase(), [&] { return task.ExecuteAsync(pipeline, context); });
    }
};

template <class T>
class Pipeline final : public PipelineBase, public IPipeline<T> {
public:
    using Queue = std::deque<std::shared_ptr<IPipelineTask<T>>>;

    Pipeline(std::shared_ptr<T> context, Queue tasks)
        : Pipeline(std::move(context), std::make_shared<Queue>(std::move(tasks))) {}
    // Shares the queue.
    Pipeline(std::shared_ptr<T> context, std::shared_ptr<Queue> tasks)
        : tasksQueue(std::move(tasks)), context(std::move(context)) {}

    T& Context() const override { return *context; }

protected:
    void PrepareTasks() override {
        for (const auto& task : Queue(*tasksQueue)) task->Prepare(*this);
    }
    bool HasTasks() const override { return !tasksQueue->empty(); }
    Task<PipelineTaskStatus> ExecuteNextTask() override {
        const std::shared_ptr<IPipelineTask<T>> task = tasksQueue->front();
        tasksQueue->pop_front();
        const Task<PipelineTaskStatus> run = PipelineUtilities::ExecuteTaskAsync(*this, *task, *context);
        run.ContinueWith([task] {});  // which must be there until then
        return run;
    }

private:
    std::shared_ptr<Queue> tasksQueue;
    std::shared_ptr<T> context;
};

template <class T>
class IPipelineExecutor {
public:
    virtual ~IPipelineExecutor() = default;
    virtual bool IsRunning() const = 0;
    virtual void Add(std::shared_ptr<T> pipeline) = 0;
};

// Runs pipelines one at a time, in the order in which they came. For the main thread.
class PipelineExecutor final : public IPipelineExecutor<PipelineBase>,
                               public std::enable_shared_from_this<PipelineExecutor> {
public:
    static const std::shared_ptr<PipelineExecutor>& Instance();

    bool IsRunning() const override { return isRunning; }
    void Add(std::shared_ptr<PipelineBase> pipeline) override;

private:
    void RunAll();

    std::deque<std::shared_ptr<PipelineBase>> pipelines;
    bool isRunning = false;
};

// Puts a pipeline together:
//     PipelineBuilder<Upload>::Create().AddTask(pack).AddTask(send).BuildAndSubmit();
template <class T = IPipelineContext>
class PipelineBuilder {
public:
    static PipelineBuilder Create() {
        if constexpr (std::is_same_v<T, IPipelineContext>) {
            return PipelineBuilder(std::make_shared<NullPipelineContext>());
        } else {
            return PipelineBuilder(std::make_shared<T>());
        }
    }
    static PipelineBuilder Create(std::shared_ptr<T> context) { return PipelineBuilder(std::move(context)); }
    explicit PipelineBuilder(std::shared_ptr<T> context) : context(std::move(context)) {}

    PipelineBuilder& SetExecutor(std::shared_ptr<PipelineExecutor> value) {
        executor = std::move(value);
        return *this;
    }
    PipelineBuilder& AddTask(std::shared_ptr<IPipelineTask<T>> task) {
        tasks->push_back(std::move(task));
        return *this;
    }
    // All pipelines of one builder share its tasks: whoever comes first takes them.
    std::shared_ptr<Pipeline<T>> Build() const { return std::make_shared<Pipeline<T>>(context, tasks); }
    std::shared_ptr<Pipeline<T>> BuildAndSubmit() const {
        const std::shared_ptr<Pipeline<T>> pipeline = Build();
        (executor ? executor : PipelineExecutor::Instance())->Add(pipeline);
        return pipeline;
    }

private:
    std::shared_ptr<typename Pipeline<T>::Queue> tasks = std::make_shared<typename Pipeline<T>::Queue>();
    std::shared_ptr<T> context;
    std::shared_ptr<PipelineExecutor> executor;
};

}  // namespace Modules::Vantor::Pipeline
