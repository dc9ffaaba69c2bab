#include "core/ioc/EventAggregator.h"

#include <algorithm>

namespace Foundation::Ioc {

namespace {

template <class List>
auto FindEqual(List& list, const Subscribers::ISubscriberDescriptor& descriptor) {
    return std::find_if(list.begin(), list.end(),
                        [&descriptor](const auto& other) { return other->Equals(descriptor); });
}

}  // namespace

class EventAggregator::Scope final : public IEventAggregatorScope {
public:
    explicit Scope(EventAggregator& aggregator) : aggregator(aggregator) {}

    int SubscribersCount() const override {
        std::lock_guard hold(lock);
        return static_cast<int>(descriptors.size());
    }
    void Dispose() override {
        std::lock_guard hold(lock);
        for (const Descriptor& descriptor : descriptors) aggregator.Remove(*descriptor);
        descriptors.clear();
    }

private:
    SubscriptionToken Add(Descriptor descriptor) override {
        aggregator.Add(descriptor);
        std::lock_guard hold(lock);
        if (FindEqual(descriptors, *descriptor) == descriptors.end()) descriptors.push_back(descriptor);
        return descriptor;
    }
    bool Remove(const Subscribers::ISubscriberDescriptor& descriptor) override {
        const bool isRemoved = aggregator.Remove(descriptor);
        std::lock_guard hold(lock);
        if (const auto known = FindEqual(descriptors, descriptor); known != descriptors.end()) descriptors.erase(known);
        return isRemoved;
    }

    EventAggregator& aggregator;
    mutable std::recursive_mutex lock;
    std::vector<Descriptor> descriptors;
};

int EventAggregator::SubscribersCount() const {
    std::lock_guard hold(lock);
    return static_cast<int>(subscribers.size());
}

std::unique_ptr<IEventAggregatorScope> EventAggregator::CreateScope() { return std::make_unique<Scope>(*this); }

SubscriptionToken EventAggregator::Add(Descriptor descriptor) {
    std::lock_guard hold(lock);
    if (FindEqual(subscribers, *descriptor) == subscribers.end()) subscribers.push_back(descriptor);
    return descriptor;
}

bool EventAggregator::Remove(const Subscribers::ISubscriberDescriptor& descriptor) {
    std::lock_guard hold(lock);
    const auto found = FindEqual(subscribers, descriptor);
    if (found == subscribers.end()) return false;
    subscribers.erase(found);
    return true;
}

}  // namespace Foundation::Ioc
