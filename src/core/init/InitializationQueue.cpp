/*
 * Collects makers of services, then runs them all, sorts the results and registers them in a
 * chain. Each service gets two callbacks: the one for completion starts the next service, the one
 * for errors decides whether the chain goes on. The chain ends with onComplete once the queue is
 * empty.
 */
#include "core/init/InitializationQueue.h"

#include <algorithm>

#include "core/ioc/Services.h"
#include "core/store/CustomDebug.h"

namespace Modules::General {

InitializationQueue& InitializationQueue::Instance() {
    // Never deleted, so the services it holds are not destroyed during program exit.
    static InitializationQueue& queue = *new InitializationQueue;
    return queue;
}

InitializationQueue& InitializationQueue::Add(Maker maker) {
    services.push_back(std::move(maker));
    return *this;
}

InitializationQueue& InitializationQueue::SetOnComplete(Engine::Action<> callback) {
    onComplete = std::move(callback);
    return *this;
}

InitializationQueue& InitializationQueue::SetOnError(OnError callback) {
    onError = std::move(callback);
    return *this;
}

InitializationQueue::ServiceHandle InitializationQueue::FromBlueprint(
    const Engine::Ref<const Engine::Node>& blueprint) {
    if (!blueprint) return nullptr;
    Engine::Node& node = Engine::Instantiate(*blueprint);
    node.KeepAlive();
    return ServiceHandle(node.Get<IRegisterable>());
}

void InitializationQueue::Apply() {
    queue.clear();
    for (const Maker& make : services) {
        // Makers may return an empty handle, as FromBlueprint does for a missing template; it is
        // left out before the sort calls Order().
        if (ServiceHandle service = make()) queue.push_back(std::move(service));
    }
    // Stable, so services of equal order register in the order they were added.
    std::stable_sort(queue.begin(), queue.end(),
                     [](const ServiceHandle& a, const ServiceHandle& b) { return a->Order() < b->Order(); });
    RegisterNext();
}

void InitializationQueue::RegisterNext() {
    if (queue.empty()) {
        onComplete();
        return;
    }
    const ServiceHandle service = queue.front();
    // Removed before Register, because a service may complete within that call and re-enter here,
    // where the front must already be the next one.
    queue.erase(queue.begin());
    registered.push_back(service);
    service->Register(Services::Container(), {this, &InitializationQueue::RegisterNext},
                      {this, &InitializationQueue::HandleError});
}

void InitializationQueue::HandleError(IRegisterable& service, InitializationStatus status) {
    onError(service, status);
    if (status == InitializationStatus::Warning) {
        RegisterNext();
        return;
    }
    CustomDebug::LogErrorFormat("Service {0} failed with status {1}, the services after it stay unregistered",
                                Foundation::Ioc::TypeDisplayName(typeid(service)), status);
}

}  // namespace Modules::General
