#pragma once

#include "engine/base/Event.h"

namespace Engine {

// What somebody listens to, remembered so that nobody has to name it again to let go of it.
//
//     listening.To(Level::OnLevelStateChanged, this, &Pet::Level_OnLevelStateChanged);
//     ...
//     listening.End();
//
// The same handler is added to an event only once, however often it is asked for. The event may go first.
class Listening {
public:
    Listening() = default;
    Listening(const Listening&) {}  // a copy of the listener has heard of nothing yet
    Listening& operator=(const Listening&) { return *this; }
    ~Listening() { End(); }

    template <class... Args, class... Parts>
    void To(Event<Args...>& event, Parts&&... parts) {
        const typename Event<Args...>::Handler handler(std::forward<Parts>(parts)...);
        if (handler) Add(event.Handlers(), handler);
    }
    // Before the end, to one event only.
    template <class... Args>
    void NoMoreTo(Event<Args...>& event) {
        Remove(event.handlers);
    }
    void End();

private:
    struct Entry {
        std::weak_ptr<HandlerList> event;
        uint64_t id;
    };

    void Add(const std::shared_ptr<HandlerList>& event, AnyAction handler);
    void Remove(const std::shared_ptr<HandlerList>& event);

    std::vector<Entry> entries;
};

// A part of something that works for a while. Whoever disables or deinitializes it tells it first to stop listening.
class Listener : public Tracked {
public:
    void StopListening() { listening.End(); }

protected:
    Listening listening;
};

}  // namespace Engine
