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
    explicit Scope(EventAggregator& aggregator) : aggregator(&aggregator) {}

    int SubscribersCount() const override {
        std::lock_guard hold(lock);
        return static_cast<int>(descriptors.size());
    }
    void Dispose() override {
        std::lock_guard hold(lock);
        for (const Descriptor& descriptor : descriptors) {
            if (aggregator) aggregator->Remove(*descriptor);
        }
        descriptors.clear();
    }

private:
    SubscriptionToken Add(Descriptor descriptor) override {
        if (!aggregator) return nullptr;
        aggregator->Add(descriptor);
        std::lock_guard hold(lock);
        if (FindEqual(descriptors, *descriptor) == descriptors.end()) descriptors.push_back(descriptor);
        return descriptor;
    }
    bool Remove(const Subscribers::ISubscriberDescriptor& descriptor) override {
        const bool isRemoved = aggregator && aggregator->Remove(descriptor);
        std::lock_guard hold(lock);
        if (const auto known = FindEqual(descriptors, descriptor); known != descriptors.end()) descriptors.erase(known);
        return isRemoved;
    }

    Engine::Ref<EventAggregator> aggregator;
    mutable std::recursive_mutex lock;
    std::vector<Descriptor> descriptors;
};

int EventAggregator::SubscribersCount() const {
    std::lock_guard hold(lock);
    return static_cast<int>(subscribers->size());
}

std::unique_ptr<IEventAggregatorScope> EventAggregator::CreateScope() { return std::make_unique<Scope>(*this); }

Task<> EventAggregator::Publish(const StartHandler& start) {
    std::lock_guard hold(lock);
    const auto asItStood = subscribers;
    std::vector<Task<>> handles;
    for (const Descriptor& subscriber : *asItStood) {
        std::optional<Task<>> handle = start(*subscriber, options.SendsDerivedEvents);
        if (handle && !handle->IsCompletedWell()) handles.push_back(std::move(*handle));
        if (!options.AllowsChangesWhilePublishing && subscribers != asItStood)
            throw InvalidOperation("The subscriptions were changed while an event was published.");
    }
    return handles.empty() ? Task<>::FromResult() : WhenAll(handles);
}

std::vector<EventAggregator::Descriptor>& EventAggregator::Changeable() {
    if (subscribers.use_count() > 1) subscribers = std::make_shared<std::vector<Descriptor>>(*subscribers);
    return *subscribers;
}

SubscriptionToken EventAggregator::Add(Descriptor descriptor) {
    std::lock_guard hold(lock);
    if (FindEqual(*subscribers, *descriptor) == subscribers->end()) Changeable().push_back(descriptor);
    return descriptor;
}

bool EventAggregator::Remove(const Subscribers::ISubscriberDescriptor& descriptor) {
    std::lock_guard hold(lock);
    const auto found = FindEqual(*subscribers, descriptor);
    if (found == subscribers->end()) return false;
    const auto place = found - subscribers->begin();
    std::vector<Descriptor>& list = Changeable();
    list.erase(list.begin() + place);
    return true;
}

}  // namespace Foundation::Ioc
