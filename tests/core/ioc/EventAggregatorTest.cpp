#include <gtest/gtest.h>

#include "apphost/host/AppHost.h"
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

using Aggregator = std::shared_ptr<IEventAggregator>;

// In what the hub of the modules and that of a hosted application differ.
struct Face {
    const char* name;
    Aggregator (*make)();
    const char* objectHears;
    bool allowsChanges;
};
const Face faces[] = {{"OfTheModules", []() -> Aggregator { return std::make_shared<EventAggregator>(); }, "bbo", true},
                      {"OfAHost",
                       [] {
                           const auto builder = std::make_shared<Modules::Vantor::CommonAppHostBuilder>();
                           return Aggregator(builder, &builder->EventAggregator());
                       },
                       "bo", false}};

// Every test runs with both.
class EventAggregatorTest : public testing::TestWithParam<Face> {
protected:
    const Aggregator owner = GetParam().make();
    IEventAggregator& aggregator = *owner;
};
INSTANTIATE_TEST_SUITE_P(Ioc, EventAggregatorTest, testing::ValuesIn(faces),
                         [](const auto& info) { return info.param.name; });

}  // namespace

TEST_P(EventAggregatorTest, TellsEachKindOfSubscriberWhatItAskedFor) {
    Listener object, typed;
    object.pending = typed.pending = Task<>::FromResult();
    aggregator.AddSubscriber(&object);
    aggregator.AddSubscriber<Base>(&typed);
    aggregator.AddSubscriber<Base>(&typed);
    EXPECT_EQ(aggregator.SubscribersCount(), 2);
    aggregator.PublishEventAsync(Base());
    aggregator.PublishEventAsync(Derived());
    aggregator.PublishEventAsync(Other());
    EXPECT_EQ(object.calls, GetParam().objectHears);
    EXPECT_EQ(typed.calls, "b");
    EXPECT_FALSE(aggregator.RemoveSubscriber(&typed));  // it was not added as an object
    EXPECT_TRUE(aggregator.RemoveSubscriber<Base>(&typed));
    EXPECT_FALSE(aggregator.RemoveSubscriber<Base>(&typed));
}

TEST_P(EventAggregatorTest, IsOverWhenAllHandlersAre) {
    Listener slow;
    aggregator.AddSubscriber<Base>(&slow);
    const Task<> handle = aggregator.PublishEventAsync(Base());
    EXPECT_FALSE(handle.IsCompleted());
    slow.pending.SetError(std::make_exception_ptr(std::runtime_error("late")));
    EXPECT_TRUE(handle.IsFaulted());
    EXPECT_TRUE(aggregator.PublishEventAsync(Other()).IsCompleted());
}

TEST_P(EventAggregatorTest, DropsTheSubscriptionsOfADisposedScope) {
    Listener direct, scoped;
    aggregator.AddSubscriber(&direct);
    const auto scope = aggregator.CreateScope();
    scope->AddSubscriber(&scoped);
    scope->Dispose();
    aggregator.PublishEventAsync(Other());
    EXPECT_EQ(direct.calls + scoped.calls, "o");
}

TEST(EventAggregator, MayGoBeforeItsScopes) {
    auto aggregator = std::make_unique<EventAggregator>();
    Listener listener;
    const auto scope = aggregator->CreateScope();
    scope->AddSubscriber(&listener);
    aggregator = nullptr;
    EXPECT_FALSE(scope->AddSubscriber(&listener));
    scope->Dispose();
    EXPECT_EQ(scope->SubscribersCount(), 0);
}

TEST_P(EventAggregatorTest, LetsHandlersComeAndGoMeanwhileOrEndsThere) {
    Listener added, last;
    aggregator.AddSubscriber<Other>(
        EventHandler<Other>([&](const Other&, Task<>&) { aggregator.AddSubscriber(&added); }));
    aggregator.AddSubscriber<Other>(&last);
    if (GetParam().allowsChanges) {
        aggregator.PublishEventAsync(Other());
    } else {
        EXPECT_THROW(aggregator.PublishEventAsync(Other()), InvalidOperation);
    }
    EXPECT_EQ(last.calls, GetParam().allowsChanges ? "o" : "");
    EXPECT_EQ(added.calls, "");
    EXPECT_EQ(aggregator.SubscribersCount(), 3);
    aggregator.PublishEventAsync(Other());
    EXPECT_EQ(added.calls, "o");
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
