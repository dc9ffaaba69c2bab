#pragma once

#include <memory>
#include <mutex>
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

enum class EventMatching { WithDerived, Exact };

namespace Subscribers {

class ISubscriberDescriptor : public ISubscriptionToken {
public:
    virtual bool Equals(const ISubscriberDescriptor& other) const = 0;
};

template <class TEvent>
class ISingleEventSubscriberDescriptor : public ISubscriberDescriptor {
public:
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

// Remembers the subscriptions made through it, and removes them all when it is disposed.
class IEventAggregatorScope : public ISubscribersCollection, public IDisposable {};

// Brings events to everybody who subscribed to their class, on the publishing thread, in the order of subscription.
class EventAggregator final : public ISubscribersCollection {
public:
    explicit EventAggregator(EventMatching matching = EventMatching::WithDerived) : matching(matching) {}

    int SubscribersCount() const override;
    std::unique_ptr<IEventAggregatorScope> CreateScope();

    // The handle is over when the handles of all subscribers are. An error that a subscriber raises at once ends the
    // publication and reaches the publisher.
    template <class T>
    Task<> PublishEventAsync(const T& evt) {
        std::lock_guard hold(lock);
        const std::vector<Descriptor> snapshot = subscribers;
        std::vector<Task<>> handles;
        for (const Descriptor& subscriber : snapshot) {
            if (const auto* single =
                    dynamic_cast<const Subscribers::ISingleEventSubscriberDescriptor<T>*>(subscriber.get())) {
                handles.push_back(single->PublishEventAsync(evt));
            } else if (const auto* complex =
                           dynamic_cast<const Subscribers::ComplexSubscriberDescriptor*>(subscriber.get())) {
                PublishTo<T>(*complex, evt, handles);
            }
        }
        return WhenAll(handles);
    }

private:
    class Scope;

    template <class T>
    void PublishTo(const Subscribers::ComplexSubscriberDescriptor& descriptor, const T& evt,
                   std::vector<Task<>>& handles) {
        if (auto* subscriber = descriptor.SubscriberOf<T>()) {
            handles.push_back(subscriber->OnHandleEventAsync(evt));
            return;
        }
        if constexpr (requires { typename T::BaseEvent; }) {
            if (matching == EventMatching::WithDerived) PublishTo<typename T::BaseEvent>(descriptor, evt, handles);
        }
    }
    SubscriptionToken Add(Descriptor descriptor) override;
    bool Remove(const Subscribers::ISubscriberDescriptor& descriptor) override;

    EventMatching matching;
    mutable std::recursive_mutex lock;
    std::vector<Descriptor> subscribers;
};

}  // namespace Foundation::Ioc
