#pragma once

#include <deque>
#include <functional>
#include <memory>

#include "core/async/InTurn.h"

namespace Modules::Vantor {

// Steps that are applied to one object, one after the other. Each runs once; those after a failed one stay for the next
// time.
template <class T>
class ConfigurationQueue {
public:
    using Step = std::function<Foundation::Task<>(T&)>;

    // A function that returns nothing is over when it returns.
    template <class F>
    void Add(F step) {
        if constexpr (std::is_void_v<std::invoke_result_t<F&, T&>>) {
            queue->push_back([step = std::move(step)](T& config) mutable {
                std::invoke(step, config);
                return Foundation::Task<>::FromResult();
            });
        } else {
            queue->push_back(std::move(step));
        }
    }
    // Steps that are added meanwhile run, too.
    Foundation::Task<> Process(std::shared_ptr<T> config) {
        return Foundation::InTurn([queue = queue, config = std::move(config)]() -> std::optional<Foundation::Task<>> {
            if (queue->empty()) return std::nullopt;
            const Step step = std::move(queue->front());
            queue->pop_front();
            return step(*config);
        });
    }

private:
    std::shared_ptr<std::deque<Step>> queue = std::make_shared<std::deque<Step>>();
};

}  // namespace Modules::Vantor
