#pragma once

#include <deque>
#include <tuple>

#include "engine/base/Event.h"
#include "engine/base/OrderedMap.h"

// The engine's events, deferred: something is registered now, and its handlers run in the frame's late phase, in the
// order of the registrations.
namespace Core {

class IEvent : public Engine::Tracked {
public:
    // Delivers the oldest occurrence.
    virtual void Notify() = 0;
};

// Delivers everything that was registered, also what handlers register meanwhile.
class NotifierEvents {
public:
    static void Register(IEvent& event);

private:
    static void Pump(float);
    static inline std::deque<Engine::Ref<IEvent>> events;
};

template <class... Args>
class Event : public IEvent {
public:
    using Handler = Engine::Action<Args...>;

    void Subscribe(const Handler& action) { actions.Add(action); }
    void Unsubscribe(const Handler& action) { actions.Remove(action); }
    void Register(Args... arguments) {
        if constexpr (sizeof...(Args) > 0) occurrences.emplace_back(std::move(arguments)...);
        NotifierEvents::Register(*this);
    }
    // Throws when it lacks arguments that only its own Register can give.
    void Notify() override {
        if constexpr (sizeof...(Args) == 0) return Deliver();
        const std::tuple<Args...> arguments = std::move(occurrences.at(0));
        occurrences.pop_front();
        std::apply([this](const Args&... values) { Deliver(values...); }, arguments);
    }

protected:
    virtual void Deliver(const Args&... values) { actions.Raise(values...); }

private:
    Engine::Event<Args...> actions;
    std::deque<std::tuple<Args...>> occurrences;
};

// Handlers for each key; an occurrence reaches those of its own key.
template <class TFilter>
class FilteredEvent : public Event<TFilter> {
public:
    void Subscribe(const TFilter& filter, const Engine::Action<>& action) { actions[filter].Add(action); }
    void Unsubscribe(const TFilter& filter, const Engine::Action<>& action) {
        Engine::Event<>* handlers = actions.Find(filter);
        if (!handlers) return;
        handlers->Remove(action);
        if (handlers->IsEmpty()) actions.Remove(filter);
    }

protected:
    void Deliver(const TFilter& filter) override {
        if (const Engine::Event<>* handlers = actions.Find(filter)) handlers->Raise();
    }
    const Engine::OrderedMap<TFilter, Engine::Event<>>& Actions() const { return actions; }

private:
    Engine::OrderedMap<TFilter, Engine::Event<>> actions;
};

// One event for the whole program, named by its class:
//     class LevelBought : public Core::GlobalEvent<LevelBought, int> {};
//     LevelBought::Register(7);
template <class TClass, class... Args>
class GlobalEvent : private Event<Args...> {
public:
    using Handler = Engine::Action<Args...>;

    static void Subscribe(const Handler& action) { Instance().Event<Args...>::Subscribe(action); }
    static void Unsubscribe(const Handler& action) { Instance().Event<Args...>::Unsubscribe(action); }
    static void Register(Args... arguments) { Instance().Event<Args...>::Register(std::move(arguments)...); }

private:
    static GlobalEvent& Instance() {
        static TClass instance;
        return instance;
    }
};

// A handler is there once, however often it subscribes.
template <class TClass, class TArgument>
class SingleSubscriptionEvent : public GlobalEvent<TClass, TArgument> {
public:
    static void Subscribe(const Engine::Action<TArgument>& action) {
        GlobalEvent<TClass, TArgument>::Unsubscribe(action);
        GlobalEvent<TClass, TArgument>::Subscribe(action);
    }
};

}  // namespace Core
