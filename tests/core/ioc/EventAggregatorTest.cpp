#include <gtest/gtest.h>

#include "core/ioc/EventAggregator.h"
#include "core/ioc/EventDispatcher.h"

using namespace Foundation;
using namespace Foundation::Ioc;

namespace {

struct Base : IEvent {
    int value = 0;
};
struct Derived : Base {
    using BaseEvent = Base;
};
struct Other : IEvent {};

struct Listener : Engine::Tracked, IEventSubscriber<Base>, IEventSubscriber<Other> {
    Task<> OnHandleEventAsync(const Base&) override {
        calls += 'b';
        return pending;
    }
    Task<> OnHandleEventAsync(const Other&) override {
        calls += 'o';
        return Task<>::FromResult();
    }
    std::string calls;
    Task<> pending;
};

}  // namespace

TEST(EventAggregator, TellsEachKindOfSubscriberWhatItAskedFor) {
    struct {
        EventMatching matching;
        const char* objectHears;
    } cases[] = {{EventMatching::WithDerived, "bbo"}, {EventMatching::Exact, "bo"}};
    for (const auto& one : cases) {
        EventAggregator aggregator(one.matching);
        Listener object, typed;
        aggregator.AddSubscriber(&object);
        aggregator.AddSubscriber<Base>(&typed);
        aggregator.AddSubscriber<Base>(&typed);
        EXPECT_EQ(aggregator.SubscribersCount(), 2);
        aggregator.PublishEventAsync(Base());
        aggregator.PublishEventAsync(Derived());
        aggregator.PublishEventAsync(Other());
        EXPECT_EQ(object.calls, one.objectHears);
        EXPECT_EQ(typed.calls, "b");
        EXPECT_TRUE(aggregator.RemoveSubscriber<Base>(&typed));
        EXPECT_FALSE(aggregator.RemoveSubscriber<Base>(&typed));
        // A task that never ends keeps those who wait for it.
        object.pending.SetResult();
        typed.pending.SetResult();
    }
}

TEST(EventAggregator, IsOverWhenAllHandlersAre) {
    EventAggregator aggregator;
    Listener slow;
    aggregator.AddSubscriber<Base>(&slow);
    const Task<> handle = aggregator.PublishEventAsync(Base());
    EXPECT_FALSE(handle.IsCompleted());
    slow.pending.SetError(std::make_exception_ptr(std::runtime_error("late")));
    EXPECT_TRUE(handle.IsFaulted());
    EXPECT_TRUE(aggregator.PublishEventAsync(Other()).IsCompleted());
}

TEST(EventAggregator, DropsTheSubscriptionsOfADisposedScope) {
    EventAggregator aggregator;
    Listener direct, scoped;
    aggregator.AddSubscriber(&direct);
    const auto scope = aggregator.CreateScope();
    scope->AddSubscriber(&scoped);
    scope->Dispose();
    aggregator.PublishEventAsync(Other());
    EXPECT_EQ(direct.calls + scoped.calls, "o");
}

TEST(EventDispatcher, MakesASubscriptionOfEachCall) {
    using Modules::General::EventDispatcher;
    int sum = 0;
    const Engine::Action<const Base&> callback([&sum](const Base& evt) { sum += evt.value; });
    const auto first = EventDispatcher::Subscribe<Base>(callback);
    const auto second = EventDispatcher::Subscribe<Base>([&](const Base&) { EventDispatcher::Unsubscribe(first); });
    EventDispatcher::Subscribe<Base>(callback);
    Base event;
    event.value = 5;
    EventDispatcher::Dispatch(event);
    EXPECT_EQ(sum, 10);
    EventDispatcher::Dispatch(event);
    EXPECT_EQ(sum, 15);
}
