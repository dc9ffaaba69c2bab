#pragma once

#include <algorithm>
#include <cstdint>
#include <vector>

#include "engine/base/Action.h"

namespace Engine {

// The handlers of one event, as somebody knows them who only wants to leave.
class HandlerList {
public:
    virtual ~HandlerList() = default;
    virtual void Remove(uint64_t entry) = 0;
};

// A list of handlers, run in the order in which they were added.
// A raise works on the list as it stood when it began; a handler added twice runs twice; removing takes the latest
// equal entry and forgives an absent one; a handler whose target is gone is skipped. An error in a handler ends that
// raise and passes to whoever raised it.
template <class... Args>
class Event {
public:
    using Handler = Action<Args...>;

    Event() = default;
    Event(const Event& other) : handlers(other.handlers ? std::make_shared<Handlers>(*other.handlers) : nullptr) {}
    Event(Event&&) = default;
    Event& operator=(Event other) {
        handlers = std::move(other.handlers);
        return *this;
    }

    void Add(Handler handler) {
        if (handler) Changeable().push_back({std::move(handler), 0});
    }
    template <class... Parts>
    requires(sizeof...(Parts) > 1) void Add(Parts&&... parts) { Add(Handler(std::forward<Parts>(parts)...)); }
    void Remove(const Handler& handler) {
        if (handlers) handlers->Remove([&](const Entry& entry) { return entry.handler == handler; });
    }
    template <class... Parts>
    requires(sizeof...(Parts) > 1) void Remove(Parts&&... parts) { Remove(Handler(std::forward<Parts>(parts)...)); }
    void Clear() { handlers = nullptr; }

    void Raise(Args... args) const {
        if (!handlers) return;
        const std::shared_ptr<List> snapshot = handlers->list;  // changes made meanwhile go to a copy
        for (const Entry& entry : *snapshot) entry.handler(args...);
    }

    bool IsEmpty() const { return Count() == 0; }
    size_t Count() const { return handlers ? handlers->list->size() : 0; }

private:
    friend class Listening;

    struct Entry {
        Handler handler;
        uint64_t id;  // 0 for those added by hand
    };
    using List = std::vector<Entry>;

    struct Handlers final : HandlerList {
        std::shared_ptr<List> list = std::make_shared<List>();

        List& Changeable() {
            if (list.use_count() > 1) list = std::make_shared<List>(*list);
            return *list;
        }
        template <class Condition>
        void Remove(Condition isWanted) {
            if (std::none_of(list->begin(), list->end(), isWanted)) return;
            List& entries = Changeable();
            entries.erase(std::prev(std::find_if(entries.rbegin(), entries.rend(), isWanted).base()));
        }
        void Remove(uint64_t id) override {
            Remove([id](const Entry& entry) { return entry.id == id; });
        }
    };

    List& Changeable() {
        if (!handlers) handlers = std::make_shared<Handlers>();
        return handlers->Changeable();
    }
    bool Has(const Handler& handler) const {
        return handlers && std::any_of(handlers->list->begin(), handlers->list->end(),
                                       [&](const Entry& entry) { return entry.handler == handler; });
    }

    std::shared_ptr<Handlers> handlers;
};

}  // namespace Engine
