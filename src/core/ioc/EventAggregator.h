#pragma once

#include <functional>
#include <memory>
#include <mutex>
#include <optional>
#include <typeinfo>
#include <vector>

#include "core/async/Task.h"
#include "core/ioc/ServiceContainer.h"

namespace Foundation::Ioc {

// Marks the classes that are sent through EventDispatcher.
struct IEvent {
    virtual ~IEvent() = default;
};

// Receives the events of one class. An event class below another names it, and reaches its subscribers, too:
//     using BaseEvent = ScreenEvent;
template <class T>
class IEventSubscriber {
public:
    virtual ~IEventSubscriber() = default;
    virtual Task<> OnHandleEventAsync(const T& evt) = 0;
};

// A handler function. It may leave a handle for work that is not over yet.
template <class T>
using EventHandler = Engine::Action<const T&, Task<>&>;

// Identifies a subscription.
class ISubscriptionToken {
public:
    virtual ~ISubscriptionToken() = default;
};
using SubscriptionToken = std::shared_ptr<const ISubscriptionToken>;

// In what two aggregators may differ.
struct EventAggregatorOptions {
    // Whether an object that takes a class of events also gets those of the classes below.
    bool SendsDerivedEvents = true;
    // Whether handlers may add and remove subscriptions of the aggregator that is calling them; such changes count from
    // the next event. Otherwise they end the publication with an error.
    bool AllowsChangesWhilePublishing = true;
};

namespace Subscribers {

class ISubscriberDescriptor : public ISubscriptionToken {
public:
    // Without an event class: its subscriber tells which events it takes.
    explicit ISubscriberDescriptor(const std::type_info* event = nullptr) : event(event) {}
    virtual bool Equals(const ISubscriberDescriptor& other) const = 0;
    const std::type_info* Event() const { return event; }

private:
    const std::type_info* event;
};

template <class TEvent>
class ISingleEventSubscriberDescriptor : public ISubscriberDescriptor {
public:
    ISingleEventSubscriberDescriptor() : ISubscriberDescriptor(&typeid(TEvent)) {}
    virtual Task<> PublishEventAsync(const TEvent& evt) const = 0;
};

template <class TEvent>
class SimpleSubscriberDescriptor final : public ISingleEventSubscriberDescriptor<TEvent> {
public:
    explicit SimpleSubscriberDescriptor(IEventSubscriber<TEvent>* subscriber) : subscriber(subscriber) {}
    Task<> PublishEventAsync(const TEvent& evt) const override {
        return subscriber ? subscriber->OnHandleEventAsync(evt) : Task<>::FromResult();
    }
    bool Equals(const ISubscriberDescriptor& other) const override {
        const auto* same = dynamic_cast<const SimpleSubscriberDescriptor*>(&other);
        return same && same->subscriber == subscriber;
    }

private:
    Engine::Ref<IEventSubscriber<TEvent>> subscriber;
};

template <class TEvent>
class DelegateSubscriberDescriptor final : public ISingleEventSubscriberDescriptor<TEvent> {
public:
    explicit DelegateSubscriberDescriptor(EventHandler<TEvent> handler) : handler(std::move(handler)) {}
    Task<> PublishEventAsync(const TEvent& evt) const override {
        Task<> handle = Task<>::FromResult();
        handler(evt, handle);
        return handle;
    }
    bool Equals(const ISubscriberDescriptor& other) const override {
        const auto* same = dynamic_cast<const DelegateSubscriberDescriptor*>(&other);
        return same && same->handler == handler;
    }

private:
    EventHandler<TEvent> handler;
};

// Any object; it gets every event for which it has a subscriber's face.
class ComplexSubscriberDescriptor final : public ISubscriberDescriptor {
public:
    explicit ComplexSubscriberDescriptor(Engine::Tracked* subscriber) : subscriber(subscriber) {}

    template <class T>
    IEventSubscriber<T>* SubscriberOf() const {
        return dynamic_cast<IEventSubscriber<T>*>(subscriber.Get());
    }
    bool Equals(const ISubscriberDescriptor& other) const override {
        const auto* same = dynamic_cast<const ComplexSubscriberDescriptor*>(&other);
        return same && same->subscriber == subscriber;
    }

private:
    Engine::Ref<Engine::Tracked> subscriber;
};

// Nothing when the subscriber does not take the event.
template <class T>
std::optional<Task<>> Start(const ISubscriberDescriptor& descriptor, const T& evt, bool sendsDerivedEvents) {
    if (descriptor.Event()) {
        if (*descriptor.Event() != typeid(T)) return std::nullopt;
        return static_cast<const ISingleEventSubscriberDescriptor<T>&>(descriptor).PublishEventAsync(evt);
    }
    if (auto* subscriber = static_cast<const ComplexSubscriberDescriptor&>(descriptor).SubscriberOf<T>())
        return subscriber->OnHandleEventAsync(evt);
    if constexpr (requires { typename T::BaseEvent; }) {
        if (sendsDerivedEvents) return Start<typename T::BaseEvent>(descriptor, evt, true);
    }
    return std::nullopt;
}

}  // namespace Subscribers

class ISubscribersCollection {
public:
    virtual ~ISubscribersCollection() = default;
    virtual int SubscribersCount() const = 0;

    // An equal subscription is kept once. Nothing gives no token.
    template <class T>
    SubscriptionToken AddSubscriber(IEventSubscriber<T>* subscriber) {
        return subscriber ? Add(std::make_shared<Subscribers::SimpleSubscriberDescriptor<T>>(subscriber)) : nullptr;
    }
    template <class T>
    SubscriptionToken AddSubscriber(EventHandler<T> handler) {
        return handler ? Add(std::make_shared<Subscribers::DelegateSubscriberDescriptor<T>>(std::move(handler)))
                       : nullptr;
    }
    SubscriptionToken AddSubscriber(Engine::Tracked* subscriber) {
        return subscriber ? Add(std::make_shared<Subscribers::ComplexSubscriberDescriptor>(subscriber)) : nullptr;
    }

    // Whether there was one to remove.
    bool RemoveSubscriber(const SubscriptionToken& token) {
        const auto descriptor = std::dynamic_pointer_cast<const Subscribers::ISubscriberDescriptor>(token);
        return descriptor && Remove(*descriptor);
    }
    template <class T>
    bool RemoveSubscriber(IEventSubscriber<T>* subscriber) {
        return subscriber && Remove(Subscribers::SimpleSubscriberDescriptor<T>(subscriber));
    }
    template <class T>
    bool RemoveSubscriber(EventHandler<T> handler) {
        return handler && Remove(Subscribers::DelegateSubscriberDescriptor<T>(std::move(handler)));
    }
    bool RemoveSubscriber(Engine::Tracked* subscriber) {
        return subscriber && Remove(Subscribers::ComplexSubscriberDescriptor(subscriber));
    }

protected:
    using Descriptor = std::shared_ptr<const Subscribers::ISubscriberDescriptor>;
    virtual SubscriptionToken Add(Descriptor descriptor) = 0;
    virtual bool Remove(const Subscribers::ISubscriberDescriptor& descriptor) = 0;
};

// Remembers the subscriptions made through it, and removes them all when it is disposed. Without its aggregator it does
// nothing.
class IEventAggregatorScope : public ISubscribersCollection, public IDisposable {};

// Brings events to everybody who subscribed to their class, on the publishing thread, in the order of subscription.
class IEventAggregator : public ISubscribersCollection {
public:
    virtual std::unique_ptr<IEventAggregatorScope> CreateScope() = 0;

    // The handle is over when the handles of all subscribers are. An error that a subscriber raises at once ends the
    // publication and reaches the publisher.
    template <class T>
    Task<> PublishEventAsync(const T& evt) {
        return Publish([&evt](const Subscribers::ISubscriberDescriptor& subscriber, bool sendsDerivedEvents) {
            return Subscribers::Start(subscriber, evt, sendsDerivedEvents);
        });
    }

protected:
    using StartHandler = std::function<std::optional<Task<>>(const Subscribers::ISubscriberDescriptor&, bool)>;
    virtual Task<> Publish(const StartHandler& start) = 0;
};

class EventAggregator : public Engine::Tracked, public IEventAggregator {
public:
    explicit EventAggregator(EventAggregatorOptions options = {}) : options(options) {}

    int SubscribersCount() const override;
    std::unique_ptr<IEventAggregatorScope> CreateScope() override;

private:
    class Scope;

    Task<> Publish(const StartHandler& start) override;
    SubscriptionToken Add(Descriptor descriptor) override;
    bool Remove(const Subscribers::ISubscriberDescriptor& descriptor) override;
    // Whoever is going through the list keeps it as it stood.
    std::vector<Descriptor>& Changeable();

    EventAggregatorOptions options;
    mutable std::recursive_mutex lock;
    std::shared_ptr<std::vector<Descriptor>> subscribers = std::make_shared<std::vector<Descriptor>>();
};

}  // namespace Foundation::Ioc
