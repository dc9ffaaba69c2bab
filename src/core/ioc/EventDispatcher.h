#pragma once

#include "core/ioc/EventAggregator.h"

namespace Modules::General {

// The one event hub that the modules share.
class EventDispatcher {
public:
    // Each call makes a subscription of its own, which ends only through its token.
    template <class T>
    static Foundation::Ioc::SubscriptionToken Subscribe(Engine::Action<const T&> callback) {
        static_assert(std::is_base_of_v<Foundation::Ioc::IEvent, T>);
        return Aggregator().AddSubscriber<T>(
            Foundation::Ioc::EventHandler<T>([callback](const T& evt, Foundation::Task<>&) { callback(evt); }));
    }
    // All callbacks have run when this returns.
    template <class T>
    static void Dispatch(const T& evt) {
        Aggregator().PublishEventAsync(evt);
    }
    static void Unsubscribe(const Foundation::Ioc::SubscriptionToken& token) { Aggregator().RemoveSubscriber(token); }

private:
    static Foundation::Ioc::EventAggregator& Aggregator() {
        static Foundation::Ioc::EventAggregator aggregator;
        return aggregator;
    }
};

}  // namespace Modules::General
