#pragma once

#include <algorithm>
#include <vector>

#include "engine/base/Action.h"

namespace Engine {

// A list of handlers, run in the order in which they were added.
// A raise works on the list as it stood when it began; a handler added twice runs twice; removing takes the latest
// equal entry and forgives an absent one; a handler whose target is gone is skipped. An error in a handler ends that
// raise and passes to whoever raised it.
template <class... Args>
class Event {
public:
    using Handler = Action<Args...>;

    void Add(Handler handler) {
        if (handler) Changeable().push_back(std::move(handler));
    }
    template <class... Parts>
        requires(sizeof...(Parts) > 1)
    void Add(Parts&&... parts) {
        Add(Handler(std::forward<Parts>(parts)...));
    }
    void Remove(const Handler& handler) {
        if (!handlers || std::find(handlers->begin(), handlers->end(), handler) == handlers->end()) return;
        List& list = Changeable();
        list.erase(std::prev(std::find(list.rbegin(), list.rend(), handler).base()));
    }
    template <class... Parts>
        requires(sizeof...(Parts) > 1)
    void Remove(Parts&&... parts) {
        Remove(Handler(std::forward<Parts>(parts)...));
    }
    void Clear() { handlers = nullptr; }

    void Raise(Args... args) const {
        if (!handlers) return;
        const std::shared_ptr<List> snapshot = handlers;  // changes made meanwhile go to a copy
        for (const Handler& handler : *snapshot) handler(args...);
    }

    bool IsEmpty() const { return !handlers || handlers->empty(); }
    size_t Count() const { return handlers ? handlers->size() : 0; }

private:
    using List = std::vector<Handler>;

    List& Changeable() {
        if (!handlers) {
            handlers = std::make_shared<List>();
        } else if (handlers.use_count() > 1) {
            handlers = std::make_shared<List>(*handlers);
        }
        return *handlers;
    }

    std::shared_ptr<List> handlers;
};

}  // namespace Engine
