#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Action.h"

namespace Engine {

// The handlers of one event, whatever it tells them. Whoever goes through them keeps the list as it stood: changes made
// meanwhile go to a copy.
class HandlerList {
public:
    struct Entry {
        AnyAction handler;
        uint64_t id;  // 0 for those added by hand
    };
    using List = std::vector<Entry>;

    void Add(AnyAction handler, uint64_t id = 0);
    void Remove(const AnyAction& handler);
    void Remove(uint64_t id);
    bool Has(const AnyAction& handler) const;
    const std::shared_ptr<List>& Entries() const { return list; }

private:
    List& Changeable();
    template <class Condition>
    void RemoveLatest(Condition isWanted);

    std::shared_ptr<List> list = std::make_shared<List>();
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
    Event(const Event& other) : handlers(other.handlers ? std::make_shared<HandlerList>(*other.handlers) : nullptr) {}
    Event(Event&&) = default;
    Event& operator=(Event other) {
        handlers = std::move(other.handlers);
        return *this;
    }

    void Add(const Handler& handler) {
        if (handler) Handlers()->Add(handler);
    }
    template <class... Parts>
    requires(sizeof...(Parts) > 1) void Add(Parts&&... parts) { Add(Handler(std::forward<Parts>(parts)...)); }
    void Remove(const Handler& handler) {
        if (handlers) handlers->Remove(handler);
    }
    template <class... Parts>
    requires(sizeof...(Parts) > 1) void Remove(Parts&&... parts) {
        static_assert(
            ((!std::is_invocable_v<Parts&, Args...> || Handler::template IsComparable<std::decay_t<Parts>>)&&...),
            "this lambda is never found again: keep the handler that was added, or listen by a method");
        Remove(Handler(std::forward<Parts>(parts)...));
    }
    void Clear() { handlers = nullptr; }

    void Raise(Args... args) const {
        if (!handlers) return;
        const std::shared_ptr<HandlerList::List> asItStood = handlers->Entries();
        for (const HandlerList::Entry& entry : *asItStood) Handler::Call(entry.handler, args...);
    }

    bool IsEmpty() const { return Count() == 0; }
    size_t Count() const { return handlers ? handlers->Entries()->size() : 0; }

private:
    friend class Listening;

    const std::shared_ptr<HandlerList>& Handlers() {
        if (!handlers) handlers = std::make_shared<HandlerList>();
        return handlers;
    }

    std::shared_ptr<HandlerList> handlers;
};

}  // namespace Engine
