#include "core/async/InTurn.h"

namespace Foundation {

namespace {

class Turns : public std::enable_shared_from_this<Turns> {
public:
    explicit Turns(std::function<std::optional<Task<>>()> next) : next(std::move(next)) {}

    // As far as it goes without waiting.
    void Go() {
        try {
            while (const std::optional<Task<>> task = next()) {
                if (!task->IsCompleted())
                    return task->ContinueWith([self = shared_from_this(), task = *task] { self->GoOnAfter(task); });
                task->GetResult();
            }
            end.SetResult();
        } catch (...) {
            end.SetError(std::current_exception());
        }
    }
    const Task<>& End() const { return end; }

private:
    void GoOnAfter(const Task<>& task) {
        if (task.IsFaulted()) {
            end.SetError(task.Error());
        } else {
            Go();
        }
    }

    std::function<std::optional<Task<>>()> next;
    Task<> end;
};

}  // namespace

Task<> InTurn(std::function<std::optional<Task<>>()> next) {
    const auto turns = std::make_shared<Turns>(std::move(next));
    turns->Go();
    return turns->End();
}

}  // namespace Foundation
